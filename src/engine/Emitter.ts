import { guard } from "./log";

type Handler<Arguments extends unknown[]> = (...args: Arguments) => void;
type Entry<Arguments extends unknown[]> = { handler: Handler<Arguments>; target?: object };

/** Listeners by event. `Events` maps an event's name to its arguments. */
export class Emitter<Events extends { [K in keyof Events]: unknown[] }> {
  readonly #entries: { [K in keyof Events]?: Entry<Events[K]>[] } = {};

  on<K extends keyof Events>(event: K, handler: Handler<Events[K]>, target?: object): void {
    this.#entries[event] = [...(this.#entries[event] ?? []), { handler, target }];
  }

  /** Removes what `on` added with the same arguments; without a handler all of the target's, or of the event. */
  off<K extends keyof Events>(event: K, handler?: Handler<Events[K]>, target?: object): void {
    this.#entries[event] = this.#entries[event]?.filter(
      (entry) => (handler && entry.handler !== handler) || (target && entry.target !== target),
    );
  }

  /** Removes everything that was added for a target. */
  forget(target: object): void {
    for (const event in this.#entries) this.off(event, undefined, target);
  }

  emit<K extends keyof Events>(event: K, ...args: Events[K]): void {
    const entries = this.#entries[event];
    if (!entries) return;
    for (const entry of entries) {
      const removed = !this.#entries[event]?.includes(entry);
      if (!removed) guard(`on ${String(event)}`, () => entry.handler.apply(entry.target, args));
    }
  }

  has(event: keyof Events): boolean {
    return !!this.#entries[event]?.length;
  }
}
