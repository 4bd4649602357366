import type { Node } from "../Node";

/** A layout that has been loaded, and stays so until nobody refers to it any more. */
export class Prefab {
  #references = 0;
  #valid = true;

  constructor(
    /** Makes a new node. */
    readonly make: () => Node,
    private readonly free: () => void,
  ) {}

  get isValid(): boolean {
    return this.#valid;
  }

  addRef(): void {
    this.#references++;
  }

  release(): void {
    this.#references--;
    if (this.#references > 0 || !this.#valid) return;
    this.#valid = false;
    this.free();
  }
}
