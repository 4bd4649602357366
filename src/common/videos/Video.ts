import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { hear } from "../../core/listen";
import { DUDAV } from "../../core/phone/DUDAV";
import { EAdShowResult, ESdkADType } from "../../core/phone/SdkConstants";
import { SystemMgr } from "../../core/phone/SystemMgr";
import { isFlag, isNumber, parseJson, recordOf } from "../../core/utils/json";
import { clock, game } from "../../engine";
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

/** What becomes of a video. */
export type VideoNews =
  | typeof Ad.videoad_sharepage_load_succ
  | typeof Ad.videoad_load_succ
  | typeof Ad.videoad_click
  | typeof Ad.videoad_finished
  | typeof Ad.videoad_canceled;

/** What is told on the way, and by which news it is passed on; everything else is an end. */
const STAGES = new Map<number, VideoNews | undefined>([
  [EAdShowResult.eSharePageLoadSuccess, Ad.videoad_sharepage_load_succ],
  [EAdShowResult.eLoadSuccess, Ad.videoad_load_succ],
  [EAdShowResult.eClick, Ad.videoad_click],
  [EAdShowResult.eVideoStart, undefined],
]);

const isResult = recordOf({ isSucc: isFlag, callbackType: isNumber });

/** One video from the tap to its end, of which whoever asked for it always hears. */
export class Video {
  /** A late one is no longer waited for, but may still come. */
  private state: "awaited" | "late" | "finished" | "canceled" = "awaited";
  private isReplaced = false;
  private acceptedAt: number | undefined;
  private readonly deaf = hear({
    [Ad.videoad_callback]: (text, asker) => {
      if (asker ? asker === this : !this.isReplaced) this.onReply(text);
    },
  });
  private readonly patience = clock.after(LOADING_SECONDS * 1000, () => this.stopWaiting());

  constructor(
    private readonly adId: string,
    private readonly tag: string,
    private readonly tell: (news: VideoNews) => void,
  ) {}

  /** Whether it has only just been asked for. */
  get isNew() {
    if (this.acceptedAt === undefined) return this.state === "awaited";
    return kl.DATACENTER.COMMON_DATA.nowTime - this.acceptedAt < TAP_MS;
  }

  async show() {
    this.makeWay();
    await kl.POPLAYER_MGR?.showLoadingLayer({
      timeout: LOADING_SECONDS,
      text: "视频加载中，请稍等......",
    });
    if (this.state !== "awaited") return;
    this.acceptedAt = kl.DATACENTER.COMMON_DATA.nowTime;
    if (DUDAV.showVideoAd(networkOfBuild(), this.adId, this)) return;
    this.acceptedAt = undefined;
    this.fail();
  }

  /** Another video takes its place. */
  leave() {
    this.stopWaiting();
    this.isReplaced = true;
    game.forget(this);
    if (this.state !== "late") this.deaf();
  }

  private onReply(text: string) {
    const { isSucc = false, callbackType = EAdShowResult.eFail } =
      parseJson(text, isResult, Ad.videoad_callback) ?? {};
    if (isSucc) return this.finish();
    if (!STAGES.has(callbackType)) return this.fail();
    this.stopLoading();
    if (this.state === "late" && !this.isReplaced) this.makeWay();
    const news = STAGES.get(callbackType);
    if (news) this.pass(news);
  }

  /** Counts also when the service is late, or has told of the closed video first: the player has watched it. */
  private finish() {
    if (this.state === "finished") return;
    this.endAs("finished");
    this.deaf();
    this.pass(Ad.videoad_finished);
  }

  private fail() {
    const { state } = this;
    if (state === "finished" || state === "canceled") return;
    this.endAs("canceled");
    if (this.isReplaced) return this.deaf();
    const isSignUp = SystemMgr.isWechatGame && this.tag === adUnit("signupMatch").tag;
    kl.POPLAYER_MGR?.showToast(isSignUp ? NOT_SIGNED_UP : NO_AWARD);
    if (state === "awaited") this.pass(Ad.videoad_canceled);
  }

  /** The player may go on, and isn't told that it has failed: nobody knows yet. */
  private stopWaiting() {
    if (this.state !== "awaited") return;
    this.endAs("late");
    this.pass(Ad.videoad_canceled);
  }

  /** Music begins anew when the player comes back from another app, and in the mini game he comes back to the video. */
  private makeWay() {
    kl.AUDIO_MGR.stopMusic();
    game.forget(this);
    game.on("shown", () => kl.AUDIO_MGR.stopMusic(), this);
  }

  private endAs(state: "late" | "finished" | "canceled") {
    this.state = state;
    game.forget(this);
    this.stopLoading();
    if (!this.isReplaced) kl.AUDIO_MGR.resumeMusic();
  }

  private stopLoading() {
    this.patience.cancel();
    if (!this.isReplaced) kl.POPLAYER_MGR?.hideLoadingLayer();
  }

  private pass(news: VideoNews) {
    EventMgr.emit(news, this.tag);
    this.tell(news);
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
