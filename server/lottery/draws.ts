import { EActivityType } from "../../src/wire/activities";
import { EBonusReqType } from "../../src/wire/bonuses";
import { EMagicIssueType } from "../../src/wire/items";
import { RspMagicIssueNotifySchema } from "../../src/wire/messages";
import { done, type Outcome, refused } from "../answers/outcome";
import { monthOf } from "../days";
import { free } from "../goods/catalogue";
import { exchange } from "../goods/exchange";
import type { Prize } from "../goods/prizes";
import { enterSale, isSoldOut } from "../goods/stock";
import { dailyPart } from "../players/dailyPart";
import type { Player } from "../players/Player";
import { paidThisMonth } from "../players/payments";
import { dealsFor, taskProgress, whyNothing } from "../players/taskProgress";
import { draw } from "../random";
import type { Services } from "../Services";
import { prizes, purchases, type Task, tasks } from "./content";

/** What a player has earned by his tasks this month, and how often he has drawn. */
const draws = dailyPart("lottery", () => ({ earned: 0, used: 0 }), monthOf);
const taken = dailyPart("lotteryTasks", () => ({ tasks: [] as number[] }));

/** Where it is not about deals, it is enough to be there. */
export const progressOf = (player: Player, { id, type, target }: Task) =>
  taskProgress(dealsFor(player, type) ?? target, target, taken.of(player).tasks.includes(id));

export function takeDraws(player: Player, taskId: number): Outcome {
  const task = tasks.find(({ id }) => id === taskId);
  if (!task) return refused("没有这个任务");
  const reason = whyNothing(progressOf(player, task));
  if (reason) return reason;
  taken.of(player).tasks.push(taskId);
  draws.of(player).earned += task.draws;
  player.save();
  return done();
}

/** Purchases count by themselves. */
export function drawsLeft(player: Player): number {
  const { earned, used } = draws.of(player);
  const { fen } = paidThisMonth.of(player);
  const bought = purchases.filter(({ yuan }) => fen >= 100 * yuan);
  return earned + bought.reduce((sum, step) => sum + step.draws, 0) - used;
}

/** Those on show, with the odds that hold for the player now: of what he can't have the first one takes the place. */
export function prizesFor(player: Player, { realGoods, store }: Pick<Services, "realGoods" | "store">) {
  const isShut = ({ stocked }: Prize) =>
    !!stocked && (isSoldOut(stocked, store) || !!realGoods.whyNot(player));
  const shut = prizes.filter(isShut).reduce((sum, { odds }) => sum + odds, 0);
  return prizes.map((prize, place) => {
    const odds = isShut(prize) ? 0 : prize.odds + (place ? 0 : shut);
    return { ...prize, odds };
  });
}

/** Draws a prize, gives it, and tells which of those on show it is. */
export function drawPrize(player: Player, services: Services): Prize | undefined {
  if (drawsLeft(player) <= 0) return undefined;
  draws.of(player).used += 1;
  const onShow = prizesFor(player, services);
  const prize = draw(onShow, services.random);
  if (prize.stocked) {
    enterSale(prize.stocked, services.store);
    services.realGoods.enter(player);
  }
  const issueType = EMagicIssueType.eTaskLotteryMIT;
  exchange(player, free, [prize.goods], { issueType, eventId: EActivityType.eActivityType_HGYX });
  player.send(RspMagicIssueNotifySchema, {
    reqType: EBonusReqType.eActivityToLottery,
    magicIssueId: 1 + onShow.indexOf(prize),
    issueType,
  });
  return prize;
}
