/** A download reports here until it ends or is stopped. */
export interface DownloadEvents {
  progress(bytes: number, total: number, expected: number): void;
  success(): void;
  error(code: number, internalCode: number, reason: string): void;
}

/** The file system of a native build; paths are texts as the host writes them. */
export interface Files {
  /** The folder where the app may write. */
  readonly writablePath: string;
  exists(path: string): boolean;
  remove(path: string): void;
  download(url: string, path: string, events: DownloadEvents): { stop(): void };
}
