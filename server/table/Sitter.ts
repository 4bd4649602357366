import { EMagicFid } from "../../src/wire/items";
import type { Account } from "../accounts/Account";
import { amountOf, free } from "../goods/catalogue";
import { exchange } from "../goods/exchange";
import type { Player } from "../players/Player";
import { remember } from "../store/undo";
import { type Deal, type Seat, sideOf, winOf } from "./deal";

/** Who sits at a table. */
export interface Sitter {
  account: Account;
  /** Nobody behind a robot. */
  player?: Player;
  /** The server plays for him until he takes over again. */
  trusts?: boolean;
  /** He was called to another table, and doesn't come back to this deal. */
  isAway?: boolean;
  /** He has used a card recorder for this deal. */
  records?: boolean;
  /** He has used a card that doubles what he wins. */
  doublesWin?: boolean;
}

/** The items that a player can use for one deal, by what he has of them. */
export const usedFor = {
  records: EMagicFid.eFid_Gd_JPQ_CNT,
  doublesWin: EMagicFid.eFid_Win_Dbl_Card,
} as const;
export type Use = keyof typeof usedFor;

/** What a player has chosen for a deal, as it is stored with it. */
export const choicesOf = ({ trusts, isAway, records, doublesWin }: Sitter) => ({
  trusts,
  isAway,
  records,
  doublesWin,
});

export function pay({ account, player }: Sitter, gold: number) {
  remember(account);
  account.gold += gold;
  player?.save();
}

/** Of a deal that counts for nothing a player gets back all that it has cost him. */
export function payBack(sitter: Sitter, tax: number) {
  pay(sitter, tax);
  const used = (Object.keys(usedFor) as Use[]).filter((use) => sitter[use]);
  if (!sitter.player || !used.length) return;
  exchange(
    sitter.player,
    free,
    used.map((use) => amountOf(usedFor[use], 1)),
  );
}

/** Enters a deal into the player's record. Who doesn't play himself at its end has left it. */
export function record({ account, trusts }: Sitter, deal: Deal, seat: Seat) {
  remember(account);
  account.played += 1;
  account.won += Number(winOf(deal).side === sideOf(seat));
  account.first += Number(deal.places[seat] === 1);
  account.left += Number(!!trusts);
}
