import { kl } from "../../core/kl";
import { SystemMgr } from "../../core/phone/SystemMgr";
import { settings } from "../../core/settings";

/** The places where videos are offered; news of a video carry the tag of its place. */
const TAGS = [
  "win",
  "lose",
  "newUserLose",
  "noGold",
  "bankrupt",
  "hall",
  "sign",
  "bigWheel",
  "signupMatch",
  "dailyTask",
] as const;
export type AdTag = (typeof TAGS)[number];

export interface AdUnit {
  tag: AdTag;
  /** By which the ad network knows the place. */
  adId: string;
}

/** From a text such as "win=…|lose=…". */
function unitsIn(text: string) {
  const ids: Partial<Record<string, string>> = Object.fromEntries(
    text.split("|").map((entry) => entry.split("=")),
  );
  const units = TAGS.map((tag): [AdTag, AdUnit] => [tag, { tag, adId: ids[tag] ?? "" }]);
  return Object.fromEntries(units) as Record<AdTag, AdUnit>;
}

export const VideoAdConf = unitsIn(settings.videoUnits.wechat);
export const VideoAdConf_youlh = unitsIn(settings.videoUnits.android);
export const VideoAdConf_youlh_ios = unitsIn(settings.videoUnits.ios);

export function adUnit(tag: AdTag): AdUnit {
  if (kl.CONFIG.isYSDK) return VideoAdConf_youlh[tag];
  return (SystemMgr.isNativeIOS ? VideoAdConf_youlh_ios : VideoAdConf)[tag];
}
