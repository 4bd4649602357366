/** A file of the game: where the page looks for it, its digest in hexadecimal, and its length in bytes. */
export interface GameFile {
  path: string;
  md5: string;
  size: number;
}

/** What "version.manifest" says of the newest version. */
export interface VersionManifest {
  /** Numbers with points between them. */
  version: string;
  /** The folder on the server in which the files lie. */
  packageUrl: string;
  /** Where the whole manifest lies, and beside it, with ".sig" at the end, its signature. */
  remoteManifestUrl: string;
  remoteVersionUrl: string;
}

/** "project.manifest": a version with all its files. */
export interface Manifest extends VersionManifest {
  files: GameFile[];
}

/** Neither leaves the folder that it is put into nor hides in it. */
export function isInnerPath(path: string): boolean {
  return /^[\w-][\w.-]*(\/[\w-][\w.-]*)*$/.test(path);
}
