import { clock, guard, logError } from "../../../engine";
import { EAdShowResult } from "../SdkConstants";
import { type FullScreenAd, type RewardedVideoAd, wx } from "./WechatApi";

const { eFail, eClose, eLoadSuccess, eSharePageLoadSuccess } = EAdShowResult;

/** A new ad needs this long to load. */
const LOADING_MS = 1500;

/** The platform keeps one ad for each place, by the id of the place. */
const videoAdData = new Map<string, RewardedVideoAd>();
const interAdData = new Map<string, FullScreenAd>();

/** Every video ends with one of the two; before that `onFail` tells once that it is there. */
export function showVideoAd(adUnitId: string, onSuccess: () => void, onFail: (code: number) => void) {
  if (!adUnitId) return refuse("showVideoAd", () => onFail(eFail));
  const { isNew, videoAd } = createRewardedVideoAd(adUnitId);
  let stage: "loading" | "loaded" | "over" = "loading";
  const tellLoaded = (code: number) => {
    if (stage !== "loading") return;
    stage = "loaded";
    onFail(code);
  };
  const end = (tell: () => void) => {
    if (stage === "over") return;
    stage = "over";
    stopListening(videoAd);
    tell();
  };
  const fail = (error: unknown) => {
    logError("KLCore : showVideoAd", error);
    end(() => onFail(eFail));
  };

  videoAd.onError(fail);
  videoAd.onClose((result) => end(result && !result.isEnded ? () => onFail(eClose) : onSuccess));
  videoAd.onLoad((ad) => tellLoaded(ad?.useFallbackSharePage ? eSharePageLoadSuccess : eLoadSuccess));
  clock.after(isNew ? LOADING_MS : 0, () => {
    // The platform says nothing of the loading of one that it has kept.
    if (stage !== "over") show(videoAd).then(() => tellLoaded(eLoadSuccess), fail);
  });
  return true;
}

export function createRewardedVideoAd(adUnitId: string) {
  const kept = videoAdData.get(adUnitId);
  const videoAd = kept ?? wx().createRewardedVideoAd({ adUnitId });
  videoAdData.set(adUnitId, videoAd);
  stopListening(videoAd);
  return { isNew: !kept, videoAd };
}

export function showInterstitialAd(adUnitId: string, onSuccess: () => void, onFail: () => void) {
  if (!adUnitId) return refuse("showInterstitialAd", onFail);
  const ad = interAdData.get(adUnitId) ?? wx().createInterstitialAd({ adUnitId });
  interAdData.set(adUnitId, ad);
  show(ad).then(onSuccess, (error) => {
    logError("KLCore : showInterstitialAd", error);
    onFail();
  });
  return true;
}

function refuse(operation: string, onFail: () => void) {
  logError(`KLCore : ${operation}`, "no ad unit");
  onFail();
  return true;
}

/** One that can't be shown may not have been loaded yet. */
async function show(ad: FullScreenAd) {
  try {
    await ad.show();
  } catch (error) {
    console.info("KLCore : ad not ready", error);
    await ad.load();
    await ad.show();
  }
}

function stopListening(videoAd: RewardedVideoAd) {
  guard("KLCore : stopListening", () => {
    videoAd.offClose();
    videoAd.offLoad();
    videoAd.offError();
  });
}
