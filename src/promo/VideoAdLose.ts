import { isBonusList } from "../cards/postGame";
import { AdMgr } from "../common/videos/AdMgr";
import { VideoAdCardWay } from "../common/videos/VideoAdCard";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { EAdAwardType } from "../wire/bonuses";
import type { RspOtherBonusList } from "../wire/messages";
import { GoldForVideo } from "./GoldForVideo";
import type { VideoTerms } from "./VideoOffer";

const { lose_gold_not_see_ad, lose_gold_have_see_thefirst_ad } = EventDefs.Guandan;

/** Brings back gold that a player needs to stay in his room. */
export class VideoAdLose extends GoldForVideo {
  protected override readonly terms: VideoTerms = {
    unit: AdMgr.getLoseAdConf,
    award: EAdAwardType.eNotEnoughAddWithAd,
    reports: "lose",
    byWay: VideoAdCardWay.videoAdLose,
    declined: lose_gold_not_see_ad,
  };

  /** Once the first of these offers is taken, the button for it on the result goes. */
  protected override forget(offer: RspOtherBonusList) {
    const waiting = kl.DATACENTER.GAME_DATA.getGamePopInfoQueue().filter(isBonusList);
    const first = waiting.find(({ reqType }) => reqType === offer.reqType);
    if (first?.param === offer.param) EventMgr.emit(lose_gold_have_see_thefirst_ad);
    super.forget(offer);
  }
}
