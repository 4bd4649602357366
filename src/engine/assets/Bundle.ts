import { loadClip } from "../audio";
import { fetchLayout, type LayoutSource } from "./fetchLayout";
import { Prefab } from "./Prefab";

export interface BundleContent {
  /** Layouts by path. Each is fetched when it is first needed. */
  readonly prefabs?: Readonly<Record<string, LayoutSource>>;
  /** The addresses of clips by path. */
  readonly clips?: Readonly<Record<string, string>>;
}

/** Layouts and clips that are loaded one by one. */
export class Bundle {
  readonly #loads = new Map<string, Promise<Prefab>>();
  readonly #loaded = new Map<string, Prefab>();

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

  /** Loads a layout without taking a reference: a caller that keeps it calls `addRef`. */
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
      const source = this.content.prefabs?.[path];
      if (!source) throw new Error(`There is no layout "${path}" in "${this.name}"`);
      const { make, release } = await fetchLayout(source);
      const prefab = new Prefab(make, () => {
        this.#forget(path);
        release();
      });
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
