/*
 * Starts videos for the screens and translates replies of native hosts into the common callback
 * event. `showVideoAd` holds the latest `Video` and decides whether a new request may take its
 * place; a replaced video keeps its own `tell`, so its asker can still hear of it. Host replies
 * arrive only after `init` has subscribed, and pass through `onSdkAdverCallback`, which emits them
 * as JSON.
 */
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { NativeSdkCallback } from "../../core/phone/NativeDefs";
import type { AdResult } from "../../core/phone/nativeAds";
import { EADShowType, EAdShowResult } from "../../core/phone/SdkConstants";
import { SystemMgr } from "../../core/phone/SystemMgr";
import { isNumber, parseJson, recordOf } from "../../core/utils/json";
import { type AdTag, adUnit } from "./adUnits";
import { Video, type VideoNews } from "./Video";

const { Ad } = EventDefs;

/**
 * Typed as plain numbers, so that `includes` accepts whatever code a host sends.
 */
const WATCHED: readonly number[] = [EAdShowResult.eSuccess, EAdShowResult.eVideoComplete];

const isHostReply = recordOf({ ret: isNumber, showType: isNumber, sdkType: isNumber });

/**
 * Returns a function, so the unit is looked up at each call and not when the class is loaded.
 */
const unitOf = (tag: AdTag) => () => adUnit(tag);

/** The one road to videos. Screens take it by `watchVideo`. */
export class AdMgr {
  static readonly getWinAdConf = unitOf("win");
  static readonly getLoseAdConf = unitOf("lose");
  static readonly getNewUserLoseAdConf = unitOf("newUserLose");
  static readonly getNoGoldAdConf = unitOf("noGold");
  static readonly getBankruptAdConf = unitOf("bankrupt");
  static readonly getHallAdConf = unitOf("hall");
  static readonly getSignAdConf = unitOf("sign");
  static readonly getBigWheelAdConf = unitOf("bigWheel");
  static readonly getSignupMatchAdConf = unitOf("signupMatch");
  static readonly getDailyTaskAdConf = unitOf("dailyTask");

  /**
   * It is not reset when a video ends; `isNew` alone decides whether the next request is let in.
   */
  private static video: Video | undefined;

  /** Native hosts tell of their videos in words of their own. */
  static init() {
    if (SystemMgr.isNative) EventMgr.on(NativeSdkCallback.AdCallback, AdMgr.onSdkAdverCallback);
  }

  /** Tells who asks what becomes of his own video, however late. While another has only just been asked for, he gets none. */
  static showVideoAd(adId = "", tag = "", tell: (news: VideoNews) => void = () => {}) {
    const { video } = AdMgr;
    // Only the asker hears of the refusal, and the running video is left untouched.
    if (video?.isNew) return tell(Ad.videoad_canceled);
    video?.leave();
    AdMgr.video = new Video(adId, tag, tell);
    AdMgr.video.show();
  }

  static onSdkAdverCallback(text: string) {
    const reply = parseJson(text, isHostReply, NativeSdkCallback.AdCallback);
    // This also ends the call for text that did not parse or lacks one of the three numbers, as
    // `reply` is then undefined.
    if (reply?.showType !== EADShowType.eVideo) return;
    const { ret, sdkType } = reply;
    // A `ret` of 7 gives `isSucc` true. A `ret` of 5 gives false although the video has only
    // started, so `callbackType` is needed to tell progress from failure.
    const result: AdResult = { isSucc: WATCHED.includes(ret), adType: sdkType, callbackType: ret };
    EventMgr.emit(Ad.videoad_callback, JSON.stringify(result));
  }
}
