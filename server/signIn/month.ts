/*
 * Keeps a player's sign-in record for the current month and pays its rewards. Signing in and
 * making up add a day and share one reward step, which also offers the doubling; takeStreak reads
 * those days and notes the run it pays for. A repeated request is refused before anything is
 * pushed, so each list holds a day or run once.
 */
import { EAdAwardType } from "../../src/wire/bonuses";
import { EMagicEventSubType } from "../../src/wire/items";
import { daysIn, longestRun, rewardOf } from "../../src/wire/signIn";
import { done, type Outcome, refused } from "../answers/outcome";
import { calendar, monthOf } from "../days";
import { type Amount, free } from "../goods/catalogue";
import { offerDouble } from "../goods/doubled";
import { exchange } from "../goods/exchange";
import { dailyPart } from "../players/dailyPart";
import type { Player } from "../players/Player";
import { dayRewards, makeUpPrices, streakRewards } from "./content";

/** On which days of the month the player signed in or made up for them, and which rewards for days in a row he has. */
export const month = dailyPart(
  "signIn",
  () => ({ signed: [] as number[], madeUp: [] as number[], streaks: [] as number[] }),
  monthOf,
);

const todayOf = ({ clock }: Player) => calendar.dayOfMonth(clock.now());

export function signToday(player: Player): Outcome {
  const { signed } = month.of(player);
  const today = todayOf(player);
  if (signed.includes(today)) return refused("今天已经签到过了");
  signed.push(today);
  return reward(player, today, free) ?? done();
}

/** Makes up for a day that is over. */
export function makeUp(player: Player, day: number): Outcome {
  const { signed, madeUp } = month.of(player);
  const isMissed = Number.isInteger(day) && day > 0 && day < todayOf(player);
  if (!isMissed || signed.includes(day) || madeUp.includes(day)) return refused("这一天不能补签");
  // The count of days made up so far picks the price: the first is free, the second costs 10
  // diamonds, the third 20, and a fourth finds no entry.
  const price = makeUpPrices[madeUp.length];
  if (!price) return refused("本月补签次数已用完");
  const [cost = free] = price.magicCountInfo;
  // Has to come before the push: a player who lacks the diamonds keeps the day open at the same
  // price.
  const lack = reward(player, day, cost);
  if (lack) return lack;
  madeUp.push(day);
  return done();
}

/** A reward for the whole month goes by the month's length. */
export function takeStreak(player: Player, days: number): Outcome {
  const { period, signed, madeUp, streaks } = month.of(player);
  // In a month of 30 days the entry with 0 answers to 30, and a request for 0 finds nothing.
  const streak = streakRewards.find(({ dayNo }) => (dayNo || daysIn(period)) === days);
  if (!streak || longestRun([...signed, ...madeUp]) < days) return refused("连续签到天数不足");
  if (streaks.includes(days)) return refused("奖励已经领取过了");
  streaks.push(days);
  const eventSubType = EMagicEventSubType.eContinuousSignin;
  return exchange(player, free, streak.magicCountInfo, { eventSubType }) ?? done();
}

/**
 * Returns what stood in the way of the exchange, or undefined once the goods are given; only then
 * is there something to double.
 */
function reward(player: Player, day: number, price: Amount): Outcome | undefined {
  const goods = rewardOf(day, dayRewards);
  const lack = exchange(player, price, goods, { eventSubType: EMagicEventSubType.eCalendarSignin });
  if (!lack) offerDouble(player, EAdAwardType.eSignIn, goods);
  return lack;
}
