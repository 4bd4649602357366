/*
 * Sells store goods for gold or diamonds: works out price and amount, exchanges them in one step,
 * and counts the purchase if that succeeded.
 */
import { EMagicFid } from "../../src/wire/items";
import { goldBought } from "../../src/wire/vip";
import { amountOf } from "../goods/catalogue";
import { exchange } from "../goods/exchange";
import type { goodsOf } from "../goods/storeGoods";
import type { Player } from "../players/Player";
import { exchangeFactorOf } from "../players/vip";
import { enterPurchase, extraOf } from "./bought";

type Goods = NonNullable<ReturnType<typeof goodsOf>>[number];

/** Takes the price so many times and gives the goods as often. Says whether the player could pay. */
export function buyGoods(player: Player, goods: Goods, times: number): boolean {
  const { storeMagicID, magicInfo, magicCount, exchMagicInfo, donate, donateTimes } = goods;
  // Must be read before the purchase is entered, since it depends on the earlier count: with
  // `donateTimes` 3 and two bought, buying 2 brings the extra once.
  const extra = extraOf(player.account, storeMagicID, times, { extra: donate, times: donateTimes });
  const price = amountOf(exchMagicInfo.magicInfo.magicID, exchMagicInfo.count * times);
  const factor = magicInfo.fid === EMagicFid.eFid_Gold ? exchangeFactorOf(player) : 1;
  const count = goldBought(magicCount * times, factor, extra);
  const lack = exchange(player, price, [amountOf(magicInfo.magicID, count)]);
  // A purchase that wasn't paid for must not use up the extras.
  if (!lack) enterPurchase(player, storeMagicID, times);
  return !lack;
}
