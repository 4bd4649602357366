/*
 * Routes requests for login, payment, sharing, ads and control of the app by platform. A native
 * host gets them as text through `NativeBridgeMgr`; elsewhere a factory gives the SDK object for a
 * login or charge type, and where there is none, some calls fall back to the engine or report a
 * failure. Outside native builds `init` comes first, because it stores the type by which
 * `loginSdk` finds its object. Results of login and charge arrive as events, not as return values.
 */
import { game, guard } from "../../engine";
import { platform } from "../../platform";
import { EChargeType } from "../../wire/shop";
import { EventMgr } from "../EventMgr";
import { kl } from "../kl";
import { NativeBridgeMgr } from "./NativeBridgeMgr";
import { NativeSdkCallback, NativeSdks, NativeTools } from "./NativeDefs";
import * as ads from "./nativeAds";
import { type ChargeRequest, EKeyCode, ESdkChargeResultType } from "./SdkConstants";
import {
  ChargeFactory,
  type MiniProgram,
  SdkBaseFactory,
  type SdkRecord,
  type ShareMessage,
} from "./SdkFactory";
import { SystemMgr } from "./SystemMgr";

/** The one way to the platform's SDKs: a native build asks its host, others the object registered for the purpose. */
export class DUDAV {
  /**
   * Until `init` sets it, `loginSdk` asks the factory for type -1.
   */
  private static loginType = -1;

  /** The type given to `init`, though not on native builds. */
  static get LoginType() {
    return DUDAV.loginType;
  }

  static init(loginType: number, record: SdkRecord) {
    console.info("KLCore : init", record);
    if (SystemMgr.isNative) return send(NativeSdks.initBaseInfo, record);
    // Set before the next line, where `loginSdk` already reads it.
    DUDAV.loginType = loginType;
    guard("KLCore : init", () => loginSdk()?.init(record));
  }

  /** Says whether "LoginCallback" will follow. */
  static login(loginType: number) {
    // Looks up the type passed in here, not the one that `init` stored. Without an SDK the result
    // is false, so the caller knows not to wait.
    if (!SystemMgr.isNative) return SdkBaseFactory.getInstance(loginType)?.login() ?? false;
    send(NativeSdks.login, { eventName: NativeSdkCallback.LoginCallback, loginType });
    return true;
  }

  static logout() {
    send(NativeSdks.logout);
  }

  static loginGameSuccess(info: object) {
    send(NativeSdks.loginGameSuccess, info);
  }

  /**
   * The result is false whether or not a host was told.
   */
  static exit() {
    send(NativeSdks.exit);
    return false;
  }

  /**
   * Native iOS and Harmony builds end through the engine: they are not Android, and `loginSdk`
   * gives them nothing.
   */
  static exitApp(argText = "{}") {
    if (SystemMgr.isNativeAndroid) NativeBridgeMgr.instance.callNativeMethod(NativeTools.exitApp, argText);
    else if (loginSdk()) loginSdk()?.exitApp();
    else game.end();
  }

  /**
   * Differs from `exitApp` in that Harmony's host does this too; of the native builds only iOS is
   * left to the engine.
   */
  static restartApp(argText = "{}") {
    const hostRestarts = SystemMgr.isNativeAndroid || SystemMgr.isNativeHarmony;
    if (hostRestarts) NativeBridgeMgr.instance.callNativeMethod(NativeTools.restartApp, argText);
    else if (loginSdk()) loginSdk()?.restartApp();
    else game.restart();
  }

  /** The answer is "ChargeCallback". */
  static charge(request: ChargeRequest) {
    if (SystemMgr.isNative) return send(NativeSdks.charge, request);
    const sdk = ChargeFactory.getInstance(request.chargeType);
    if (sdk) return sdk.charge(request);
    const { orderId, itemID } = request;
    // Emitted before `charge` returns, so the listener must be there beforehand. The order and
    // item are repeated so that it can tell which charge failed.
    const failure = { ret: ESdkChargeResultType.eFail, orderId, itemID };
    EventMgr.emit(NativeSdkCallback.ChargeCallback, JSON.stringify(failure));
  }

