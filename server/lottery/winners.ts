import type { Accounts } from "../accounts/Accounts";
import type { Store } from "../store/Store";

interface Winner {
  userId: number;
  point: number;
}

const SHOWN = 10;

const listIn = (store: Store) => store.records<{ latest: Winner[] }>("lottery winners");

const winnersIn = (store: Store): Winner[] => listIn(store).get("all")?.latest ?? [];

/** Who has drawn points lately, the last one at the end. Whose account is closed is named no more. */
export const latestWinners = (store: Store, accounts: Accounts) =>
  winnersIn(store).flatMap(({ userId, point }) => {
    const account = accounts.get(userId);
    return account ? { nickname: account.nickname, point } : [];
  });

export const enterWinner = (store: Store, winner: Winner) =>
  listIn(store).set("all", { latest: [...winnersIn(store), winner].slice(-SHOWN) });
