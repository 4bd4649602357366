/*
 * Answers the client's requests about the monthly lottery. One kind of request shows the
 * activity's tasks or purchases, takes the draws for a finished task or lists the winners; the
 * other shows the prizes or draws one. The counting and the giving happen in the draws module, and
 * what is left here is to shape the messages and to enter winners of points in the list.
 */
import { EActivityReqType, EActivityType } from "../../src/wire/activities";
import { EBonusReqType } from "../../src/wire/bonuses";
import { EMagicFid } from "../../src/wire/items";
import {
  ReqActivityInfoSchema,
  ReqOtherBonusSchema,
  RspActivityDetailSchema,
  RspLotteryUserListSchema,
  RspOtherBonusListSchema,
} from "../../src/wire/messages";
import { on } from "../answers/handler";
import { refused } from "../answers/outcome";
import { calendar } from "../days";
import { prizeItems } from "../goods/prizes";
import type { Player } from "../players/Player";
import { paidThisMonth } from "../players/payments";
import { DAILY, PURCHASES, purchases, rule, tasks } from "./content";
import { drawPrize, drawsLeft, prizesFor, progressOf, takeDraws } from "./draws";
import { enterWinner, latestWinners } from "./winners";

const { eDetail, eTaskAward, eWinners } = EActivityReqType;
const { eActivityLotteryList, eActivityToLottery } = EBonusReqType;
const { eActivityType_HGYX } = EActivityType;

/** The lottery that goes from the first day of each month to the last. */
export const lotteryAnswers = [
  on(ReqActivityInfoSchema, eDetail, eActivityType_HGYX, (player, { activityId }) => {
    const now = player.clock.now();
    // The end is a second before the next month begins. An activity that is neither of the two
    // gets an empty list of tasks.
    player.send(RspActivityDetailSchema, {
      activityInfo: { activityID: activityId, activityType: eActivityType_HGYX },
      beginTime: calendar.monthStart(now),
      endTime: calendar.monthStart(now, 1) - 1000,
      ruleDesc: rule,
      taskInfo: activityId === PURCHASES ? purchasesOf(player) : activityId === DAILY ? tasksOf(player) : [],
    });
  }),
  on(ReqActivityInfoSchema, eTaskAward, eActivityType_HGYX, (player, { taskId }) =>
    takeDraws(player, taskId),
  ),
  on(ReqActivityInfoSchema, eWinners, (player, _, { accounts, store }) => {
    player.send(RspLotteryUserListSchema, { lotteryUser: latestWinners(store, accounts) });
  }),

  on(ReqOtherBonusSchema, eActivityLotteryList, (player, _, services) => {
    // The prizes go out with the odds that hold for this player now, so the list can change as he
    // plays or as stock runs out.
    player.send(RspOtherBonusListSchema, {
      reqType: eActivityLotteryList,
      prospect: drawsLeft(player),
      item: prizeItems(prizesFor(player, services)),
    });
  }),
  on(ReqOtherBonusSchema, eActivityToLottery, (player, _, services) => {
    // By the time this returns, the draw is used up, the prize given and the client told.
    // Undefined means that he had no draw left and nothing was changed.
    const prize = drawPrize(player, services);
    if (!prize) return refused("抽奖次数不足");
    const { magicInfo, count } = prize.goods;
    // Only points make a winner for the list: 88 points are entered with the number 88, gold or a
    // real prize not at all.
    if (magicInfo.fid === EMagicFid.eFid_POINT)
      enterWinner(services.store, { userId: player.id, point: count });
  }),
];

const tasksOf = (player: Player) =>
  tasks.map((task) => ({
    ...progressOf(player, task),
    activityTaskID: task.id,
    taskType: task.type,
    name: task.name,
    subject: `抽奖次数+${task.draws}`,
  }));

/**
 * Steps are numbered by their place, from 1. Progress stops at the step's own sum: after 10,000
 * fen, which is 100 yuan, the steps read 30, 98, 100 and 100. Nothing is claimed here, since
 * drawsLeft counts the steps that are reached.
 */
const purchasesOf = (player: Player) =>
  purchases.map(({ yuan, draws }, index) => ({
    activityTaskID: index + 1,
    name: `${yuan}元`,
    subject: `+${draws}次`,
    progress: Math.min(yuan, paidThisMonth.of(player).fen / 100),
    targetValue: yuan,
  }));
