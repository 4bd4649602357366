/*
 * Offers goods for one video after a deal, on terms that depend on whether the deal was won.
 * `updateUI` picks the terms and hands the offer to `present` of VideoOffer, which calls
 * `showGoods` back to fill the dialog. Neither set of terms has `declined`, so closing reports but
 * sends no event to the result.
 */
import { AdMgr } from "../common/videos/AdMgr";
import { VideoAdCardWay } from "../common/videos/VideoAdCard";
import { AwardItem } from "../core/widgets/AwardItem";
import { goodsIn } from "../net/items/bonus";
import { EAdAwardType } from "../wire/bonuses";
import type { RspOtherBonusList } from "../wire/messages";
import { VideoOffer, type VideoTerms } from "./VideoOffer";

const AFTER_WIN: VideoTerms = {
  unit: AdMgr.getWinAdConf,
  award: EAdAwardType.eWinSurpriseAd,
  reports: "winsurprise",
  byWay: VideoAdCardWay.videoWinSurprise,
};
const AFTER_LOSS: VideoTerms = {
  unit: AdMgr.getLoseAdConf,
  award: EAdAwardType.eLoseIncentiveFundAd,
  reports: "loseincentivefund",
  byWay: VideoAdCardWay.videoLoseIncentiveFund,
};

interface Surprise {
  bonusInfo: RspOtherBonusList;
  isWin: boolean;
}

/** Gold and more for a video: a surprise after a win, encouragement after a loss. */
export class VideoSurpriseIncentiveFund extends VideoOffer {
  protected override terms = AFTER_WIN;

  updateUI({ bonusInfo, isWin }: Surprise) {
    // Must come before `present`, which reads the terms for the card and the first report.
    this.terms = isWin ? AFTER_WIN : AFTER_LOSS;
    this.present(bonusInfo);
  }

  protected override showGoods(offer: RspOtherBonusList) {
    for (const goods of goodsIn(offer)) {
      this.at("body/goods").addChild(this.template("item")).get(AwardItem)!.show(goods);
    }
  }
}
