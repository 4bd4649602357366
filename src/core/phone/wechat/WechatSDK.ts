/*
 * Joins the game to the WeChat mini game platform through one shared object, which enters itself
 * in the login and ad factories as soon as the module loads. Login works only after init, because
 * it takes the app id from the record that init keeps. The platform answers later: login ends in
 * an event, the session check in a promise, the payment check in a field. Several calls that
 * report nothing to their caller get a handler that logs a failure. The ad, profile and update
 * functions come from their own modules and hang on the object as fields.
 */
import { game, logError } from "../../../engine";
import { ELoginType } from "../../../wire/accounts";
import { EChargeType } from "../../../wire/shop";
import { EventMgr } from "../../EventMgr";
import { kl } from "../../kl";
import { settings } from "../../settings";
import { LocalStorageMgr } from "../../storage/LocalStorageMgr";
import { StorageKeys } from "../../storage/StorageKeys";
import { triggerGC } from "../../utils/device";
import { NativeSdkCallback } from "../NativeDefs";
import { ESdkADType, ESdkLoginResultType, ESdkLoginType } from "../SdkConstants";
import {
  AdFactory,
  type AdSdk,
  ChargeFactory,
  type EnterOptions,
  type MiniProgram,
  SdkBaseFactory,
  type WechatSettings,
} from "../SdkFactory";
import { showInterstitialAd, showVideoAd } from "./ads";
import { getUserInfo, layProfileButton } from "./profile";
import { Sharing } from "./Sharing";
import { checkForUpdate, showModal } from "./updates";
import { wx } from "./WechatApi";

const LOGIN_MS = 15_000;

const { eSucess, eFail } = ESdkLoginResultType;

/** The mini game's platform: login, videos, sharing, customer service and what else only it can do. */
export class WechatSDK extends Sharing implements AdSdk {
  static readonly instance = new WechatSDK();

  isSupportMidasPayment = false;
  private initparam: Partial<WechatSettings> | undefined;

  readonly getUserInfo = getUserInfo;
  readonly layProfileButton = layProfileButton;
  readonly showVideoAd = showVideoAd;
  readonly showInterstitialAd = showInterstitialAd;
  readonly showModal = showModal;
  readonly checkForUpdate = checkForUpdate;

  init(record: Partial<WechatSettings>) {
    const { shareSwitch, shareTitle = "", shareImageUrlId = "" } = record;
    // Kept for login, which returns false without it or without an appId in it.
    this.initparam = record;
    ChargeFactory.getInstance(EChargeType.eWeChatCharge)?.init?.(record);
    if (shareSwitch) {
      Object.assign(this, { shareTitle, shareImageUrlId });
      this.showShareMenu(true);
      this.onShareAppMessage();
      this.onShareTimeline();
    }
    this.onAddToFavorites();
    watchDevice();
  }

  /** "LoginCallback" follows with a code that the server changes into the player's identity. */
  login() {
    const { appId } = this.initparam ?? {};
    if (!appId) {
      console.error(this.initparam ? "KLCore : no app id to log in with" : "KLCore : WechatSDK not inited!");
      return false;
    }
    // Listeners get one JSON string for success and failure alike and have to parse it and look at
    // ret.
    const answer = (result: object) => EventMgr.emit(NativeSdkCallback.LoginCallback, JSON.stringify(result));
    wx().login({
      timeout: LOGIN_MS,
      success: ({ code }) =>
        answer({ ret: eSucess, loginType: ELoginType.eWeiChat, account: appId, pwd: code }),
      fail: (error) => {
        logError("KLCore : login", error);
        answer({ ret: eFail });
      },
    });
    // True means only that the platform has been asked. After false no LoginCallback follows, so
    // the caller has to deal with that case itself.
    return true;
  }

  /** Says whether the platform still trusts the player's last login. */
  isLoginValid(): Promise<boolean> {
    return new Promise((tell) => {
      // A failed check resolves to false instead of rejecting, so callers need no catch.
      wx().checkSession({ success: () => tell(true), fail: () => tell(false) });
    });
  }

