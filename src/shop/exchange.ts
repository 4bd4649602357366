/*
 * Finds the gold offer that is priced at one diamond and puts an exchange into a question for the
 * player. exchangeQuestion gathers the amounts, the VIP factor and the extra, and askFor makes the
 * sentence from them.
 */
import { kl } from "../core/kl";
import { exchangeMoneyNum } from "../core/utils/money";
import { EMagicFid } from "../wire/items";
import type { StoreMagicItem } from "../wire/messages";
import { EStoreType } from "../wire/shop";
import { goldBought } from "../wire/vip";
import { extraOf, extrasLeft } from "./extra";

/** What is sold for single diamonds, any number at a time. */
export function findExchangeItem(): StoreMagicItem | undefined {
  // The store may hand back an offer with another price, so the count is checked; callers have to
  // expect undefined.
  const item = kl.DATACENTER.COMMON_DATA.getStoreMagicItemFastCrg(1, EStoreType.eST_Gold);
  return item?.exchMagicInfo?.count === 1 ? item : undefined;
}

/** What a player gets for his diamonds, in words: "是否消耗10钻石兑换1.5万金币？" */
export function exchangeQuestion(item: StoreMagicItem): string {
  const { exchMagicInfo, magicInfo, magicCount } = item;
  const { USER_DATA } = kl.DATACENTER;
  const name = magicInfo?.magicName ?? "";
  const factor = USER_DATA.getUserVipExchangeGold();
  const extra = extraOf(item);
  // Here the extra stays out of the main amount and is named as a gift in the line about the
  // grade. Below, it is added in: 10000 with 2000 extra asks about 12000 and then says that 2000
  // of it is extra.
  if (magicInfo?.fid === EMagicFid.eFid_Gold && factor > 1) {
    const gift = extra ? `，另赠${exchangeMoneyNum(extra)}${name}` : "";
    const grade = `\n（vip${USER_DATA.userVipGrade} 兑换x${factor}倍${gift}）`;
    return askFor(exchMagicInfo, `${exchangeMoneyNum(goldBought(magicCount, factor))}${name}`) + grade;
  }
  const left = extrasLeft(item);
  const question = askFor(exchMagicInfo, `${exchangeMoneyNum(magicCount + extra)}${name}`);
  if (!extra) return question;
  // Without a limit `left` is infinite, and no number of times is told. With 5 times granted and 2
  // used it says 仅3次.
  const times = Number.isFinite(left) ? `，仅${left}次` : "";
  return `${question}（其中${exchangeMoneyNum(extra)}${name}属于额外赠送${times}）`;
}

/**
 * `count` is for callers that exchange several at once; left out, it is the price of one. Without
 * a price the sentence has 0 and no currency name.
 */
export const askFor = (price: StoreMagicItem["exchMagicInfo"], goods: string, count = price?.count ?? 0) =>
  `是否消耗${count}${price?.magicInfo?.magicName ?? ""}兑换${goods}？`;
