import { AdMgr } from "../common/videos/AdMgr";
import { VideoAdCardWay } from "../common/videos/VideoAdCard";
import { EventDefs } from "../core/EventDefs";
import { EAdAwardType } from "../wire/kinds";
import { VideoOffer, type VideoTerms } from "./VideoOffer";

/** Brings back gold that a player needs to stay in his room. */
export class VideoAdLose extends VideoOffer {
  protected override readonly terms: VideoTerms = {
    unit: AdMgr.getLoseAdConf,
    award: EAdAwardType.eNotEnoughAddWithAd,
    reports: "lose",
    byWay: VideoAdCardWay.videoAdLose,
    declined: EventDefs.Guandan.lose_gold_not_see_ad,
  };
}
