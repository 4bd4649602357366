import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { DUDAV } from "../core/phone/DUDAV";
import { NativeSdkCallback } from "../core/phone/NativeDefs";
import { ESdkLoginResultType, ESdkLoginType } from "../core/phone/SdkConstants";
import type { WechatUser } from "../core/phone/SdkFactory";
import { SystemMgr } from "../core/phone/SystemMgr";
import { LocalStorageMgr } from "../core/storage/LocalStorageMgr";
import { ProtectedStorageMgr } from "../core/storage/ProtectedStorageMgr";
import { StorageKeys } from "../core/storage/StorageKeys";
import { EPopNodeName } from "../core/TypeDefs";
import { getLocalAccount, removeLocalAccount, saveLocalAccount } from "../core/utils/account";
import { removeHotUpdate } from "../core/utils/files";
import { isNumber, isText, optional, parseJson, recordOf } from "../core/utils/json";
import { clock } from "../engine";
import { ELoginType, EUserNotice, WRONG_ACCOUNT } from "../wire/accounts";
import { EAppUpdate, GameEventConf } from "../wire/app";
import { EBonusReqType } from "../wire/bonuses";
import { headOf } from "../wire/envelope";
import { EIdentity } from "../wire/identity";
import { EMagicReqType } from "../wire/items";
import {
  type GeneralMsg,
  ReqLoginMsgSchema,
  ReqRegisterSchema,
  type RespLoginMsg,
  RespLoginMsgSchema,
  RespLogoutSchema,
  type RespRegister,
  RespRegisterSchema,
  type UserNotice,
  UserNoticeSchema,
} from "../wire/messages";
import { EStoreType } from "../wire/shop";
import { AccountRequests, type Credentials } from "./login/AccountRequests";
import { awaitAdvertisingId } from "./login/awaitAdvertisingId";
import { Destination } from "./login/Destination";
import { showLoginFailure, showRegistrationFailure } from "./login/failures";
import { firstLoginFlag } from "./login/firstLoginFlag";
import { takeLoginAnswer } from "./login/takeLoginAnswer";
import { tellHost } from "./login/tellHost";
import { reportTencentHeadImg, WechatRegistration } from "./login/WechatRegistration";
import { NetMgr } from "./NetMgr";

const { Ca, Global, Net } = EventDefs;
const { idfa_send_date: IDFA_DATE } = StorageKeys.User;
const { ios_login_type: IOS_LOGIN_TYPE, privacy_policy_agree: CONSENT } = StorageKeys.Global;

declare module "../core/EventDefs" {
  interface EventArgs {
    "Ca.login_succ": [answer: RespLoginMsg];
    "Ca.login_fail": [reason: string];
    "Ca.register_fail": [reason: string];
  }
}

/** Enough to type what it says, or to read it though the hall is on its way. */
const LONG_TOAST_SECONDS = 20;

/** How a platform's login has ended. */
interface SdkLogin extends Partial<Credentials> {
  ret: number;
  desc?: string;
}

const isSdkLogin = recordOf<SdkLogin>({
  ret: isNumber,
  loginType: optional(isNumber),
  account: optional(isText),
  pwd: optional(isText),
  mid: optional(isText),
  pkgName: optional(isText),
  desc: optional(isText),
});

const { eSucess, eLoginWithLocalAccount, eException } = ESdkLoginResultType;
/** All others end the platform's login. */
const WAYS_ON: readonly number[] = [eSucess, eLoginWithLocalAccount];

const readSdkLogin = (text: string): SdkLogin =>
  parseJson(text, isSdkLogin, "LoginCallback") ?? { ret: eException };

/** The road from a new channel to the first scene. */
export class CaProxy extends AccountRequests {
  readonly reportTencentHeadImg: (userId: number, user: WechatUser) => void = reportTencentHeadImg;

  private readonly destination = new Destination();
  private readonly wechat = new WechatRegistration((fields) => this.sendRegistration(fields));
  /** What a platform login said when nobody could be logged in by it; the next login begins with it. */
  private sdkLoginStr = "";
  /** The player can only come back with what the device keeps. */
  private isLocalAccount = false;
  /** Whether the device has told all that it keeps. */
  private knowsDevice = false;
  private idfaReport: Promise<void> | undefined;

