import { type Question, replyTo } from "../../core/ask";
import { EventDefs, type EventKey } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { EBonusListType } from "../../wire/bonuses";
import { firstCharge, hasFirstCharge } from "./firstCharge";

const { Charge, Other, User } = EventDefs;

/** What comes later is not worth the wait. */
const PATIENCE_SECONDS = 5;
const BOUGHT = 1;

/** The player has not asked for any of this: he goes on meanwhile, and reads no word of it when it fails. */
const find = <K extends EventKey>(question: Question<K>) =>
  replyTo({ ...question, seconds: PATIENCE_SECONDS });

export async function findFirstCharge() {
  const { DEPOSITE_PROXY } = kl.NET;
  await Promise.all([
    find({
      answer: Charge.charge_surprise_gift_list,
      send: () => DEPOSITE_PROXY.surpriseGiftPackageChargeReq(),
    }),
    find({
      answer: Charge.first_recharge_big_gift_package,
      send: () => DEPOSITE_PROXY.firstRechargeBigGiftPackageReq(),
    }),
  ]);
  return hasFirstCharge() ? firstCharge() : undefined;
}

/** Each of them can be bought once. */
export async function findDiscount() {
  await find({
    answer: Charge.charge_limited_time_discount_list,
    send: () => kl.NET.DEPOSITE_PROXY.limitedTimeDiscountReq(),
  });
  const { chargeMenuInfoLimitedTimeDiscount = [] } = kl.DATACENTER.COMMON_DATA;
  return chargeMenuInfoLimitedTimeDiscount.some(({ myDonateTimes }) => myDonateTimes !== BOUGHT)
    ? {}
    : undefined;
}

export async function findVip() {
  const { answer } = await find({
    answer: User.user_vip_user_rsp,
    send: () => kl.NET.USER_PROXY.vipInfoReq(),
  });
  return answer && {};
}

/** Videos that the player may still watch for gold today. */
export async function findVideos() {
  const { answer } = await find({
    answer: Other.bonus_list,
    fits: ({ reqType }) => reqType === EBonusListType.eHallVideoAd,
    send: () => kl.NET.OTHERMSG_PROXY.hallVideoAdListReq(),
  });
  return answer?.[0].keepCount ? {} : undefined;
}
