import { EAdAwardType, EBonusListType, EBonusReqType } from "../../src/wire/kinds";
import {
  ReqOtherBonusSchema,
  RspCldSignInConfSchema,
  RspOtherBonusListSchema,
} from "../../src/wire/messages";
import { onKinds } from "../answers/handler";
import { done, notOpenYet, refused } from "../answers/outcome";
import { takeRelief } from "../relief/relief";
import { dayRewards, makeUpPrices, streakRewards } from "./content";

/** Gifts for want of gold travel among the awards for watched videos, though they need none. */
const RELIEF_AWARDS: readonly number[] = [EAdAwardType.eNotEnoughAddEnough, EAdAwardType.eNotEnoughAdd];

/** Sign-in, and relief for those without gold. */
export const bonusAnswers = [
  onKinds(ReqOtherBonusSchema, {
    [EBonusReqType.eCalendarSigninList](player, _, { clock }) {
      const today = new Date(clock.now());
      player.send(RspCldSignInConfSchema, {
        monthStr: `${today.getFullYear()}-${today.getMonth() + 1}`,
        dailySignMagic: dayRewards,
        retroSignInMagic: makeUpPrices,
        conSignInMagic: streakRewards,
      });
    },

    /** There are no videos here. */
    [EBonusReqType.eHallVideoAdList](player) {
      player.send(RspOtherBonusListSchema, { reqType: EBonusListType.eHallVideoAd });
    },

    [EBonusReqType.eVideoAdAward](player, { param1: award }, { clock }) {
      if (!RELIEF_AWARDS.includes(award)) return notOpenYet;
      return takeRelief(player, clock.now()) ? done() : refused("今天的金币已领完，请明天再来");
    },
  }),
];