  exitApp() {
    game.end();
  }

  /** What the game was opened with waits for the hall. */
  restartApp() {
    // Has to be stored before the restart, which ends the running game and all that it holds in
    // memory.
    LocalStorageMgr.setItem(StorageKeys.Global.enter_options, this.getEnterOptionsSync());
    game.restart();
  }

  jumpToMiniGame({ appid: appId, path, extradata: extraData }: MiniProgram) {
    wx().navigateToMiniProgram({ appId, path, extraData });
  }

  /** Of the start itself; the game may have been opened anew since. */
  getLaunchOptionsSync(): EnterOptions {
    return wx().getLaunchOptionsSync();
  }

  getEnterOptionsSync(): EnterOptions {
    return wx().getEnterOptionsSync();
  }

  setKeepScreenOn() {
    wx().setKeepScreenOn({ keepScreenOn: true, ...logged("setKeepScreenOn") });
  }

  /** The platform shows no banners here. */
  showBannerAd() {
    return true;
  }

  closeBannerAd() {
    return true;
  }

  /** Asks whether the platform takes payments; the answer comes later. */
  checkIsSupportPay() {
    // Stays false until the platform agrees, also when the request fails or the platform doesn't
    // know the call.
    this.isSupportMidasPayment = false;
    wx().checkIsSupportMidasPayment?.({
      success: ({ data }) => {
        this.isSupportMidasPayment = !!data?.allow_pay;
      },
      ...logged("checkIsSupportPay"),
    });
  }

  openCustomerServiceConversation(sessionFrom = "cs", success?: () => void, fail?: () => void) {
    wx().openCustomerServiceConversation({ sessionFrom, success, fail });
  }

  openCustomerServiceChat() {
    const { wxServiceChat: url, wxCorpId: corpId } = settings;
    wx().openCustomerServiceChat({ extInfo: { url }, corpId, ...logged("openCustomerServiceChat") });
  }

  getOpenDataContext() {
    return wx().getOpenDataContext();
  }

  postMessage(message: object) {
    this.getOpenDataContext().postMessage(message);
  }

  previewImage(urls: string[], current?: string) {
    wx().previewImage({ urls, current });
  }

  /** Where the player's friends on the platform see it. */
  setUserCloudStorage(key: string, score: number, update_time: number) {
    // The platform stores text, so the numbers go in as JSON: score 120 and update_time 1000
    // become {"wxgame":{"score":120,"update_time":1000}}.
    const value = JSON.stringify({ wxgame: { score, update_time } });
    wx().setUserCloudStorage({ KVDataList: [{ key, value }], ...logged("setUserCloudStorage") });
  }

  removeUserCloudStorage() {
    // Takes away this one key; scores stored under other keys stay.
    wx().removeUserCloudStorage({ keyList: ["linktime"], ...logged("removeUserCloudStorage") });
  }
}

// Runs on import, so the factories know the object only once something has imported this module.
SdkBaseFactory.register(ESdkLoginType.eWeiXin, WechatSDK.instance);
AdFactory.register(ESdkADType.eWeiXin, WechatSDK.instance);

/**
 * Spread into a call's options as its fail handler. As a const it exists only after the lines
 * above have run, so nothing may use it while the class or the registrations are being evaluated.
 */
const logged = (call: string) => ({ fail: (error: unknown) => logError(`KLCore : ${call}`, error) });

function watchDevice() {
  wx().onNetworkStatusChange(({ isConnected, networkType }) => {
    // Written only while connected, so the last known type stays in place when the network goes.
    if (isConnected) kl.DATACENTER.COMMON_DATA.networkTypeName = networkType;
    else console.info("KLCore : no network");
  });
  wx().onNetworkWeakChange(({ weakNet }) => console.info(`KLCore : weakNet=${weakNet}`));
  wx().onMemoryWarning(triggerGC);
}