  /** Takes up a payment that an earlier run of the mini game left unfinished. */
  static checkCachedOrder() {
    if (SystemMgr.isWechatGame) ChargeFactory.getInstance(EChargeType.eWeChatCharge)?.checkCachedOrder();
  }

  static shareAppMessage(share: ShareMessage) {
    const sdk = loginSdk();
    if (sdk) return sdk.shareAppMessage(share);
    // Native builds end up here as well, since `loginSdk` is undefined for them.
    kl.POPLAYER_MGR?.showToast("当前平台不支持", 1);
    return false;
  }

  static updateShareMenu(options: object) {
    loginSdk()?.updateShareMenu(options);
  }

  /** Shares a mini program from a native build. */
  static wxShareForMiniGame(srcAppId: string, title: string, desc: string, type: number) {
    send(NativeSdks.shareAppMessage, { srcAppId, title, desc, type });
    // True means that the request went to the host, not that the player has shared anything.
    return SystemMgr.isNative;
  }

  static jumpToMiniGame(appId: string, target: MiniProgram) {
    const { path, title = "", desc = "" } = target;
    // `appId` reaches only the host; an SDK is given `target` alone.
    if (SystemMgr.useNativeEventBridge) {
      send(NativeSdks.launchMiniProgram, { srcAppId: appId, path, title, desc, type: 0 });
    } else loginSdk()?.jumpToMiniGame(target);
  }

  static launchMiniProgram() {
    NativeBridgeMgr.instance.callNativeMethod(NativeSdks.launchMiniProgram, "");
  }

  static openCustomerServiceChat() {
    if (!SystemMgr.isNativeIOS) return;
    NativeBridgeMgr.instance.callNativeMethod(NativeSdks.openCustomerServiceChat, "", (text) => {
      // An empty answer shows nothing.
      if (text) kl.POPLAYER_MGR?.showToast(text);
    });
  }

  /** The one way to an address that the server names. All but those of the web and the store could start anything. */
  static openAppStoreForUpdate(url: string) {
    const known = SystemMgr.isNativeIOS ? /^(https?|itms-appss?):\/\//i : /^https?:\/\//i;
    if (!known.test(url)) return console.warn(`KLCore : not opened: ${url}`);
    if (SystemMgr.isNativeIOS) {
      NativeBridgeMgr.instance.callNativeMethod(NativeSdks.openAppStoreForUpdate, url);
    } else platform.openUrl(url);
  }

  static readonly showNativeAd = ads.showNativeAd;
  static readonly showVideoAd = ads.showVideoAd;
  static readonly showInterstitialAd = ads.showInterstitialAd;
  static readonly showBannerAd = ads.showBannerAd;
  static readonly closeBannerAd = ads.closeBannerAd;
  static readonly reportNativeAdInfo = ads.reportNativeAdInfo;

  /** Remote controls and keyboards alike. */
  static readonly leftKey = keyTest(EKeyCode.eKeyCode_DPAD_LEFT, 37);
  static readonly rightKey = keyTest(EKeyCode.eKeyCode_DPAD_RIGHT, 39);
  static readonly upKey = keyTest(EKeyCode.eKeyCode_DPAD_UP, 38);
  static readonly downKey = keyTest(EKeyCode.eKeyCode_DPAD_DOWN, 1004, 40);
  static readonly enterKey = keyTest(EKeyCode.eKeyCode_ENTER, EKeyCode.eKeyCode_DPAD_CENTER, 13);
  static readonly backKey = keyTest(EKeyCode.eKeyCode_BACK, 27);
}

/**
 * Has to remain a function declaration: the static fields above call it while the module loads,
 * when a `const` down here would not be set yet. Without an event the test gives false.
 */
function keyTest(...codes: number[]) {
  return (event?: { keyCode: number }) => event !== undefined && codes.includes(event.keyCode);
}

/** Native builds have none, their host logs in. */
function loginSdk() {
  // Looked up at each call, so a later `init` with another type takes effect at once.
  return SystemMgr.isNative ? undefined : SdkBaseFactory.getInstance(DUDAV.LoginType);
}

/** Does nothing where there is no native host. */
function send(name: keyof typeof NativeSdks, record = {}) {
  // A request without a record is sent as `{}`, so the host can parse what it gets.
  NativeBridgeMgr.instance.callNativeMethod(name, JSON.stringify(record));
}
