import { mkdir, open, readFile, rename, rm } from "node:fs/promises";
import { dirname } from "node:path";

/** A small file that a crash never leaves half written: a new version takes the old one's place in one step. */
export class SafeFile {
  constructor(readonly path: string) {}

  /** The new version, until it is whole. */
  private get next() {
    return `${this.path}.next`;
  }

  /** Nothing when the file isn't there yet. */
  async read(): Promise<Buffer | undefined> {
    try {
      return await readFile(this.path);
    } catch (error) {
      if ((error as NodeJS.ErrnoException).code === "ENOENT") return undefined;
      throw error;
    }
  }

  async write(content: string | Buffer) {
    const folder = dirname(this.path);
    await mkdir(folder, { recursive: true });
    const file = await open(this.next, "w", 0o600);
    try {
      await file.writeFile(content);
      await file.sync();
    } finally {
      await file.close();
    }
    await rename(this.next, this.path);
    await keepNames(folder);
  }

  async remove() {
    await rm(this.path, { force: true });
    await rm(this.next, { force: true });
  }
}

/** A new name is safe once its folder is on the disk too. Not every system can do that for folders. */
async function keepNames(folder: string) {
  if (process.platform === "win32") return;
  const handle = await open(folder, "r");
  try {
    await handle.sync();
  } finally {
    await handle.close();
  }
}
