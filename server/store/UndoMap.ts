import { onFailure } from "./undo";

/**
 * A map in memory. When a transaction fails, what it has changed here goes back, and nothing else is touched; the order of
 * the entries may be another.
 */
export class UndoMap<Key, Value> extends Map<Key, Value> {
  override set(key: Key, value: Value): this {
    this.note(key);
    return super.set(key, value);
  }

  override delete(key: Key): boolean {
    this.note(key);
    return super.delete(key);
  }

  override clear() {
    for (const key of this.keys()) this.note(key);
    super.clear();
  }

  private note(key: Key) {
    const [had, value] = [this.has(key), this.get(key)!];
    onFailure(() => void (had ? super.set(key, value) : super.delete(key)));
  }
}
