import type { Store } from "../store/Store";

interface Winner {
  nickname: string;
  point: number;
}

const SHOWN = 10;

const listIn = (store: Store) => store.records<{ latest: Winner[] }>("lottery winners");

/** Who has drawn points lately, the last one at the end. */
export const latestWinners = (store: Store): Winner[] => listIn(store).get("all")?.latest ?? [];

export const enterWinner = (store: Store, winner: Winner) =>
  listIn(store).set("all", { latest: [...latestWinners(store), winner].slice(-SHOWN) });
