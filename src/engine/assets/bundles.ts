import { Bundle, type BundleContent } from "./Bundle";

/** Everything that is loaded by name while the game runs. */
class Bundles {
  readonly #contents = new Map<string, BundleContent>();
  readonly #loaded = new Map<string, Bundle>();

  /** Says what a bundle will have; its code and clips are fetched one by one as they are needed. */
  register(name: string, content: BundleContent): void {
    this.remove(name);
    this.#contents.set(name, content);
  }

  get(name: string): Bundle | undefined {
    return this.#loaded.get(name);
  }

  async load(name: string): Promise<Bundle> {
    const content = this.#contents.get(name);
    if (!content) throw new Error(`There is no bundle "${name}"`);
    const bundle = this.#loaded.get(name) ?? new Bundle(name, content);
    this.#loaded.set(name, bundle);
    return bundle;
  }

  /** Forgets what was loaded; it may be loaded again. */
  remove(name: string): void {
    this.#loaded.delete(name);
  }
}

export const bundles = new Bundles();
