import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import { dirname, join } from "node:path";
import type { DownloadEvents, Files } from "../../src/platform";

/** The files of an installed game in a folder: "app/" is what it came with, "data/" what it writes. */
export class Disk implements Files {
  readonly writablePath = "data/";
  /** For so many files. */
  room = Number.POSITIVE_INFINITY;
  /** So many changes are still made, and another one by half. Then the app is dead. */
  changesLeft = Number.POSITIVE_INFINITY;
  private readonly downloads: Promise<unknown>[] = [];

  constructor(private readonly folder: string) {}

  get isDead() {
    return this.changesLeft < 0;
  }

  get searchPaths(): readonly string[] {
    const kept = this.on("searchPaths.json");
    return existsSync(kept) ? JSON.parse(readFileSync(kept, "utf8")) : ["app/"];
  }
  set searchPaths(paths) {
    this.add(() => this.put("searchPaths.json", JSON.stringify(paths)));
  }

  /** What the game gets when it asks for a file by its name. */
  find(name: string) {
    const path = this.searchPaths.find((path) => this.exists(path + name));
    return path === undefined ? undefined : readFileSync(this.on(path + name), "utf8");
  }

  exists(path: string) {
    return existsSync(this.on(path));
  }

  async read(path: string) {
    return new Uint8Array(readFileSync(this.on(path)));
  }

  async write(path: string, bytes: Uint8Array) {
    this.add(() => this.put(path, bytes));
  }

  remove(path: string) {
    const [first = ""] = readdirSync(this.on(path));
    this.change(
      () => rmSync(this.on(path), { recursive: true }),
      () => rmSync(this.on(path + first), { recursive: true }),
    );
  }

  download(url: string, path: string, events: Required<DownloadEvents>) {
    const stop = new AbortController();
    const download = this.fetch(url, path, stop.signal).then(
      () => stop.signal.aborted || events.success(),
      (error) => stop.signal.aborted || events.error(String(error)),
    );
    this.downloads.push(download);
    return { stop: () => stop.abort() };
  }

  /** Resolves once nothing is on its way any more. */
  async rest() {
    await Promise.all(this.downloads);
  }

  private async fetch(url: string, path: string, signal: AbortSignal) {
    const response = await fetch(url, { signal });
    if (!response.ok) throw new Error(`status ${response.status}`);
    const bytes = new Uint8Array(await response.arrayBuffer());
    this.add(
      () => this.put(path, bytes),
      () => this.put(path, bytes.subarray(0, bytes.length / 2)),
    );
  }

  private add(make: () => void, makeHalf = () => {}) {
    if (this.room-- > 0) return this.change(make, makeHalf);
    makeHalf();
    throw new Error("no space left");
  }

  private change(make: () => void, makeHalf: () => void) {
    if (this.isDead) throw new Error("the app is dead");
    if (this.changesLeft-- > 0) return make();
    makeHalf();
    throw new Error("the app is killed");
  }

  private put(path: string, content: Uint8Array | string) {
    mkdirSync(dirname(this.on(path)), { recursive: true });
    writeFileSync(this.on(path), content);
  }

  private on(path: string) {
    return join(this.folder, path);
  }
}
