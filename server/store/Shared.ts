/** Gives everybody the same object for a key, for as long as somebody holds it. */
export class Shared<Key, Value extends object> {
  private readonly held = new Map<Key, WeakRef<Value>>();
  private readonly dropped = new FinalizationRegistry<Key>((key) => {
    if (!this.get(key)) this.held.delete(key);
  });

  get(key: Key): Value | undefined {
    return this.held.get(key)?.deref();
  }

  set(key: Key, value: Value) {
    this.held.set(key, new WeakRef(value));
    this.dropped.register(value, key);
  }

  delete(key: Key) {
    this.held.delete(key);
  }
}
