/*
 * Checks what videos bring, both after a deal and in the hall, and how often. Some claims go over
 * the wire; elsewhere offerVideo and takeOffer are called directly, so that gold, deals played and
 * the clock can be set for each case. The standing offer, its time and the number of winners'
 * offers stay with the account between calls, so the order of steps within a test matters.
 */
import { expect, vi } from "vitest";
import { EAdAwardType, EBonusListType, EBonusReqType } from "../../src/wire/bonuses";
import { ReqOtherBonusSchema, RspOtherBonusListSchema, UseMagicNotifySchema } from "../../src/wire/messages";
import { DAY_MS } from "../days";
import { test } from "../testServer";
import { zones } from "../zones/content";
import { DAILY_VIDEOS, PAUSE_MS, TIMES_A_DAY } from "./content";
import { offerVideo, takeOffer } from "./offers";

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
  // He is left 10,000 short of the room's 50,000, and half of the 20,000 lost is 10,000 too, so
  // that is the offer.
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
  // Claiming another award than the standing one is refused and leaves the offer in place for the
  // next claim.
  expect(await claim(claimOf(EAdAwardType.eWinVideoAdGold))).toBe(false);
  expect([await claim(), await claim(), player.account.gold]).toEqual([true, false, 50_000]);
  expect(await client.next(UseMagicNotifySchema)).toMatchObject({
    info: { count: 10_000 },
    transmit: "word",
  });

  // Starts at 1 because one offer has been taken above. No time has to pass between these, since
  // the pause doesn't hold back gold for who falls below the room's least.
  for (let taken = 1; taken < TIMES_A_DAY; taken++) {
    lose();
    expect(await claim()).toBe(true);
  }
  // The day's five are spent, so offerVideo leaves no offer standing and the gold stays as it was
  // set.
  lose();
  expect([await claim(), player.account.gold]).toEqual([false, 40_000]);
});

test("what is offered suits the deal", async ({ server, join }) => {
  const player = server.players.get((await join()).userId)!;
  const later = () => server.clock.skip(2 * PAUSE_MS);
  const offered = (gold: number, change: number) => {
    // Spying again yields the same spy, so earlier calls are cleared; otherwise an offer from
    // before would pass for this one.
    const send = vi.spyOn(player, "send").mockClear();
    player.account.gold = gold;
    offerVideo(player, zone, change);
    return send.mock.lastCall?.[1];
  };
  const { eWinVideoAdGold, eWinDirectGold, eWinSurpriseAd, eLoseIncentiveFundAd } = EBonusListType;
  // A win that is great enough, as the table below shows, but still among his first games.
  expect(offered(90_000, 10_000)).toBeUndefined();
  player.account.played = 20;
  // Nothing for who has too little gold for any room, nor for a loss or a win that is too small.
  expect(offered(500, -60_000)).toBeUndefined();
  expect(offered(90_000, -500)).toBeUndefined();
  expect(offered(90_000, zone.pointBase)).toBeUndefined();
  // Winners' offers take turns by the count of wins. The loss in between doesn't raise it, so the
  // surprise still follows the direct gift.
  for (const [change, reqType, item] of [
    [10_000, eWinVideoAdGold, [{ magicData: 3000 }]],
    [10_000, eWinDirectGold, [{ magicData: 1000 }]],
    [-10_000, eLoseIncentiveFundAd, [{ magicData: 3000 }, { magicData: 1 }]],
    [10_000, eWinSurpriseAd, [{ magicData: 1000 }, { magicData: 1 }, { magicData: 1 }]],
  ] as const) {
    expect(offered(90_000, change)).toMatchObject({ reqType, item });
    // The same deal right afterwards falls within the pause.
    expect(offered(90_000, change)).toBeUndefined();
    later();
  }
});

test("a direct gift is worth more after a video", async ({ server, join }) => {
  const player = server.players.get((await join()).userId)!;
  player.account.played = 20;
  // Uses up the first of the three winners' offers, so that the loop begins with the direct gift.
  offerVideo(player, zone, 10_000);
  for (const [afterAd, gained] of [
    [false, 1000],
    [true, 3000],
  ] as const) {
    server.clock.skip(2 * PAUSE_MS);
    player.account.gold = 90_000;
    offerVideo(player, zone, 10_000);
    takeOffer(player, EAdAwardType.eWinDirectGold, { afterAd, transmit: "" });
    expect(player.account.gold).toBe(90_000 + gained);
    // Passes over the surprise and the plain gold, so that the next round meets the direct gift
    // again.
    for (let other = 0; other < 2; other++) {
      server.clock.skip(2 * PAUSE_MS);
      offerVideo(player, zone, 10_000);
    }
  }
});

test("the hall gives something for a video, so often a day, and anew tomorrow", async ({
  server,
  join,
  comeBack,
}) => {
  let client = await join();
  const { account } = server.players.get(client.userId)!;
  const { gold } = account;
  const list = () =>
    client.ask(ReqOtherBonusSchema, { reqType: EBonusReqType.eHallVideoAdList }, RspOtherBonusListSchema);
  const claim = async () =>
    (await client.resultOf(ReqOtherBonusSchema, claimOf(EAdAwardType.eHallAd))).result === 0;
  expect(await list()).toMatchObject({ keepCount: DAILY_VIDEOS, prospect: DAILY_VIDEOS });
  for (let taken = 0; taken < DAILY_VIDEOS; taken++) expect(await claim()).toBe(true);
  // The values are taken in order: the fourth claim fails, and only then are gold and remaining
  // videos read.
  expect([await claim(), account.gold - gold, (await list()).keepCount]).toEqual([
    false,
    DAILY_VIDEOS * 2000,
    0,
  ]);
  server.clock.skip(DAY_MS);
  client = await comeBack(client);
  expect([(await list()).keepCount, await claim()]).toEqual([DAILY_VIDEOS, true]);
});
