/*
 * Ties the calendar's requests to the month's record. The list request reads that record and sends
 * it with the three reward tables; signing in, making up and taking a streak go to functions that
 * change it and return an outcome. A watched video pays the double that an earlier reward has
 * offered. The day or the length of a run arrives as param1, and makeUp and takeStreak check it
 * themselves.
 */
import { EAdAwardType, EBonusReqType } from "../../src/wire/bonuses";
import { ReqOtherBonusSchema, RspCldSignInConfSchema } from "../../src/wire/messages";
import { on } from "../answers/handler";
import { giveDouble } from "../goods/doubled";
import { dayRewards, makeUpPrices, streakRewards } from "./content";
import { makeUp, month, signToday, takeStreak } from "./month";

const {
  eCalendarSigninList,
  eCalendarSigninAward,
  eCalendarContinuousSigninAward,
  eCalendarSigninFill,
  eVideoAdAward,
} = EBonusReqType;

/** The month's calendar, in which players sign in day by day. */
export const signInAnswers = [
  on(ReqOtherBonusSchema, eCalendarSigninList, (player) => {
    // The record is that of the current month, so the lists are empty again when a new one begins.
    const { period, signed, madeUp, streaks } = month.of(player);
    player.send(RspCldSignInConfSchema, {
      monthStr: period,
      dailySignMagic: dayRewards,
      retroSignInMagic: makeUpPrices,
      conSignInMagic: streakRewards,
      myDailySignInDayNo: signed,
      myRetroSignInDayNo: madeUp,
      myConSignInDayNo: streaks,
    });
  }),
  on(ReqOtherBonusSchema, eCalendarSigninAward, (player) => signToday(player)),
  on(ReqOtherBonusSchema, eCalendarSigninFill, (player, { param1 }) => makeUp(player, param1)),
  on(ReqOtherBonusSchema, eCalendarContinuousSigninAward, (player, { param1 }) => takeStreak(player, param1)),
  on(ReqOtherBonusSchema, eVideoAdAward, EAdAwardType.eSignIn, (player) =>
    giveDouble(player, EAdAwardType.eSignIn),
  ),
];
