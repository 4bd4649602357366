/*
 * Plays through a whole month of signing in with a client of a test server, then the doubling by
 * video. The clock is skipped from day to day, and each step compares the account's gold and
 * diamonds before and after a request. The steps build on each other: the days left out early are
 * the ones made up for later, so their order matters.
 */
import { expect } from "vitest";
import { EAdAwardType, EBonusReqType } from "../../src/wire/bonuses";
import { ReqOtherBonusSchema, RspCldSignInConfSchema } from "../../src/wire/messages";
import { daysIn } from "../../src/wire/signIn";
import { calendar } from "../days";
import { test } from "../testServer";
import { makeUpPrices } from "./content";

const {
  eCalendarSigninList,
  eCalendarSigninAward: SIGN,
  eCalendarSigninFill: MAKE_UP,
  eCalendarContinuousSigninAward: STREAK,
  eVideoAdAward,
} = EBonusReqType;

test("a month is signed, made up for and rewarded, each day and each run of days once", {
  timeout: 300_000,
}, async ({ server, join, comeBack }) => {
  let client = await join();
  const { account } = server.players.get(client.userId)!;
  const { clock } = server;
  // The current month may be half over, so the test plays in the next one, from its first day.
  const nextMonth = calendar.monthStart(clock.now(), 1);
  /** Of the next month, which begins untouched. */
  const goTo = async (day: number, time = "12:00") => {
    // Days count from the first of that month, so length + 1 lands on the first of the month
    // after.
    clock.skip(calendar.timeOn(nextMonth, time, day - 1) - clock.now());
    client = await comeBack(client);
  };
  const look = () =>
    client.ask(ReqOtherBonusSchema, { reqType: eCalendarSigninList }, RspCldSignInConfSchema);
  /** What a request has brought, or nothing if it was refused. */
  const gain = async (reqType: number, param1 = 0) => {
    const before = { gold: account.gold, diamonds: account.diamonds };
    const { result } = await client.resultOf(ReqOtherBonusSchema, { reqType, param1 });
    return result === 0 ? [account.gold - before.gold, account.diamonds - before.diamonds] : undefined;
  };

  await goTo(1);
  const length = daysIn((await look()).monthStr);
  expect(await gain(SIGN)).toEqual([1000, 0]);
  // Today is signed already, can't be made up for as it isn't over, and one day is no run of
  // three.
  expect([await gain(SIGN), await gain(MAKE_UP, 1), await gain(STREAK, 3)]).toEqual([
    undefined,
    undefined,
    undefined,
  ]);

  // A minute lies between this and the next sign-in, yet they count as two days, since the
  // calendar day decides and not the hours between.
  await goTo(2, "23:59");
  expect(await gain(SIGN)).toEqual([1000, 0]);
  await goTo(3, "00:00");
  expect([await gain(SIGN), await gain(STREAK, 3), await gain(STREAK, 3)]).toEqual([
    [1000, 0],
    [2000, 0],
    undefined,
  ]);

  // The fourth, the fifth and the sixth are missed.
  for (let day = 7; day <= length; day++) {
    await goTo(day);
    // Days 14 and 28 bring items, which gain shows as [0, 0], so the test asks just that nothing
    // was refused.
    expect(await gain(SIGN), `day ${day}`).toBeDefined();
  }
  // The gap splits the month: in one of 30 days the longest run is 24, from the 7th on.
  expect(await gain(STREAK, length)).toBeUndefined();
  // No day at all, one that is signed, today, one beyond the month, and no whole number.
  for (const day of [0, 7, length, length + 1, 4.5]) expect(await gain(MAKE_UP, day)).toBeUndefined();
  // The first day made up for is free, the second costs 10 diamonds, and the refused repeat
  // between them doesn't raise the price.
  expect([await gain(MAKE_UP, 5), await gain(MAKE_UP, 5), await gain(MAKE_UP, 4)]).toEqual([
    [1000, 0],
    undefined,
    [1000, -10],
  ]);
  // One short of the third price. The refusal must leave day 6 open, which the next try with 20
  // proves.
  account.diamonds = 19;
  expect(await gain(MAKE_UP, 6)).toBeUndefined();
  account.diamonds = 20;
  expect([await gain(MAKE_UP, 6), await gain(MAKE_UP, 6)]).toEqual([[1000, -20], undefined]);
  // The whole month goes by its length; the 0 of the reward table is no valid request.
  expect([await gain(STREAK, 0), await gain(STREAK, length), await gain(STREAK, length)]).toEqual([
    undefined,
    [0, 50],
    undefined,
  ]);
  // Days stay in the order in which they were made up for, and the whole month is noted by its
  // length.
  expect(await look()).toMatchObject({
    myRetroSignInDayNo: [5, 4, 6],
    myConSignInDayNo: [3, length],
  });
  // The three days missed have used up the whole price list, so a longer list needs more missed
  // days here.
  expect(makeUpPrices).toHaveLength(3);

  await goTo(length + 1, "00:00");
  expect(await look()).toMatchObject({
    myDailySignInDayNo: [],
    myRetroSignInDayNo: [],
    myConSignInDayNo: [],
  });
  // The run that ended the old month counts for nothing in the new one.
  expect([await gain(STREAK, 3), await gain(SIGN)]).toEqual([undefined, [1000, 0]]);
});

test("a video doubles the last day's reward once", async ({ server, join }) => {
  const client = await join();
  const { account } = server.players.get(client.userId)!;
  const double = { reqType: eVideoAdAward, param1: EAdAwardType.eSignIn };
  const results = [];
  // A double before there is a reward, the sign-in, its double, and a second double for the same
  // reward.
  for (const request of [double, { reqType: SIGN }, double, double]) {
    const { gold } = account;
    const { result } = await client.resultOf(ReqOtherBonusSchema, request);
    results.push([result, account.gold > gold]);
  }
  expect(results).toEqual([
    [1, false],
    [0, true],
    [0, true],
    [1, false],
  ]);
});
