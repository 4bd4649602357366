import { Outline } from "../core/Outline";

/** Video, interstitial and banner ads. */
export class AdMgr extends Outline {
  static init() {}
}
