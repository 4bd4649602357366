import { ETaskType } from "../../src/wire/activities";
import { EMagicFid } from "../../src/wire/items";
import { amountOf, diamonds, gold } from "../goods/catalogue";
import type { Prize } from "../goods/prizes";
import { ONCE_REGULAR } from "../login/content";

/** The lottery is two activities: what a player can do for a draw each day, and what he gets for his purchases. */
export const DAILY = 61;
export const PURCHASES = 62;

export interface Task {
  id: number;
  type: ETaskType;
  name: string;
  target: number;
  draws: number;
}

/** Ids are kept with what players have taken, and never used again. */
export const tasks: readonly Task[] = [
  { id: 1, type: ETaskType.eTaskType_Timer_Login, name: "今日登录", target: 1, draws: 1 },
  { id: 2, type: ETaskType.eTaskType_Play_Count, name: "打5局金币场", target: 5, draws: 2 },
  { id: 3, type: ETaskType.eTaskType_Win_Count, name: "赢3局金币场", target: 3, draws: 2 },
  { id: 4, type: ETaskType.eTaskType_Rank1_Count, name: "金币场头游2次", target: 2, draws: 1 },
];

/** Draws for all that a player has bought in a month. */
export const purchases = [
  { yuan: 30, draws: 1 },
  { yuan: 98, draws: 3 },
  { yuan: 198, draws: 6 },
  { yuan: 328, draws: 10 },
];

const points = (count: number, odds: number): Prize => ({
  text: `${count}积分`,
  goods: amountOf(EMagicFid.eFid_POINT, count),
  odds,
});

/** Around the button, from its upper left on. The odds are those that players read, and add up to 1. */
export const prizes: readonly Prize[] = [
  points(88, 0.4),
  { text: "5000金币", goods: gold(5000), odds: 0.25 },
  points(188, 0.12),
  { text: "记牌器x3", goods: amountOf(EMagicFid.eFid_Gd_JPQ_CNT, 3), odds: 0.15 },
  { text: "50元话费", goods: amountOf(5001, 1), odds: 0.0005, stocked: { id: 9001, stock: 20 } },
  points(888, 0.009),
  { text: "20钻石", goods: diamonds(20), odds: 0.07 },
  { text: "保温杯", goods: amountOf(5003, 1), odds: 0.0005, stocked: { id: 9002, stock: 30 } },
];

export const rule = `1. 每月1日至月末，完成每日任务或累计充值即可获得抽奖次数。
2. 每日任务次日零点刷新，请及时领取。
3. 抽奖次数当月有效，月末清零。
4. ${ONCE_REGULAR}即可抽取实物礼品，数量有限，抽完为止。抽中后请在背包中填写收货地址。`;
