/** Gives the items of a list in turn, and the first again after the last. */
export class Round<Item> {
  #next = 0;

  constructor(readonly items: readonly Item[] = []) {}

  next(): Item | undefined {
    const item = this.items[this.#next];
    this.#next = (this.#next + 1) % this.items.length || 0;
    return item;
  }

  restart() {
    this.#next = 0;
  }
}
