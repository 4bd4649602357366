import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { hear } from "../../core/listen";
import { DUDAV } from "../../core/phone/DUDAV";
import { EAdShowResult, ESdkADType } from "../../core/phone/SdkConstants";
import { SystemMgr } from "../../core/phone/SystemMgr";
import { isFlag, isNumber, parseJson, recordOf } from "../../core/utils/json";
import { clock } from "../../engine";
import { adUnit } from "./adUnits";

const { Ad } = EventDefs;

declare module "../../core/EventDefs" {
  interface EventArgs {
    "Ad.videoad_sharepage_load_succ": [tag: string];
    "Ad.videoad_load_succ": [tag: string];
    "Ad.videoad_click": [tag: string];
    "Ad.videoad_finished": [tag: string];
    "Ad.videoad_canceled": [tag: string];
  }
}

/** A page has no ad network, at most a stand-in under this number. */
export const NO_NETWORK = 0;

const LOADING_SECONDS = 10;
/** A second tap within this time is none. */
const TAP_MS = 1000;

const NOT_SIGNED_UP = "视频未看完,报名失败！";
const NO_AWARD = "看视频失败或视频未看完，领取奖励失败！";

type Stage = typeof Ad.videoad_sharepage_load_succ | typeof Ad.videoad_load_succ | typeof Ad.videoad_click;

/** What is told on the way, and by which news it is passed on; everything else is an end. */
const STAGES = new Map<number, Stage | undefined>([
  [EAdShowResult.eSharePageLoadSuccess, Ad.videoad_sharepage_load_succ],
  [EAdShowResult.eLoadSuccess, Ad.videoad_load_succ],
  [EAdShowResult.eClick, Ad.videoad_click],
  [EAdShowResult.eVideoStart, undefined],
]);

const isResult = recordOf({ isSucc: isFlag, callbackType: isNumber });

/** One video from the tap to its end, of which whoever asked for it always hears. */
export class Video {
  private end: "finished" | "canceled" | undefined;
  private acceptedAt: number | undefined;
  private readonly deaf = hear({ [Ad.videoad_callback]: (text) => this.onReply(text) });
  private readonly patience = clock.after(LOADING_SECONDS * 1000, () => this.fail());

  constructor(
    private readonly adId: string,
    readonly tag: string,
  ) {}

  get isOver() {
    return this.end !== undefined;
  }

  /** Whether it has only just been asked for. */
  get isNew() {
    if (this.acceptedAt === undefined) return !this.isOver;
    return kl.DATACENTER.COMMON_DATA.nowTime - this.acceptedAt < TAP_MS;
  }

  async show() {
    kl.AUDIO_MGR.stopMusic();
    await kl.POPLAYER_MGR?.showLoadingLayer({
      timeout: LOADING_SECONDS,
      text: "视频加载中，请稍等......",
    });
    if (this.isOver) return;
    this.acceptedAt = kl.DATACENTER.COMMON_DATA.nowTime;
    if (DUDAV.showVideoAd(networkOfBuild(), this.adId)) return;
    this.acceptedAt = undefined;
    this.fail();
  }

  /** Another video takes its place. */
  leave() {
    this.deaf();
    this.patience.cancel();
    if (!this.isOver) this.endAs("canceled");
  }

  private onReply(text: string) {
    const { isSucc = false, callbackType = EAdShowResult.eFail } =
      parseJson(text, isResult, Ad.videoad_callback) ?? {};
    if (isSucc) return this.finish();
    if (!STAGES.has(callbackType)) return this.fail();
    this.stopLoading();
    const news = STAGES.get(callbackType);
    if (news) EventMgr.emit(news, this.tag);
  }

  /** Counts also when the service is late, or has told of the closed video first: the player has watched it. */
  private finish() {
    this.stopLoading();
    if (this.end !== "finished") this.endAs("finished");
  }

  private fail() {
    this.stopLoading();
    if (this.isOver) return;
    const isSignUp = SystemMgr.isWechatGame && this.adId === adUnit("signupMatch").adId;
    kl.POPLAYER_MGR?.showToast(isSignUp ? NOT_SIGNED_UP : NO_AWARD);
    this.endAs("canceled");
  }

  private stopLoading() {
    this.patience.cancel();
    kl.POPLAYER_MGR?.hideLoadingLayer();
  }

  private endAs(end: "finished" | "canceled") {
    this.end = end;
    kl.AUDIO_MGR.resumeMusic();
    EventMgr.emit(end === "finished" ? Ad.videoad_finished : Ad.videoad_canceled, this.tag);
  }
}

/** Whose videos the build shows. */
function networkOfBuild(): number {
  const { CONFIG } = kl;
  if (CONFIG.isYSDK) return ESdkADType.eYoulianghui;
  if (SystemMgr.isWechatGame) return ESdkADType.eWeiXin;
  if (CONFIG.isAndroidHuawei) return ESdkADType.eHuaWei_Android;
  if (CONFIG.isAndroidHonor) return ESdkADType.eHonor;
  return CONFIG.isAndroidWeiXin ? ESdkADType.eGroMore : NO_NETWORK;
}
