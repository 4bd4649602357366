import { AdMgr } from "../common/videos/AdMgr";
import { VideoAdCardWay } from "../common/videos/VideoAdCard";
import { EventDefs } from "../core/EventDefs";
import { EAdAwardType } from "../wire/kinds";
import { VideoOffer, type VideoTerms } from "./VideoOffer";

/** Adds to what a player has won. */
export class VideoAdWin extends VideoOffer {
  protected override readonly terms: VideoTerms = {
    unit: AdMgr.getWinAdConf,
    award: EAdAwardType.eWinVideoAdGold,
    reports: "win",
    byWay: VideoAdCardWay.videoAdWin,
    declined: EventDefs.Guandan.win_gold_not_see_ad,
  };
}
