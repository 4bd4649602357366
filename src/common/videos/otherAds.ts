/*
 * Shows interstitials and banners by way of DUDAV. For both, advertiserFor picks who may still
 * show one, and countShown counts it towards the daily limit only if the network has accepted it.
 * The module remembers the listener for the latest interstitial's reply, which comes later as an
 * event, and the current banner with the timer that closes it.
 */
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { hear } from "../../core/listen";
import { DUDAV } from "../../core/phone/DUDAV";
import { EADShowType } from "../../core/phone/SdkConstants";
import { isFlag, parseJson, recordOf } from "../../core/utils/json";
import { clock, type Timer, visibleSize } from "../../engine";
import { type Advertiser, advertiserFor, countShown } from "./adverts";

const { Ad } = EventDefs;
const BANNER_SECONDS = 5;

declare module "../../core/EventDefs" {
  interface EventArgs {
    "Ad.interad_failed": [tag: string];
  }
}

const isReply = recordOf({ isSucc: isFlag });

/**
 * Stops listening for the latest interstitial's reply; before the first one there is nothing to
 * stop.
 */
let deaf = () => {};
let banner: { advertiser: Advertiser; timer: Timer } | undefined;

/** Fills the screen between two moments of the game. Says whether there is an ad. */
export function showInterstitialAd(scene: number, adId: string, tag = ""): boolean {
  const advertiser = advertiserFor(EADShowType.eInter, scene);
  if (!advertiser) return false;
  // Otherwise an earlier listener still waiting would take this ad's reply too, and report a
  // failure under its old tag.
  deaf();
  // Listening starts before the ad is asked for, so a reply that comes during the call isn't
  // missed.
  deaf = hear({
    [Ad.interad_callback]: (text) => {
      deaf();
      if (!parseJson(text, isReply, Ad.interad_callback)?.isSucc) EventMgr.emit(Ad.interad_failed, tag);
    },
  });
  const isShown = DUDAV.showInterstitialAd(advertiser.advertiser, adId);
  if (isShown) countShown(advertiser);
  return isShown;
}

interface BannerOptions {
  scene: number;
  adId: string;
  posY: number;
  /** Half the screen's unless given. */
  width?: number;
  /**
   * BANNER_SECONDS if left out or 0.
   */
  seconds?: number;
  byChance?: boolean;
}

/** Lies over the game for a while. There is one at a time. Says whether there is any. */
export function showBannerAd({ scene, adId, posY, width, seconds, byChance = true }: BannerOptions): boolean {
  const advertiser = advertiserFor(EADShowType.eBanner, scene, byChance);
  if (!advertiser) return false;
  const wide = width || visibleSize().width / 2;
  if (!DUDAV.showBannerAd(advertiser.advertiser, scene, adId, posY, wide)) return false;
  countShown(advertiser);
  // Has to come before the field is overwritten, since closeBannerAd closes whatever banner it
  // holds. A banner of the same network isn't closed; only its timer is replaced.
  if (banner?.advertiser.advertiser !== advertiser.advertiser) closeBannerAd();
  banner?.timer.cancel();
  banner = { advertiser, timer: clock.after(1000 * (seconds || BANNER_SECONDS), closeBannerAd) };
  return true;
}

export function closeBannerAd() {
  if (!banner) return;
  banner.timer.cancel();
  DUDAV.closeBannerAd(banner.advertiser.advertiser);
  banner = undefined;
}
