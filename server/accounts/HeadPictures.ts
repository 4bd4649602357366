import { join } from "node:path";
import { SafeFile } from "./SafeFile";

/** The pictures that players have uploaded of themselves. */
export class HeadPictures {
  private readonly inMemory = new Map<number, Buffer>();
  /** One is written at a time, or two of the same player would get mixed up. */
  private writing = Promise.resolve();

  /** Without a folder they end with the process. */
  constructor(private readonly folder?: string) {}

  async save(userId: number, picture: Buffer) {
    if (!this.folder) {
      this.inMemory.set(userId, picture);
      return;
    }
    const written = this.writing.then(() => this.fileOf(userId).write(picture));
    this.writing = written.catch(() => {});
    await written;
  }

  async load(userId: number): Promise<Buffer | undefined> {
    return this.folder ? this.fileOf(userId).read() : this.inMemory.get(userId);
  }

  async remove(userId: number) {
    this.inMemory.delete(userId);
    if (this.folder) await this.fileOf(userId).remove();
  }

  private fileOf(userId: number) {
    return new SafeFile(join(this.folder ?? "", String(userId)));
  }
}