  constructor() {
    super();
    this.hear(RespLoginMsgSchema, this.onLoginRsp);
    this.hear(RespRegisterSchema, this.onRegisterRsp);
    this.hear(RespLogoutSchema, () => console.info("tabo-h5 : onLogoutRsp"));
    this.hear(UserNoticeSchema, this.onUserNotice);
    EventMgr.on(Net.handshake_succ, this.onHandshakeSucc, this);
    EventMgr.on(Ca.login_succ, this.onLoginSucc, this);
    EventMgr.on(Ca.login_fail, showLoginFailure);
    EventMgr.on(Ca.register_fail, showRegistrationFailure);
    EventMgr.on(Global.general_msg, this.onGeneralMsg, this);
    EventMgr.on(NativeSdkCallback.LoginCallback, this.onLoginCallback, this);
  }

  /** A stored password comes late. Who is connected anew meanwhile begins anew as well. */
  async startLogin() {
    kl.DATACENTER.USER_DATA.firstLoginFlag = firstLoginFlag();
    const { channelId } = NetMgr.instance;
    const [account, pwd] = getLocalAccount();
    this.knowsDevice = !account || !!pwd || (await ProtectedStorageMgr.isLoaded());
    if (channelId === NetMgr.instance.channelId) this.autoLogin();
  }

  /** By the platform's account where it has any, else by the one that the device keeps. */
  autoLogin() {
    const iosType = Number(LocalStorageMgr.getItem(IOS_LOGIN_TYPE, 0));
    const [uid, pwd] = getLocalAccount();
    const knowsWechat = SystemMgr.isNativeIOS && uid && pwd && iosType === ELoginType.eWXSDK;
    const type = SystemMgr.isNativeIOS ? iosType : kl.CONFIG.LOGIN_TYPE;
    const { USER_DATA } = kl.DATACENTER;
    USER_DATA.isAtPlatformLogin = true;
    if (!knowsWechat && DUDAV.login(type)) return;
    USER_DATA.isAtPlatformLogin = false;
    this.loginWithLocalAccount();
  }

  /** Where the device can't tell a password now, it may the next time: nobody new takes the account's place. */
  loginWithLocalAccount() {
    const [account, pwd] = getLocalAccount();
    this.isLocalAccount = true;
    if (account && pwd) this.loginReq({ loginType: ESdkLoginType.eKelo, account, pwd });
    else if (!account || this.knowsDevice) this.registerReq();
    else EventMgr.emit(Ca.login_fail, "暂时读不到您的账号，请重新打开游戏再试");
  }

  async loginWithSdkCallback(text: string) {
    const { ret, account, pwd, desc, ...rest } = readSdkLogin(text);
    this.sdkLoginStr = "";
    if (!WAYS_ON.includes(ret)) EventMgr.emit(Ca.login_fail, desc || "sdk 登录失败");
    else if (ret !== eSucess || !account || !pwd) this.loginWithLocalAccount();
    else {
      this.isLocalAccount = false;
      this.sdkLoginStr = text;
      if (await this.loginReq({ account, pwd, ...rest })) this.sdkLoginStr = "";
    }
  }

  /** Back to the logo, where the login starts anew. */
  relogin() {
    kl.NET.endSession();
    clock.after(200, () => kl.loadScene("LogoScene"));
  }

  /** Without consent nothing is said of the player; the logo scene asks for it. */
  private onHandshakeSucc() {
    const agreed = LocalStorageMgr.getBoolean(CONSENT);
    if (agreed && SystemMgr.isNative) this.idfaReport ??= this.reportIdfa();
    if (!agreed && !SystemMgr.isWechatGame) return;
    if (this.sdkLoginStr) this.loginWithSdkCallback(this.sdkLoginStr);
    else if (kl.DATACENTER.USER_DATA.isAtPlatformLogin) EventMgr.emit(Ca.user_notice);
    else this.startLogin();
  }

  /** Once a day. */
  private async reportIdfa() {
    const today = kl.DATACENTER.COMMON_DATA.serverTimeFormatDate;
    const id = LocalStorageMgr.getItem(IDFA_DATE) !== today && (await awaitAdvertisingId());
    if (id && NetMgr.instance.isReady) {
      this.idfaReq(id);
      LocalStorageMgr.setItem(IDFA_DATE, today);
    }
    this.idfaReport = undefined;
  }

