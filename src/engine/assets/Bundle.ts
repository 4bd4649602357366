import { loadClip } from "../audio";
import { inTime } from "../inTime";
import type { Node } from "../Node";
import { Prefab } from "./Prefab";

export interface BundleContent {
  /** Layouts by path. Each fetches its code when it is first needed, and gives its maker. */
  readonly prefabs?: Readonly<Record<string, () => Promise<() => Node>>>;
  /** The addresses of clips by path. */
  readonly clips?: Readonly<Record<string, string>>;
}

/** Layouts and clips that are loaded one by one. */
export class Bundle {
  #loads = new Map<string, Promise<Prefab>>();
  #loaded = new Map<string, Prefab>();

  constructor(
    readonly name: string,
    private readonly content: BundleContent,
  ) {}

  /** Of all that it has. */
  get paths(): string[] {
    return Object.keys({ ...this.content.prefabs, ...this.content.clips });
  }

  /** Gives a layout if it is loaded. */
  get(path: string): Prefab | undefined {
    return this.#loaded.get(path);
  }

  /** Loads a layout and takes no reference: whoever goes on using it does. */
  load(path: string): Promise<Prefab> {
    const load = this.#loads.get(path) ?? this.#fetch(path);
    this.#loads.set(path, load);
    return load;
  }

  /** Loads a clip and gives its address, by which `sounds` and `music` know it. */
  async clip(path: string): Promise<string> {
    const address = this.content.clips?.[path];
    if (!address) throw new Error(`There is no clip "${path}" in "${this.name}"`);
    await loadClip(address);
    return address;
  }

  /** Loads whatever is at a path, so that it is there when it is wanted. */
  async preload(path: string): Promise<void> {
    await (this.content.clips?.[path] ? this.clip(path) : this.load(path));
  }

  async #fetch(path: string): Promise<Prefab> {
    try {
      const fetchMaker = this.content.prefabs?.[path];
      if (!fetchMaker) throw new Error(`There is no layout "${path}" in "${this.name}"`);
      const prefab = new Prefab(await inTime(fetchMaker()), () => this.#forget(path));
      this.#loaded.set(path, prefab);
      return prefab;
    } catch (error) {
      this.#forget(path);
      throw error;
    }
  }

  #forget(path: string): void {
    this.#loads.delete(path);
    this.#loaded.delete(path);
  }
}
