import { statfs } from "node:fs/promises";
import { dirname, join } from "node:path";
import { SafeFile } from "./SafeFile";

const proposed = (userId: number) => `${userId}.new`;

/** The pictures that players have uploaded of themselves. */
export class HeadPictures {
  private readonly inMemory = new Map<string, Buffer>();
  /** Whose accounts are closed: what still comes of them isn't kept. */
  private readonly gone = new Set<number>();
  /** One is written at a time, or two of the same player would get mixed up. */
  private writing = Promise.resolve();

  /** Without a folder they end with the process. */
  constructor(
    private readonly folder?: string,
    /** What the disk keeps free for the accounts, without which nobody can play. */
    private readonly reserve = 200e6,
  ) {}

  /** The new picture waits beside the one that others see. False when there is no room for it. */
  async propose(userId: number, picture: Buffer): Promise<boolean> {
    if (!(await this.hasRoom())) return false;
    await this.write(userId, proposed(userId), picture);
    return true;
  }

  async accept(userId: number) {
    const picture = await this.read(proposed(userId));
    if (picture) await this.save(userId, picture);
    await this.delete(proposed(userId));
  }

  save(userId: number, picture: Buffer) {
    return this.write(userId, `${userId}`, picture);
  }

  load(userId: number) {
    return this.read(`${userId}`);
  }

  async remove(userId: number) {
    this.gone.add(userId);
    await this.writing;
    await this.delete(`${userId}`);
    await this.delete(proposed(userId));
  }

  private async hasRoom(): Promise<boolean> {
    if (!this.folder) return true;
    const { bavail, bsize } = await statfs(dirname(this.folder));
    return bavail * bsize > this.reserve;
  }

  private async write(userId: number, name: string, picture: Buffer) {
    if (this.gone.has(userId)) return;
    if (!this.folder) {
      this.inMemory.set(name, picture);
      return;
    }
    const written = this.writing.then(() => this.fileOf(name).write(picture));
    this.writing = written.catch(() => {});
    await written;
  }

  private async read(name: string): Promise<Buffer | undefined> {
    return this.folder ? this.fileOf(name).read() : this.inMemory.get(name);
  }

  private async delete(name: string) {
    this.inMemory.delete(name);
    if (this.folder) await this.fileOf(name).remove();
  }

  private fileOf(name: string) {
    return new SafeFile(join(this.folder ?? "", name));
  }
}