  /** While the player was at the platform's login, the game was in the background and may have lost its connection. */
  private onLoginCallback(text: string) {
    const { USER_DATA } = kl.DATACENTER;
    const isLoggedIn = USER_DATA.userID > 0;
    const leadsOn = WAYS_ON.includes(readSdkLogin(text).ret);
    USER_DATA.isAtPlatformLogin = false;
    if (!isLoggedIn && (NetMgr.instance.isReady || !leadsOn)) this.loginWithSdkCallback(text);
    else if (leadsOn) this.sdkLoginStr = text;
    if (isLoggedIn && leadsOn) this.relogin();
  }

  private onLoginRsp(answer: RespLoginMsg) {
    const { userId, verStatus, realNameAuth } = answer;
    console.info(`tabo-h5 : onLoginRsp ${userId} verStatus=${verStatus} realNameAuth=${realNameAuth}`);
    const { USER_DATA } = kl.DATACENTER;
    USER_DATA.rspLogin = answer;
    USER_DATA.userID = userId;
    if (SystemMgr.isNative && verStatus === EAppUpdate.eForced) {
      demandUpdate(answer);
    } else if (realNameAuth === EIdentity.eMinor) {
      kl.NET.endSession();
      kl.POPLAYER_MGR?.hideLoadingLayer();
      kl.POPLAYER_MGR?.showTooYoung();
    } else if (realNameAuth === EIdentity.eWanted) {
      kl.POPLAYER_MGR?.hideLoadingLayer();
      kl.POPLAYER_MGR?.showRealNameNotify();
    } else EventMgr.emit(Ca.login_succ, answer);
  }

  private onLoginSucc(answer: RespLoginMsg) {
    const { COMMCENTER_PROXY, MAGIC_PROXY, OTHERMSG_PROXY } = kl.NET;
    takeLoginAnswer(answer);
    if (answer.userPwd) this.keepAccount(answer);
    tellHost();
    kl.POPLAYER_MGR?.removeAllPopNode([EPopNodeName.LoadingLayer]);
    this.destination.ask();
    COMMCENTER_PROXY.serverTimeReq(GameEventConf.loginSucc);
    if (answer.popInfo?.MRFLPop) OTHERMSG_PROXY.otherBonusReq(EBonusReqType.eLoginPop);
    MAGIC_PROXY.magicInfoReq(EMagicReqType.eUserMagicList);
    MAGIC_PROXY.storeMagicListReq(EStoreType.eST_Magic);
  }

  private async keepAccount({ userId, userPwd }: RespLoginMsg) {
    const isKept = await saveLocalAccount(userId, userPwd);
    if (isKept || !this.isLocalAccount) return;
    kl.POPLAYER_MGR?.showToast("您的账号无法保存在此设备上，退出游戏后将无法找回", LONG_TOAST_SECONDS);
  }

  private onRegisterRsp({ userID, userPwd }: RespRegister) {
    if (!userID) return EventMgr.emit(Ca.register_fail, "注册失败!");
    const { USER_DATA } = kl.DATACENTER;
    const pwd = userPwd || USER_DATA.pwd;
    USER_DATA.pwd = pwd;
    if (this.wechat.finish(userID)) return;
    this.loginReq({ loginType: ESdkLoginType.eKelo, account: String(userID), pwd });
  }

  /** The content holds the session's key, or what a server without a telephone network has written to the player's phone. */
  private onUserNotice(notice: UserNotice) {
    console.info(`tabo-h5 : onUserNotice type=${notice.type}`);
    if (notice.type === EUserNotice.eTextMessage) {
      kl.POPLAYER_MGR?.showToast(notice.content, LONG_TOAST_SECONDS);
    }
    if (SystemMgr.isWechatGame) this.wechat.take(notice);
  }

  private onGeneralMsg({ requestMsgType, reasonType, reason }: GeneralMsg) {
    if (requestMsgType === headOf(ReqRegisterSchema)) EventMgr.emit(Ca.register_fail, reason);
    if (requestMsgType !== headOf(ReqLoginMsgSchema)) return;
    if (this.isLocalAccount && reasonType === WRONG_ACCOUNT) removeLocalAccount();
    EventMgr.emit(Ca.login_fail, reason);
  }
}

async function demandUpdate({ downloadUrl, description: text }: RespLoginMsg) {
  kl.POPLAYER_MGR?.hideLoadingLayer();
  // A lost connection would else put its own dialog in place of this one.
  kl.NET.endSession();
  await kl.POPLAYER_MGR?.showCommonDialogUpdate({ downloadUrl, force: true, text });
  // Only now, for the dialog may have come from there.
  removeHotUpdate();
}
