import { kl } from "../../core/kl";
import type { RspOtherBonusList } from "../../wire/messages";

/** How often the player can turn the wheel today, and whether he has to watch a video for the next time. */
export function turnsIn({ keepCount: used, prospect, param }: RspOtherBonusList) {
  const forVideos = Number(param) || 0;
  const hasVideos = kl.CONFIG.USE_VIDEO_AD;
  const total = hasVideos ? prospect : prospect - forVideos;
  return { used, total, left: total - used, needsVideo: hasVideos && used >= total - forVideos };
}
