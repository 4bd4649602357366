import { EBuyResult } from "../../src/wire/shop";
import { accountPart } from "../accounts/accountPart";
import { amountOf } from "../goods/catalogue";
import { exchange } from "../goods/exchange";
import { enterSale, isSoldOut } from "../goods/stock";
import { dailyPart } from "../players/dailyPart";
import { hasClothing } from "../players/outfit";
import type { Player } from "../players/Player";
import type { Store } from "../store/Store";
import { type Goods, PAUSE_MS, type Shelf } from "./content";

/** How many of which goods a player has had today. */
const today = dailyPart("mall", () => ({ counts: {} as Record<number, number> }));

/** When a player last got something. */
const trades = accountPart("mall trades", () => ({ last: 0 }));

export function countToday(player: Player, { goods }: Shelf): number {
  const { counts } = today.of(player);
  return goods.reduce((sum, { id }) => sum + (counts[id] ?? 0), 0);
}

/** Whether a player can't have more of it today. Of clothes one is enough for ever. */
export function hasEnough(
  player: Player,
  { id, item, holds = [item], perDay = Number.POSITIVE_INFINITY }: Goods,
) {
  const isDressed = holds.every((thing) => hasClothing(player.account, thing));
  return isDressed || (today.of(player).counts[id] ?? 0) >= perDay;
}

/** Takes the price and gives the goods, all in one turn, or does nothing and says why. */
export function trade(player: Player, shelf: Shelf, goods: Goods, store: Store): EBuyResult {
  const { id, item, count = 1, holds, price } = goods;
  const { counts } = today.of(player);
  const kept = trades.of(player.account);
  const now = player.clock.now();
  if (Math.abs(now - kept.last) < PAUSE_MS) return EBuyResult.eTooOften;
  if (countToday(player, shelf) >= shelf.perDay || hasEnough(player, goods)) return EBuyResult.eDailyLimit;
  if (isSoldOut(goods, store)) return EBuyResult.eSoldOut;
  const things = holds?.map((thing) => amountOf(thing, 1)) ?? [amountOf(item, count)];
  if (exchange(player, price, things)) return EBuyResult.eTooLittle;

  kept.last = now;
  counts[id] = (counts[id] ?? 0) + 1;
  enterSale(goods, store);
  return EBuyResult.eDone;
}
