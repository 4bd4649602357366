/*
 * Runs one player through a day's relief on a test server, setting his gold by hand before claims
 * to steer which are paid.
 */
import { expect } from "vitest";
import { EAdAwardType, EBonusReqType } from "../../src/wire/bonuses";
import { ReqOtherBonusSchema } from "../../src/wire/messages";
import { test } from "../testServer";
import { award, BY_VIDEO, TIMES_A_DAY } from "./content";
import { offerRelief } from "./relief";

test("help that was offered comes once, though its video ends when the player has gold again", async ({
  server,
  join,
}) => {
  const client = await join();
  const player = server.players.get(client.userId)!;
  const claim = async (afterAd = false) => {
    const kind = { reqType: EBonusReqType.eVideoAdAward, param1: EAdAwardType.eNotEnoughAdd };
    const { result, reason } = await client.resultOf(ReqOtherBonusSchema, { ...kind, afterAd });
    // A refusal gives its text, a success the new balance.
    return result ? reason : player.account.gold;
  };
  player.account.gold = 0;
  offerRelief(player);
  // Only the open offer lets the next claim through now; it pays 2 * 2000.
  player.account.gold = 50_000;
  expect(await claim(true)).toBe(50_000 + BY_VIDEO * award.count);
  expect(await claim()).toContain("还够玩牌");
  // Starts at 1 because the video claim already counted, so two more reach the day's three.
  for (let times = 1; times < TIMES_A_DAY; times++) {
    player.account.gold = 0;
    expect(await claim()).toBe(award.count);
  }
  player.account.gold = 0;
  expect([offerRelief(player), await claim()]).toEqual([false, "今天的金币已领完，请明天再来"]);
});
