import { Outline } from "../../core/Outline";

declare module "../../core/EventDefs" {
  interface EventArgs {
    "Ad.videoad_sharepage_load_succ": [tag: string];
    "Ad.videoad_load_succ": [tag: string];
    "Ad.videoad_finished": [tag: string];
    "Ad.videoad_canceled": [tag: string];
  }
}

/** A place for videos: its tag is what the news about them carry. */
interface AdConf {
  tag: string;
  adId: string;
}

const place = (tag: string) => (): AdConf => ({ tag, adId: "" });

/** Video, interstitial and banner ads. So far it only knows where videos are offered. */
export class AdMgr extends Outline {
  static readonly getHallAdConf = place("hall");
  static readonly getSignAdConf = place("sign");
  static readonly getBigWheelAdConf = place("bigWheel");
  static readonly getBankruptAdConf = place("bankrupt");

  static init() {}

  static showVideoAd(_adId: string, _tag: string) {}
}
