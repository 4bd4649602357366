/*
 * Answers requests about VIP grades and cards: a player's own standing, the free gift and the paid
 * offer of a grade, and the daily portions. Gift and offer differ in price, goods and list of
 * grades taken, and share the checks in giveOnce; the cards go to givePortion.
 */
import { EUserInfoReqType } from "../../src/wire/accounts";
import { EBonusReqType } from "../../src/wire/bonuses";
import { EMagicEventSubType } from "../../src/wire/items";
import { ReqOtherBonusSchema, ReqUserInfoSchema, RespUserInfoSchema } from "../../src/wire/messages";
import { on } from "../answers/handler";
import { type Outcome, refused } from "../answers/outcome";
import { type Amount, diamonds, free } from "../goods/catalogue";
import { exchange } from "../goods/exchange";
import type { Player } from "../players/Player";
import { vip, vipStanding } from "../players/vip";
import { grades } from "./content";
import { givePortion } from "./givePortion";
import { vipInfo } from "./gradeRecords";

/** What players get for what they have paid: the gifts of their VIP grades, and the daily portions of their cards. */
export const vipAnswers = [
  /** Nobody sees more of others than their grades, which their profiles tell. */
  on(ReqUserInfoSchema, EUserInfoReqType.eVipInfo, (player, { reqType, userId }) => {
    if (userId !== player.id) return refused("只能查看自己的VIP信息");
    player.send(RespUserInfoSchema, { reqType, userVipInfo: vipInfo(player.account) });
  }),

  on(ReqOtherBonusSchema, EBonusReqType.eVipFreeGift, (player, { param1: grade }) =>
    giveOnce(player, grade, {
      taken: vip.of(player.account).gifts,
      price: free,
      goods: grades[grade - 1]?.gift,
      reason: EMagicEventSubType.eVipFreeGift,
    }),
  ),

  on(ReqOtherBonusSchema, EBonusReqType.eVipSuperGift, (player, { param1: grade }) => {
    // Grades count from 1, so grade 1 is at index 0. For a grade off the list there are no goods,
    // and giveOnce refuses before the price of 0 plays a part.
    const offer = grades[grade - 1]?.offer;
    return giveOnce(player, grade, {
      taken: vip.of(player.account).offers,
      price: diamonds(offer?.diamonds ?? 0),
      goods: offer?.goods,
      reason: EMagicEventSubType.eVipSuperGift,
    });
  }),

  on(ReqOtherBonusSchema, EBonusReqType.eMonthCardAward, (player) => givePortion(player, "month")),
  on(ReqOtherBonusSchema, EBonusReqType.eYearCardAward, (player) => givePortion(player, "year")),
];

interface GradePack {
  /** The grades whose pack the player has had. */
  taken: number[];
  price: Amount;
  goods: readonly Amount[] | undefined;
  reason: EMagicEventSubType;
}

function giveOnce(player: Player, grade: number, pack: GradePack): Outcome | undefined {
  const { taken, price, goods, reason } = pack;
  if (!goods) return refused("没有这个礼包");
  // Lower grades stay open: at VIP 3 the packs of 1, 2 and 3 can be had, while 4 is refused.
  if (vipStanding(player.account).grade < grade) return refused(`升到VIP${grade}后才能领取`);
  if (taken.includes(grade)) return refused("已经领取过了");
  const lack = exchange(player, price, goods, { eventSubType: reason });
  // Marked only when the exchange went through, so who can't pay may try again later. The list is
  // the one that vip.of handed over, not a copy, so the mark stays with the account.
  if (!lack) taken.push(grade);
  return lack;
}
