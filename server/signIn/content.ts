import { EMagicFid } from "../../src/wire/items";
import { type Amount, amountOf, diamonds, gold } from "../goods/catalogue";

const rewards = (rows: [day: number, ...reward: Amount[]][]) =>
  rows.map(([dayNo, ...magicCountInfo]) => ({ dayNo, magicCountInfo }));

const { eFid_Gd_JPQ_CNT, eFid_Gd_Ticket } = EMagicFid;

/** A day without a reward of its own has that of day 0. */
export const dayRewards = rewards([
  [0, gold(1000)],
  [7, gold(3000)],
  [14, amountOf(eFid_Gd_JPQ_CNT, 3)],
  [21, gold(5000)],
  [28, amountOf(eFid_Gd_Ticket, 1)],
]);

/** For so many days in a row; 0 stands for the whole month. */
export const streakRewards = rewards([
  [3, gold(2000)],
  [7, gold(5000)],
  [15, gold(10_000)],
  [0, diamonds(50)],
]);

/** What each further missed day costs that a player makes up for in a month; without a price he watches a video. */
export const makeUpPrices = rewards([[1], [2, diamonds(10)], [3, diamonds(20)]]);
