import { expect, vi } from "vitest";
import { EAdAwardType, EBonusListType, EBonusReqType } from "../../src/wire/kinds";
import { ReqOtherBonusSchema, RspOtherBonusListSchema, UseMagicNotifySchema } from "../../src/wire/messages";
import { test } from "../testServer";
import { zones } from "../zones/content";
import { TIMES_A_DAY } from "./content";
import { offerVideo } from "./offers";

const zone = zones.find(({ least }) => least === 50_000)!;

const claimOf = (award: number) => ({
  reqType: EBonusReqType.eVideoAdAward,
  param1: award,
  transmit: "word",
});
const goldBack = claimOf(EAdAwardType.eNotEnoughAddWithAd);

test("gold for a video is given once for each offer, and so often a day", async ({ server, join }) => {
  const client = await join();
  const player = server.players.get(client.userId)!;
  const claim = async (request = goldBack) =>
    (await client.resultOf(ReqOtherBonusSchema, request)).result === 0;
  const lose = () => {
    player.account.gold = 40_000;
    offerVideo(player, zone, -20_000);
  };

  expect(await claim()).toBe(false);
  lose();
  expect(await client.next(RspOtherBonusListSchema)).toMatchObject({
    reqType: EBonusListType.eNoGoldVideoAdGift,
    item: [{ magicData: 10_000 }],
  });
  expect(await claim(claimOf(EAdAwardType.eWinVideoAdGold))).toBe(false);
  expect([await claim(), await claim(), player.account.gold]).toEqual([true, false, 50_000]);
  expect(await client.next(UseMagicNotifySchema)).toMatchObject({
    info: { count: 10_000 },
    transmit: "word",
  });

  for (let taken = 1; taken < TIMES_A_DAY; taken++) {
    lose();
    expect(await claim()).toBe(true);
  }
  lose();
  expect([await claim(), player.account.gold]).toEqual([false, 40_000]);
});

test("what is offered suits the deal", async ({ server, join }) => {
  const player = server.players.get((await join()).userId)!;
  const offered = (gold: number, change: number) => {
    const send = vi.spyOn(player, "send").mockClear();
    player.account.gold = gold;
    offerVideo(player, zone, change);
    return send.mock.lastCall?.[1];
  };
  const { eWinVideoAdGold } = EBonusListType;
  expect(offered(90_000, 10_000)).toBeUndefined();
  player.account.played = 20;
  expect(offered(500, -60_000)).toBeUndefined();
  expect(offered(90_000, -5000)).toBeUndefined();
  expect(offered(90_000, zone.pointBase)).toBeUndefined();
  expect(offered(90_000, 10_000)).toMatchObject({ reqType: eWinVideoAdGold, item: [{ magicData: 3000 }] });
  expect(offered(90_000, 10_000)).toBeUndefined();
});
