import type { Account } from "../accounts/Account";
import { DAY_MS } from "../days";
import type { Store } from "../store/Store";
import { countIn } from "../store/secretNumber";
import { keepsGamesFor, LONGEST_DAYS, type Right } from "./keepsGamesFor";

interface Item<Value> {
  value: Value;
  since: number;
  /** How many players keep it. */
  keepers: number;
}

/** What a player keeps, the newest first. */
interface Own {
  items: readonly { no: number; since: number }[];
}

/** Who renews his card so late still finds all that it kept. */
const GRACE_MS = 30 * DAY_MS;

/** So many are looked at with each new item, in search of old ones. Many of them are gone. */
const LOOKS = 100;

/**
 * What several players keep together, under secret numbers. Each sees it as long as he has a right to and keeps it a
 * while longer, and with the last of them it goes.
 */
export class Shelf<Value extends object> {
  private readonly items;
  private readonly owned;
  /** The items' numbers, by which ones they are of all. */
  private readonly numbers;
  private readonly ends;

  constructor(
    store: Store,
    private readonly name: string,
    /** Nobody keeps this any more. */
    private readonly onGone = (_value: Value) => {},
  ) {
    this.items = store.records<Item<Value>>(name);
    this.owned = store.records<Own>(`${name} of players`);
    this.numbers = store.records<{ no: number }>(`${name} in order`);
    this.ends = store.records<{ oldest: number }>("shelves");
  }

  get(no: number): Value | undefined {
    return this.items.get(no)?.value;
  }

  /** The numbers of what a player may see, the newest first. */
  keptBy(account: Account, now: number): number[] {
    return inTime(this.ownOf(account), keepsGamesFor(account, now), now).map(({ no }) => no);
  }

  /** Keeps something for these players, or changes what they keep. */
  put(no: number, value: Value, accounts: readonly Account[], now: number) {
    this.dropOld(no, now);
    const { since, keepers } = this.items.get(no) ?? { since: now, keepers: 0 };
    const newKeepers = accounts.filter((account) => !this.ownOf(account).some((item) => item.no === no));
    this.items.set(no, { value, since, keepers: keepers + newKeepers.length });
    this.numbers.set(countIn(no), { no });
    for (const account of newKeepers) {
      const items = [{ no, since: now }, ...this.ownOf(account)];
      const kept = inTime(items, keepsGamesFor(account, now - GRACE_MS), now);
      this.owned.set(account.id, { items: kept });
      for (const { no } of items.slice(kept.length)) this.release(no);
    }
  }

  /** The player lets go of all that he keeps. */
  forget(account: Account) {
    for (const { no } of this.ownOf(account)) this.release(no);
    this.owned.delete(account.id);
  }

  drop(no: number) {
    const item = this.items.get(no);
    if (!item) return;
    this.items.delete(no);
    this.numbers.delete(countIn(no));
    this.onGone(item.value);
  }

  private release(no: number) {
    const item = this.items.get(no);
    if (item && item.keepers > 1) this.items.set(no, { ...item, keepers: item.keepers - 1 });
    else this.drop(no);
  }

  /** Players who never come back let go of nothing. */
  private dropOld(newest: number, now: number) {
    const earliest = now - LONGEST_DAYS * DAY_MS;
    let oldest = this.ends.get(this.name)?.oldest ?? 1;
    const last = Math.min(countIn(newest), oldest + LOOKS);
    for (; oldest < last; oldest++) {
      // An older server's numbers were no secrets.
      const no = this.numbers.get(oldest)?.no ?? oldest;
      if ((this.items.get(no)?.since ?? 0) >= earliest) break;
      this.drop(no);
    }
    this.ends.set(this.name, { oldest });
  }

  private ownOf({ id }: Account): Own["items"] {
    return this.owned.get(id)?.items ?? [];
  }
}

function inTime(items: Own["items"], { games, days }: Right, now: number): Own["items"] {
  return items.slice(0, games).filter(({ since }) => since > now - days * DAY_MS);
}
