import { mkdir, readFile, writeFile } from "node:fs/promises";
import { join } from "node:path";

/** The pictures that players have uploaded of themselves. */
export class HeadPictures {
  private readonly inMemory = new Map<number, Buffer>();

  /** Without a folder they end with the process. */
  constructor(private readonly folder?: string) {}

  async save(userId: number, picture: Buffer) {
    if (!this.folder) {
      this.inMemory.set(userId, picture);
      return;
    }
    await mkdir(this.folder, { recursive: true });
    await writeFile(this.pathOf(userId), picture);
  }

  async load(userId: number): Promise<Buffer | undefined> {
    if (!this.folder) return this.inMemory.get(userId);
    return readFile(this.pathOf(userId)).catch(() => undefined);
  }

  private pathOf(userId: number) {
    return join(this.folder ?? "", String(userId));
  }
}
