import { EADShowType } from "../../core/phone/SdkConstants";
import { isObject, optional, parseJson, recordOf } from "../../core/utils/json";
import { EAllFid } from "../../wire/items";
import { type Advertiser, advertiserFor, areNumbers, type ChanceGoods } from "./adverts";

const { eZent, eWxRedPacketPatch } = EAllFid;

/** What the advertiser gives whose video a moment of the game would show. */
const rewarder = (scene: number): Partial<Advertiser> => advertiserFor(EADShowType.eVideo, scene) ?? {};

export const getVideoAwardMultiple = (scene: number) => rewarder(scene).adSceneParma1 ?? 1;

export const getExAwardBaseAddMaxCount = (scene: number): object =>
  parseJson(rewarder(scene).adSceneStrParma1, isObject, "getExAwardBaseAddMaxCount") ?? {};

/** What is given for certain, with what may come on top, and how likely that is. On some days of the month there is more. */
export function getVideoAwardMagicsDesc(
  scene: number,
  isFirstOnly = false,
  day = -1,
): [goods: string, odds: string] {
  const { awardMagics = [], rdmInfo = [], signAward = [] } = rewarder(scene);
  const chances = (day > 0 ? signAward[day - 1]?.rdmInfo : rdmInfo) ?? [];
  const sure = awardMagics.slice(0, isFirstOnly ? 1 : undefined).map(({ cnt, name }) => cnt + name);
  const extra = isFirstOnly ? "" : chances.map(nameOf).join("或");
  const odds = chances.map((chance) => `有${chance.prob}%的概率获得${nameOf(chance)}`);
  return [[sure.join("+"), extra].filter(Boolean).join("并"), odds.join(",")];
}

const nameOf = ({ mInfo }: ChanceGoods) => mInfo.name;

/** 1 for pieces of a red packet, 2 when coins come with them. */
export function getVideoAwardPropType(scene: number): 0 | 1 | 2 {
  const fids = rewarder(scene).awardMagics?.map(({ fID }) => fID) ?? [];
  if (!fids.includes(eWxRedPacketPatch)) return 0;
  return fids.includes(eZent) ? 2 : 1;
}

/** By the amounts up to which they hold; what stands under 0 is for all larger ones. */
const isScale = recordOf({ multiple: optional(areNumbers), beannum: optional(areNumbers) });

/** How many coins a video makes up for: so many times the amount, or a fixed number. */
export function getBalanceAwardZentNum(scene: number, amount: number): number {
  const { multiple = {}, beannum = {} } =
    parseJson(rewarder(scene).adSceneStrParma1, isScale, "getBalanceAwardZentNum") ?? {};
  const size = Math.abs(amount);
  const isFactor = Object.keys(multiple).length > 0;
  const steps = isFactor ? multiple : beannum;
  const coinsAt = (limit = 0) => Math.round((steps[limit] ?? 0) * (isFactor ? size : 1));
  const limits = Object.keys(steps).map(Number);
  const limit = limits.toSorted((a, b) => a - b).find((limit) => limit >= size);
  return (limit !== undefined && coinsAt(limit)) || Math.max(0, coinsAt());
}
