import { game } from "../../engine";
import { type GameEvent, GameEventConf } from "../../wire/app";
import { EventDefs } from "../EventDefs";
import { EventMgr } from "../EventMgr";
import { kl } from "../kl";
import { DUDAV } from "../phone/DUDAV";
import { platformSdk } from "../phone/platformSdk";
import type { EnterOptions } from "../phone/SdkFactory";
import { SystemMgr } from "../phone/SystemMgr";
import { coverAgain } from "../popups/coverWhile";
import { dropOldUpdate } from "./dropOldUpdate";
import { enterParameter } from "./enterOptions";
import { takeEnterOptions } from "./takeEnterOptions";

declare module "../EventDefs" {
  interface EventArgs {
    /** The mini game was opened anew, with other parameters than before. */
    "Global.app_onshow": [options: EnterOptions];
  }
}

/** After longer than this in the background the player logs in again. */
const LONG_AWAY_SECONDS = 150;
/** The mini game loses its connection sooner, and only connects anew. */
const LONG_AWAY_ON_WECHAT_SECONDS = 5;

/** Starts the services, stops the game when it goes out of sight and takes it up again when it comes back. */
export class LifeCycleMgr {
  private hideTimeStamp = 0;
  private lastlaunchOptions = "";

  start() {
    this.show();
    game.on("shown", this.show, this);
    game.on("hidden", this.hide, this);
    platformSdk()?.checkForUpdate();
  }

  /** Each show belongs to one hide, but for the first. */
  async show() {
    if (kl.inited && !kl.NET.hide) return;
    kl.init();
    kl.NET.hide = false;
    const away = this.hideTimeStamp ? (Date.now() - this.hideTimeStamp) / 1000 : 0;
    this.hideTimeStamp = 0;
    console.info(`tabo-h5 : onShow, away for ${away} s`);
    tellServer(GameEventConf.onShow);
    if (SystemMgr.isNative && dropOldUpdate(await kl.PHONE_TOOL.getVersionCodeAsync())) return;
    if (kl.NET.hide) return;
    if (SystemMgr.isWechatGame) this.showOnWechat(away);
    else comeBack(away);
  }

  hide() {
    if (!kl.inited || kl.NET.hide) return;
    console.info("tabo-h5 : onHide");
    this.hideTimeStamp = Date.now();
    kl.NET.hide = true;
    kl.NET.pauseMsgConsume("background");
    if (!SystemMgr.isNativeIOS) {
      kl.AUDIO_MGR.stopSound();
      kl.AUDIO_MGR.stopMusic();
    }
    tellServer(GameEventConf.onHide);
    kl.SDK?.onEnterBackground();
    kl.POPLAYER_MGR?.hideLoadingLayer();
  }

  private showOnWechat(away: number) {
    platformSdk()?.setKeepScreenOn();
    DUDAV.updateShareMenu({ withShareTicket: true, isUpdatableMessage: false });
    const options = platformSdk()?.getEnterOptionsSync() ?? {};
    const isLoggedIn = kl.DATACENTER.USER_DATA.userID > 0;
    const isOpenedAnew = this.hasChanged(options);
    if (isOpenedAnew && takeEnterOptions(options) && isLoggedIn) return DUDAV.restartApp();
    const isLost = away > LONG_AWAY_ON_WECHAT_SECONDS || !kl.NET.isConnected;
    if (isLost && kl.NET.isWanted) kl.NET.restartNetWork();
    resume();
    if (isOpenedAnew && isLoggedIn) EventMgr.emit(EventDefs.Global.app_onshow, options);
    kl.SDK?.onEnterForeground();
  }

  /** The platform names what has opened the game whenever the game comes back. */
  private hasChanged(options: EnterOptions) {
    const text = JSON.stringify(options);
    const hasChanged = text !== this.lastlaunchOptions;
    if (isFollowed(options)) this.lastlaunchOptions = text;
    return hasChanged;
  }
}

/**
 * Who comes to the hall for the first time follows them there. Who sits at a table can't, unless it is the one that they
 * lead to: he may come by the same invitation once he is in the hall.
 */
function isFollowed(options: EnterOptions): boolean {
  const { COMMON_DATA, GAME_DATA, USER_DATA } = kl.DATACENTER;
  if (!COMMON_DATA.isGameScene()) return USER_DATA.userID > 0 || COMMON_DATA.isFirstInHallScene;
  return Number(enterParameter(options, "roomNo")) === GAME_DATA.buddyRoomInfo?.roomNo;
}

function comeBack(away: number) {
  const { NET } = kl;
  if (NET.isWanted && away > LONG_AWAY_SECONDS) {
    NET.endSession();
    kl.loadScene("LogoScene");
  } else if (NET.isWanted && !NET.isConnected) NET.restartNetWork();
  resume();
}

/** What the game said and played before it went out of sight. */
function resume() {
  kl.NET.resumeMsgConsume("background");
  coverAgain();
  if (SystemMgr.isNativeIOS) kl.AUDIO_MGR.restAudioSource();
  else kl.AUDIO_MGR.resumeMusic();
  const sdk = platformSdk();
  if (sdk) sdk.isClickShare = false;
}

function tellServer(moment: GameEvent) {
  if (kl.DATACENTER.USER_DATA.userID > 0) kl.NET.COMMCENTER_PROXY.serverTimeReq(moment);
}
