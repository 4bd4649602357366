/** Gives the items of a list in turn, and the first again after the last. */
export class Round<Item> {
  private index = 0;

  constructor(readonly items: readonly Item[] = []) {}

  next(): Item | undefined {
    if (this.index >= this.items.length) this.restart();
    return this.items[this.index++];
  }

  restart() {
    this.index = 0;
  }
}
