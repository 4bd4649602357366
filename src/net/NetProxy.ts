import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { DUDAV } from "../core/phone/DUDAV";
import { CommonDialogBtnText } from "../core/popups/CommonDialogTexts";
import { coverWhile } from "../core/popups/coverWhile";
import { EPopNodeName, EPopNodeSiblingIndex } from "../core/TypeDefs";
import { ON_ANOTHER_DEVICE } from "../wire/accounts";
import type { RefuseLoginMsg } from "../wire/messages";
import { canReachServer } from "./canReachServer";
import { comeBack, onLateMessage, onReconnect } from "./comeBack";
import { NetMgr, type Pause } from "./NetMgr";

const { Global, Net } = EventDefs;

const NO_NETWORK = "网络连接异常，请检查网络是否正常";
const LOGGED_IN_ELSEWHERE = "账号已在其他设备上登录，你已被迫下线，若有安全问题请及时处理！";

/** The hub of all proxies, and what the rest of the game may ask of the connection. */
export class NetProxy {
  /** The connection has been given up, and a dialog tells the player. */
  hasFailed = false;

  constructor() {
    EventMgr.on(Net.connect_open, this.onConnectOpen, this);
    EventMgr.on(Net.connect_fail, this.onConnectFail, this);
    EventMgr.on(Net.show_reconnect, this.onShowReconnect, this);
    EventMgr.on(Net.hide_reconnect, this.onHideReconnect, this);
    EventMgr.on(Net.reconnect_succ, onReconnect);
    EventMgr.on(Net.late_message, onLateMessage);
    EventMgr.on(Global.refuse_login, this.onRefuseLogin, this);
  }

  init() {
    NetMgr.instance.init();
  }

  /** Received messages wait, in their order, until the same reason has ended. */
  pauseMsgConsume(why: Pause = "scene") {
    NetMgr.instance.pause(why);
  }

  resumeMsgConsume(why: Pause = "scene") {
    if (why === "background") comeBack();
    NetMgr.instance.resume(why);
  }

  /** Whether the game is in the background, where a lost connection stays lost. */
  get hide() {
    return NetMgr.instance.hide;
  }
  set hide(hide: boolean) {
    NetMgr.instance.hide = hide;
  }

  /** Whether the player is away, or has yet to hear what was said meanwhile. */
  get isBehind() {
    return NetMgr.instance.isBehind;
  }

  restartNetWork() {
    NetMgr.instance.restartNetWork();
  }

  get isConnected() {
    return NetMgr.instance.isConnected;
  }

  /** False before the player has agreed to the terms, and after the session has ended. */
  get isWanted() {
    return NetMgr.instance.isWanted;
  }

  /** Until the network is started again, which then begins with a login. */
  endSession() {
    NetMgr.instance.stopNetWork();
    this.forgetSession();
  }

  private forgetSession() {
    Object.assign(kl.DATACENTER.USER_DATA, { userID: 0, isAtPlatformLogin: false });
    NetMgr.instance.channelId = 0;
    NetMgr.instance.clearMessageQueue();
  }

  private onConnectOpen() {
    this.hasFailed = false;
    kl.POPLAYER_MGR?.removePopNodeByName(EPopNodeName.NetErrorDialog);
  }

  private onShowReconnect() {
    if (!this.hasEnded) kl.POPLAYER_MGR?.showFlashLoading();
  }

  private onHideReconnect() {
    kl.POPLAYER_MGR?.hideFlashLoading();
  }

  /** The player may leave the game and come back to find the network there again. */
  private onConnectFail() {
    if (this.hasEnded) return;
    this.hasFailed = true;
    this.forgetSession();
    this.showEnd(NO_NETWORK);
  }

  private onRefuseLogin({ reasonType, desc }: RefuseLoginMsg) {
    console.info(`tabo-h5 : onRefuseLogin ${reasonType} ${desc}`);
    if (this.hasEnded) return;
    this.endSession();
    this.showEnd(reasonType === ON_ANOTHER_DEVICE ? LOGGED_IN_ELSEWHERE : desc);
  }

  private get hasEnded() {
    return !!kl.POPLAYER_MGR?.findPopNodeByName(EPopNodeName.NetErrorDialog);
  }

  /** The session is over; the player starts the game again or leaves it. */
  private showEnd(contentText: string) {
    kl.POPLAYER_MGR?.removeAllPopNode();
    const exit = () => DUDAV.exitApp();
    kl.POPLAYER_MGR?.showCommonDialog1({
      contentText,
      leftBtnText: CommonDialogBtnText.retry,
      leftCallback: () => this.retry(),
      rightBtnText: CommonDialogBtnText.quit,
      rightCallback: exit,
      closeCallback: exit,
      isLeftMain: true,
      siblingIndex: EPopNodeSiblingIndex.eNetErrorLayer,
      name: EPopNodeName.NetErrorDialog,
    });
  }

  /** To start again without a network would leave the player with an empty page. */
  private async retry() {
    EventMgr.emit(Global.show_toast, "重试中，请稍后");
    if (await coverWhile(canReachServer())) DUDAV.restartApp();
    else this.showEnd(NO_NETWORK);
  }
}
