import type { Node } from "../Node";

/** A loaded layout. It stays loaded until its last reference is released. */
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
