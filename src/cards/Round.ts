/** Gives the items of a list in turn, and the first again after the last. */
export class Round<Item> {
  #next = 0;

  constructor(readonly items: readonly Item[] = []) {}

  next(): Item | undefined {
    if (this.#next >= this.items.length) this.restart();
    return this.items[this.#next++];
  }

  restart() {
    this.#next = 0;
  }
}
