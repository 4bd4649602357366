import { kl } from "../../core/kl";
import { EAdAwardType } from "../../wire/bonuses";
import { claimVideoAward } from "./claimBonus";

/** Claims what the hall gives for a video, and asks how often it still does so today. */
export async function claimDailyVideo(transmit = "") {
  await claimVideoAward(EAdAwardType.eHallAd, { transmit });
  kl.NET.OTHERMSG_PROXY.hallVideoAdListReq();
}
