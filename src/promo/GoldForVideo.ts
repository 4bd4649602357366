import { Digits } from "../engine";
import type { RspOtherBonusList } from "../wire/messages";
import { VideoOffer } from "./VideoOffer";

const TIP_HEIGHT = 46;

/** An offer of nothing but gold. */
export abstract class GoldForVideo extends VideoOffer {
  updateUI(offer: RspOtherBonusList) {
    this.present(offer);
  }

  protected override showGoods({ item: [gold] }: RspOtherBonusList) {
    this.part("body/goods/gold", Digits).text = String(gold?.magicData ?? 0);
  }

  /** In place of the words about the video stands how long the card lasts. */
  protected override dropVideo() {
    super.dropVideo();
    this.dropWords();
  }

  protected dropWords() {
    const words = this.at("body/goods/txt");
    if (!words.active) return;
    words.active = false;
    for (const name of ["rays", "icon", "gold"]) this.at(`body/goods/${name}`).y += TIP_HEIGHT;
  }
}
