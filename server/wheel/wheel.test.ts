/*
 * Checks the odds by drawing directly with a seeded random source, and the daily limits by turning
 * the wheel through a test server. Both compare with the list that clients get, so what players
 * are shown has to agree with what they win.
 */
import { expect } from "vitest";
import { EAdAwardType, EBonusReqType } from "../../src/wire/bonuses";
import { ReqOtherBonusSchema, RspOtherBonusListSchema, UseMagicNotifySchema } from "../../src/wire/messages";
import { DAY_MS } from "../days";
import { draw, seeded } from "../random";
import { test } from "../testServer";
import { FREE_TURNS, prizes, VIDEO_TURNS } from "./content";

const { eWheelList, eTurnWheel, eVideoAdAward } = EBonusReqType;
const TURNS = FREE_TURNS + VIDEO_TURNS;

test("a hundred thousand turns bring what the odds say that players read", async ({ join }) => {
  const { item } = await (await join()).ask(
    ReqOtherBonusSchema,
    { reqType: eWheelList },
    RspOtherBonusListSchema,
  );
  const turns = 100_000;
  // A fixed seed gives the same draws on each run, so the test can't fail by chance now and then.
  const random = seeded(7);
  const drawn = Array.from({ length: turns }, () => prizes.indexOf(draw(prizes, random)));
  for (const [index, { rate }] of item.entries()) {
    const share = drawn.filter((prize) => prize === index).length / turns;
    // The standard deviation of a share: for odds of 0.4 it is about 0.00155, so the share may be
    // off by about 0.0062.
    const deviation = Math.sqrt((rate * (1 - rate)) / turns);
    expect(Math.abs(share - rate), prizes[index]!.text).toBeLessThan(4 * deviation);
  }
  expect(item.reduce((sum, { rate }) => sum + rate, 0)).toBeCloseTo(1);
});

test("the wheel turns so often a day, the last times for a video each, and brings a prize that it shows", async ({
  server,
  join,
  comeBack,
}) => {
  let client = await join();
  const list = () => client.ask(ReqOtherBonusSchema, { reqType: eWheelList }, RspOtherBonusListSchema);
  const { item } = await list();
  const turn = async (afterAd = false) => {
    // Drops earlier messages, lest an old notice be taken for this turn's prize.
    client.received.length = 0;
    const request = { reqType: eTurnWheel, afterAd };
    const { info } = await client.ask(ReqOtherBonusSchema, request, UseMagicNotifySchema);
    const isPrize = ({ magicId, magicData }: (typeof item)[number]) =>
      magicId === info?.magicInfo?.magicID && magicData === info?.count;
    expect(item.some(isPrize)).toBe(true);
  };
  const double = () =>
    client.resultOf(ReqOtherBonusSchema, { reqType: eVideoAdAward, param1: EAdAwardType.eBigWheel });

  for (let done = 0; done < FREE_TURNS; done++) await turn();
  // The last free turn has left one double to claim, and the first claim uses it up.
  expect([(await double()).result, (await double()).result]).toEqual([0, 1]);
  await expect(turn()).rejects.toThrow("视频");
  for (let done = 0; done < VIDEO_TURNS; done++) await turn(true);
  // A turn for a video leaves nothing to double.
  expect((await double()).result).toBe(1);
  await expect(turn(true)).rejects.toThrow("抽过奖");
  expect(await list()).toMatchObject({ keepCount: TURNS, prospect: TURNS });

  server.clock.skip(DAY_MS);
  // The helpers above read this variable when called, so they go on with the new client.
  client = await comeBack(client);
  expect((await list()).keepCount).toBe(0);
  await turn();
});
