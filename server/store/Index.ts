import { onFailure } from "./undo";

type Keys<Key> = ReadonlySet<Key>;

/** Finds things by keys that follow from them: who changes one enters it anew. When that fails, it is found as before. */
export class Index<Key, Value> {
  private readonly values = new Map<Key, Set<Value>>();
  private readonly keys = new Map<Value, Keys<Key>>();

  /** By these keys, and no others. */
  enter(value: Value, keys: Iterable<Key>) {
    const [before, after] = [this.keysOf(value), new Set(keys)];
    onFailure(() => this.move(value, after, before));
    this.move(value, before, after);
  }

  drop(value: Value) {
    this.enter(value, []);
  }

  find(key: Key): Value[] {
    return [...(this.values.get(key) ?? [])];
  }

  keysOf(value: Value): Keys<Key> {
    return this.keys.get(value) ?? new Set();
  }

  private move(value: Value, from: Keys<Key>, to: Keys<Key>) {
    for (const key of from) if (!to.has(key)) this.forget(key, value);
    for (const key of to) if (!from.has(key)) this.add(key, value);
    if (to.size) this.keys.set(value, to);
    else this.keys.delete(value);
  }

  private add(key: Key, value: Value) {
    const found = this.values.get(key);
    if (found) found.add(value);
    else this.values.set(key, new Set([value]));
  }

  private forget(key: Key, value: Value) {
    const found = this.values.get(key);
    found?.delete(value);
    if (!found?.size) this.values.delete(key);
  }
}
