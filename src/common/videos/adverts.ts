import { kl } from "../../core/kl";
import { EADShowType } from "../../core/phone/SdkConstants";
import { LocalStorageMgr } from "../../core/storage/LocalStorageMgr";
import { StorageKeys } from "../../core/storage/StorageKeys";
import { calendar } from "../../core/utils/dates";
import { type Check, isNumber, isObject, parseJson, recordOf } from "../../core/utils/json";

/** Who shows an ad, and how often a day. */
export interface Advertiser {
  /** An ad network, `ESdkADType`. */
  advertiser: number;
  advertiserID: number;
  maxShow: number;
  /** Of a video the server says how often it is rewarded, and how often it has been. */
  maxAwardTimes?: number;
  awardTimes?: number;
  /** By how much a video multiplies what it is watched for. */
  adSceneParma1?: number;
  /** As JSON, what a video is worth by the amount that it is about. */
  adSceneStrParma1?: string;
  awardMagics?: readonly { fID: number; cnt: number; name: string }[];
  rdmInfo?: readonly ChanceGoods[];
  /** For each day of the month. */
  signAward?: readonly { rdmInfo: readonly ChanceGoods[] }[];
}

/** What comes in so many of a hundred cases. */
export interface ChanceGoods {
  prob: number;
  mInfo: { name: string };
}

/** Ads of a kind for some moments of the game, as the server lists them. */
export interface AdEntry {
  advertType: EADShowType;
  /** The first who may still show one does. */
  advertiserInfos: readonly Advertiser[];
  /** Their numbers, with commas between. */
  scenes: string;
  /** In so many of a hundred cases, where chance decides. */
  param1: number;
}

let entries: readonly AdEntry[] = [];

export function updateAdInfoData(list: readonly AdEntry[]) {
  entries = list;
}

/** Who shows an ad of this kind at this moment; nobody when there is none, or chance is against it. */
export function advertiserFor(kind: EADShowType, scene: number, byChance = false): Advertiser | undefined {
  const entry = entries.find(
    ({ advertType, scenes }) => advertType === kind && scenes.split(",").map(Number).includes(scene),
  );
  if (!entry || (byChance && 100 * Math.random() > entry.param1)) return undefined;
  const { counts } = shownToday();
  return entry.advertiserInfos.find(({ advertiserID, maxShow, awardTimes = 0, maxAwardTimes = 0 }) =>
    kind === EADShowType.eVideo ? awardTimes < maxAwardTimes : (counts[advertiserID] ?? 0) < maxShow,
  );
}

export function countShown({ advertiserID }: Advertiser) {
  const { day, counts } = shownToday();
  const shown = { day, counts: { ...counts, [advertiserID]: (counts[advertiserID] ?? 0) + 1 } };
  LocalStorageMgr.setItem(storageKey(), shown);
}

export const areNumbers: Check<Record<string, number>> = (value): value is Record<string, number> =>
  isObject(value) && Object.values(value).every(isNumber);
const isShown = recordOf({ day: isNumber, counts: areNumbers });

/** By the advertisers' ids. Each player of a phone has his own. */
function shownToday() {
  const day = calendar.dayStart(kl.DATACENTER.COMMON_DATA.nowTime);
  const stored = parseJson(LocalStorageMgr.getItem(storageKey()), isShown, "ads");
  return stored?.day === day ? stored : { day, counts: {} };
}

const storageKey = () => `${StorageKeys.Global.ad_data}_${kl.DATACENTER.USER_DATA.userID}`;
