import { EBonusReqType } from "../../src/wire/kinds";
import { ReqOtherBonusSchema, RspCldSignInConfSchema } from "../../src/wire/messages";
import { on } from "../answers/handler";
import { dayRewards, makeUpPrices, streakRewards } from "./content";

/** The month's calendar, in which players sign in day by day. */
export const signInAnswers = [
  on(ReqOtherBonusSchema, EBonusReqType.eCalendarSigninList, (player, _, { clock }) => {
    const today = new Date(clock.now());
    player.send(RspCldSignInConfSchema, {
      monthStr: `${today.getFullYear()}-${today.getMonth() + 1}`,
      dailySignMagic: dayRewards,
      retroSignInMagic: makeUpPrices,
      conSignInMagic: streakRewards,
    });
  }),
];
