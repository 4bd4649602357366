import { type Component, clock } from "../../engine";

/** Until when, on the clock, a component answers no further tap. */
const guarded = new WeakMap<Component, number>();

/**
 * Lets a handler answer one tap in so many seconds. All handlers of a component that are marked so share the guard:
 * `@DebounceClick() clickStore() {}`.
 */
export function DebounceClick(seconds = 2) {
  return <This extends Component, Args extends unknown[], Result>(
    handler: (this: This, ...args: Args) => Result | undefined,
  ) =>
    function (this: This, ...args: Args): Result | undefined {
      if (clock.now < (guarded.get(this) ?? 0)) return undefined;
      guarded.set(this, clock.now + seconds * 1000);
      return handler.apply(this, args);
    };
}
