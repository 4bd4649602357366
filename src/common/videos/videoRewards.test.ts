/*
 * Checks how a video's reward is described and calculated. Each call of offer starts a new session
 * and lists a single video advertiser, which the functions under test then find by the scene.
 */
import { expect, test } from "vitest";
import { newSession } from "../../../test/unit/session";
import { EADShowType } from "../../core/phone/SdkConstants";
import { EAllFid } from "../../wire/items";
import { type Advertiser, updateAdInfoData } from "./adverts";
import {
  getBalanceAwardZentNum,
  getVideoAwardMagicsDesc,
  getVideoAwardMultiple,
  getVideoAwardPropType,
} from "./videoRewards";

const SCENE = 130;
const coins = { fID: EAllFid.eZent, cnt: 200, name: "金币" };
const pieces = { fID: EAllFid.eWxRedPacketPatch, cnt: 3, name: "红包碎片" };
const chance = (prob: number, name: string) => ({ prob, mInfo: { name } });

/**
 * By default four of five rewards are used up, so one is left. A maxShow of 0 does no harm,
 * because videos go by awardTimes alone.
 */
function offer(gives: Partial<Advertiser>) {
  newSession();
  const advertiser = {
    advertiser: 1,
    advertiserID: 1,
    maxShow: 0,
    maxAwardTimes: 5,
    awardTimes: 4,
    ...gives,
  };
  const advertType = EADShowType.eVideo;
  updateAdInfoData([{ advertType, advertiserInfos: [advertiser], scenes: `7,${SCENE}`, param1: 0 }]);
}

test("a video's reward is told with what may come on top", () => {
  offer({
    adSceneParma1: 3,
    awardMagics: [coins, pieces],
    rdmInfo: [chance(20, "记牌器"), chance(5, "保温杯")],
    signAward: [{ rdmInfo: [] }, { rdmInfo: [chance(50, "免输卡")] }],
  });
  const odds = "有20%的概率获得记牌器,有5%的概率获得保温杯";
  // The type is 2 because coins come along with the pieces.
  expect([getVideoAwardMultiple(SCENE), getVideoAwardPropType(SCENE)]).toEqual([3, 2]);
  expect(getVideoAwardMagicsDesc(SCENE)).toEqual(["200金币+3红包碎片并记牌器或保温杯", odds]);
  // With isFirstOnly the second award and the chance goods leave the first text, while the odds
  // remain.
  expect(getVideoAwardMagicsDesc(SCENE, true)).toEqual(["200金币", odds]);
  // Day 2 reads the second entry of signAward in place of rdmInfo.
  expect(getVideoAwardMagicsDesc(SCENE, false, 2)[0]).toBe("200金币+3红包碎片并免输卡");
  // With five of five rewards used nobody is found, so the multiple falls back to 1 and both texts
  // are empty.
  offer({ awardTimes: 5, awardMagics: [coins] });
  expect([getVideoAwardMultiple(SCENE), getVideoAwardMagicsDesc(SCENE)]).toEqual([1, ["", ""]]);
});

// The sign of the amount is ignored: -60 falls under the limit 100 and gives 60 * 2 = 120. 700 is
// above all limits, so the entry under 0 applies: 700 * 0.5 = 350. If multiple is empty, beannum
// gives a fixed 30 up to 100, and nothing for 200, as it has no entry under 0.
test.each([
  ['{"multiple":{"0":0.5,"100":2,"500":1.5}}', -60, 120],
  ['{"multiple":{"0":0.5,"100":2,"500":1.5}}', 400, 600],
  ['{"multiple":{"0":0.5,"100":2,"500":1.5}}', 700, 350],
  ['{"multiple":{},"beannum":{"100":30}}', 50, 30],
  ['{"beannum":{"100":30}}', 200, 0],
  ["", 200, 0],
])("by %s a video makes up for %i with %i coins", (adSceneStrParma1, amount, coins) => {
  offer({ adSceneStrParma1 });
  expect(getBalanceAwardZentNum(SCENE, amount)).toBe(coins);
});
