/*
 * Tests the lottery through a client's messages, reaching into the server only to set what would
 * take long to play or pay for. The tests follow draws from earning to expiry, a single draw with
 * its notices, and the odds of real prizes as the player and the stock change. The last one needs
 * no server: it checks the random draw itself against the published odds.
 */
import { expect } from "vitest";
import { EActivityReqType, EActivityType } from "../../src/wire/activities";
import { EBonusReqType } from "../../src/wire/bonuses";
import {
  ReqActivityInfoSchema,
  ReqOtherBonusSchema,
  RspActivityDetailSchema,
  RspLotteryUserListSchema,
  RspMagicIssueNotifySchema,
  RspOtherBonusListSchema,
  UseMagicNotifySchema,
} from "../../src/wire/messages";
import { DAY_MS } from "../days";
import { enterSale } from "../goods/stock";
import { dealsToday } from "../players/dealsToday";
import { enterPayment } from "../players/vip";
import { draw, seeded } from "../random";
import type { TestClient } from "../TestClient";
import { test } from "../testServer";
import { DAILY, PURCHASES, prizes } from "./content";

const { eDetail, eTaskAward, eWinners } = EActivityReqType;
const { eActivityLotteryList, eActivityToLottery } = EBonusReqType;
const activityType = EActivityType.eActivityType_HGYX;

const list = (client: TestClient) =>
  client.ask(ReqOtherBonusSchema, { reqType: eActivityLotteryList }, RspOtherBonusListSchema);
/** What he reads is nothing when he gets something. */
const claim = async (client: TestClient, taskId: number) =>
  (await client.resultOf(ReqActivityInfoSchema, { reqType: eTaskAward, activityType, taskId })).reason;
const detail = (client: TestClient, activityId: number) =>
  client.ask(ReqActivityInfoSchema, { reqType: eDetail, activityType, activityId }, RspActivityDetailSchema);

/**
 * The ids of the first two tasks in the content.
 */
const [LOGIN, PLAY] = [1, 2];

test("tasks and purchases bring draws, each once, and a new month takes them away", async ({
  server,
  join,
  comeBack,
}) => {
  let client = await join();
  const player = server.players.get(client.userId)!;
  // The claims run one after the other, so the second meets a task already taken, and the third
  // one for which no deals were played.
  expect([await claim(client, LOGIN), await claim(client, LOGIN), await claim(client, PLAY)]).toEqual([
    "",
    "奖励已经领取过了",
    "任务还没有完成",
  ]);
  dealsToday.of(player).played = 7;
  // Seven deals are shown as 5, the task's target. Index 1 is the second task, PLAY.
  expect((await detail(client, DAILY)).taskInfo[1]).toMatchObject({ progress: 5, status: 1 });
  expect(await claim(client, PLAY)).toBe("");
  // One draw for the login and two for the deals.
  expect((await list(client)).prospect).toBe(3);
  // The sum is in fen: 100 yuan reach the steps of 30 and 98, which bring 1 + 3 draws on top of
  // the 3 he has.
  enterPayment(player, 10_000);
  expect((await detail(client, PURCHASES)).taskInfo.map(({ progress }) => progress)).toEqual([
    30, 98, 100, 100,
  ]);
  expect((await list(client)).prospect).toBe(7);

  // No month is longer than 31 days, so this lands in a later month whatever day the test starts
  // from.
  server.clock.skip(31 * DAY_MS);
  client = await comeBack(client);
  expect((await list(client)).prospect).toBe(0);
  expect(await claim(client, LOGIN)).toBe("");
});

test("a draw brings one of the prizes on show, and who has none left gets nothing", async ({
  server,
  join,
}) => {
  const client = await join();
  // Brings the one draw that the test spends, so that the second attempt has to be refused.
  await claim(client, LOGIN);
  const { item } = await list(client);
  client.send(ReqOtherBonusSchema, { reqType: eActivityToLottery });
  const { info } = await client.next(UseMagicNotifySchema);
  const { magicIssueId } = await client.next(RspMagicIssueNotifySchema);
  // The notice names the prize by its place in the list, from 1, and what the player received must
  // match that entry.
  expect(item.find((prize) => prize.magicIssueId === magicIssueId)).toMatchObject({
    magicId: info?.magicInfo?.magicID,
    magicData: info?.count,
  });
  const { items } = server.accounts.get(client.userId)!;
  // A copy, because a later change to the account's items could show in the array itself.
  const before = structuredClone(items);
  expect((await client.resultOf(ReqOtherBonusSchema, { reqType: eActivityToLottery })).result).toBe(1);
  expect(items).toEqual(before);
  const { lotteryUser } = await client.ask(
    ReqActivityInfoSchema,
    { reqType: eWinners },
    RspLotteryUserListSchema,
  );
  // Only a prize of points, whose text ends in 积分, puts the player among the winners.
  expect(lotteryUser).toHaveLength(item[magicIssueId - 1]!.desc.endsWith("积分") ? 1 : 0);
});

test("real prizes are for who has really played, until there are none left, and he reads so", async ({
  server,
  join,
}) => {
  const client = await join();
  const real = prizes.filter(({ stocked }) => stocked);
  const oddsOfReal = async () => {
    const { item } = await list(client);
    // The odds of prizes he can't have go to the first prize, so the sum stays 1 in each state
    // that is tried.
    expect(item.reduce((sum, { rate }) => sum + rate, 0)).toBeCloseTo(1);
    return real.map(({ text }) => item.find(({ desc }) => desc === text)?.rate);
  };
  expect(await oddsOfReal()).toEqual([0, 0]);
  // One deal played is enough to open the real prizes to him.
  server.accounts.get(client.userId)!.played = 1;
  expect(await oddsOfReal()).toEqual(real.map(({ odds }) => odds));
  const [card] = real;
  // Sells the whole stock of the first real prize, 20 pieces, after which its odds fall to 0 while
  // the other keeps its own.
  for (let given = 0; given < card!.stocked!.stock!; given++) enterSale(card!.stocked!, server.store);
  expect(await oddsOfReal()).toEqual([0, real[1]!.odds]);
});

test("a hundred thousand draws bring what the odds say that players read", () => {
  const DRAWS = 100_000;
  // The fixed seed makes each run draw the same prizes, so the result doesn't vary by chance.
  const random = seeded(7);
  const drawn = Array.from({ length: DRAWS }, () => draw(prizes, random));
  for (const prize of prizes) {
    // Compares by identity, which works because draw hands back the list's own objects.
    const share = drawn.filter((each) => each === prize).length / DRAWS;
    // The standard deviation of a share over so many draws. For odds of 0.4 it is about 0.0015, so
    // the share may be off by some 0.006; for 0.0005 the room is only about 0.0003.
    const deviation = Math.sqrt((prize.odds * (1 - prize.odds)) / DRAWS);
    expect(Math.abs(share - prize.odds), prize.text).toBeLessThan(4 * deviation);
  }
  expect(prizes.reduce((sum, { odds }) => sum + odds, 0)).toBeCloseTo(1);
});
