import type { Account } from "../accounts/Account";
import type { Store } from "../store/Store";
import type { Deal, Series } from "./deal";
import type { HouseName } from "./House";
import { choicesOf } from "./Sitter";
import type { Table } from "./Table";
import type { Transcript } from "./Transcript";

/** A deal as it is stored with every move, for the next process to go on with. */
export interface OpenDeal extends HouseName {
  /** What each player has paid for it. */
  tax: number;
  sitters: StoredSitter[];
  series: Series;
  deal: Deal;
  transcript: Transcript;
}

/** Robots have no other home than their table. */
export type StoredSitter = ({ player: number } & Partial<ReturnType<typeof choicesOf>>) | { robot: Account };

export const openDealOf = ({ house, tax, sitters, series, deal, transcript }: Table): OpenDeal => ({
  ...house.name,
  tax,
  sitters: sitters.map((sitter) =>
    sitter.player ? { player: sitter.player.id, ...choicesOf(sitter) } : { robot: sitter.account },
  ),
  series,
  deal,
  transcript,
});

/** Those that are not over, by their play ids. */
export const openDealsIn = (store: Store) => store.records<OpenDeal>("open deals");
