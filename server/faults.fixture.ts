import type { startServer } from "./start";
import { isInTransaction } from "./store/undo";

type Server = Awaited<ReturnType<typeof startServer>>;

/**
 * From now on the calls by which everything is stored, told and put off throw whenever `isDue` says so: each is in the
 * middle of something.
 */
export function letCallsThrow({ accounts, clock, store }: Server, isDue: () => boolean) {
  const throwing =
    <Args extends unknown[], Result>(call: (...args: Args) => Result) =>
    (...args: Args) => {
      if (isInTransaction() && isDue()) throw new Error("A fault");
      return call(...args);
    };
  Object.assign(accounts, { changed: throwing(accounts.changed.bind(accounts)) });
  Object.assign(clock, { after: throwing(clock.after.bind(clock)) });
  Object.assign(store, { afterTurn: throwing(store.afterTurn.bind(store)) });
}
