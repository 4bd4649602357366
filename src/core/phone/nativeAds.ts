/*
 * Shows and closes advertisements by one of two roads. With a native host, an `AdverRequest` goes
 * over the bridge as JSON; elsewhere the SDK registered for the ad network is called. On the SDK
 * road the outcome of a video or interstitial is emitted on the event bus as the JSON text of an
 * `AdResult`. The boolean that comes back says whether the request was taken on, not whether the
 * ad was watched.
 */
import { guard, visibleSize } from "../../engine";
import { EventDefs } from "../EventDefs";
import { EventMgr } from "../EventMgr";
import { NativeBridgeMgr } from "./NativeBridgeMgr";
import { NativeSdks } from "./NativeDefs";
import { AdverRequest, EADShowType } from "./SdkConstants";
import { AdFactory, type AdSdk } from "./SdkFactory";
import { SystemMgr } from "./SystemMgr";

declare module "../EventDefs" {
  interface EventArgs {
    /** The JSON text of an `AdResult`, and who has asked for the video, which a native host doesn't tell. */
    "Ad.videoad_callback": [result: string, asker?: object];
    "Ad.interad_callback": [result: string, asker?: object];
  }
}

export interface AdResult {
  isSucc: boolean;
  adType: number;
  /** 0 for success; else what the network gave, or -1. */
  callbackType: number;
}

type ResultKey = "Ad.videoad_callback" | "Ad.interad_callback";

/** Native builds answer with "AdCallback". Where there is no host, a video counts as watched. */
export function showNativeAd(request: AdverRequest) {
  if (SystemMgr.isNative) {
    NativeBridgeMgr.instance.callNativeMethod(NativeSdks.showNativeAd, JSON.stringify(request));
  } else succeed(EventDefs.Ad.videoad_callback, request.sdkType);
  return SystemMgr.isNative;
}

/**
 * `asker` goes along on the SDK road alone, as the event's second argument, by which a listener
 * can tell whose video has ended.
 */
export function showVideoAd(sdkType: number, adCodeId = "", asker?: object) {
  if (SystemMgr.isNative) return showNativeAd(adverRequest(sdkType, EADShowType.eVideo, { adCodeId }));
  const key = EventDefs.Ad.videoad_callback;
  const onSuccess = () => succeed(key, sdkType, asker);
  const onFail = (code?: number) => fail(key, sdkType, code, asker);
  const show = (sdk: AdSdk) => sdk.showVideoAd(adCodeId, onSuccess, onFail);
  // Without an SDK, or when it throws, `withSdk` gives undefined and the caller gets false. No
  // result event is emitted for that here, so the caller has to look at the return value.
  return withSdk("showVideoAd", sdkType, show) ?? false;
}

export function showInterstitialAd(sdkType: number, adCodeId = "") {
  if (SystemMgr.isNative) return showNativeAd(adverRequest(sdkType, EADShowType.eInter, { adCodeId }));
  const key = EventDefs.Ad.interad_callback;
  const onSuccess = () => succeed(key, sdkType);
  const onFail = () => fail(key, sdkType);
  const show = (sdk: AdSdk) => sdk.showInterstitialAd(adCodeId, onSuccess, onFail);
  return withSdk("showInterstitialAd", sdkType, show) ?? false;
}

/** Harmony's host shows no banners. */
export function showBannerAd(
  sdkType: number,
  sceneId: number,
  adCodeId: string,
  posY: number,
  width: number,
) {
  // Harmony is native but fails this test, so its banners take the SDK road below.
  if (SystemMgr.useNativeEventBridge) {
    // The host knows two places, not a height. With a visible height of 720, a `posY` of 600 gives
    // 1 and 100 gives 0; exactly 360 gives 0 as well.
    const topType = posY > visibleSize().height / 2 ? 1 : 0;
    return showNativeAd(adverRequest(sdkType, EADShowType.eBanner, { topType, adCodeId }));
  }
  // The outcome of a banner is not reported, so both callbacks do nothing.
  const ignore = () => {};
  const show = (sdk: AdSdk) => sdk.showBannerAd(ignore, ignore, sceneId, adCodeId, posY, width);
  return withSdk("showBannerAd", sdkType, show) ?? false;
}

export function closeBannerAd(sdkType: number) {
  // For the host, closing is one more request, told apart by its show type.
  if (SystemMgr.isNative) showNativeAd(adverRequest(sdkType, EADShowType.eClose_Banner));
  else withSdk("closeBannerAd", sdkType, (sdk) => sdk.closeBannerAd());
}

export function reportNativeAdInfo(sdkType: number, info: unknown) {
  if (!SystemMgr.isNative) withSdk("reportNativeAdInfo", sdkType, (sdk) => sdk.reportNativeInfo?.(info));
}

function adverRequest(sdkType: number, showType: EADShowType, details: Partial<AdverRequest> = {}) {
  // Assigning to fields that exist already keeps their places, so `details` can't change the order
  // of the JSON.
  return Object.assign(new AdverRequest(sdkType, showType), details);
}

/** Nothing when no SDK answers for the network, or when it fails. */
function withSdk<T>(operation: string, sdkType: number, use: (sdk: AdSdk) => T) {
  const sdk = AdFactory.getInstance(sdkType);
  if (sdk) return guard(`KLCore : ${operation}`, () => use(sdk));
  console.info(`KLCore : ${operation}: no SDK for ad network ${sdkType}`);
  return undefined;
}

function succeed(key: ResultKey, adType: number, asker?: object) {
  report(key, { isSucc: true, adType, callbackType: 0 }, asker);
}

/**
 * The default also steps in when `showVideoAd` passes on an undefined code, so a failure without a
 * code is reported as -1.
 */
function fail(key: ResultKey, adType: number, callbackType = -1, asker?: object) {
  report(key, { isSucc: false, adType, callbackType }, asker);
}

function report(key: ResultKey, result: AdResult, asker?: object) {
  EventMgr.emit(key, JSON.stringify(result), asker);
}
