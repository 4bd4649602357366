import { bundleMgr } from "../core/BundleMgr";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { listen } from "../core/listen";
import { MultiCategoryResourceManager } from "../core/MultiCategoryResourceManager";
import { PrefabConf } from "../core/PrefabConf";
import { NativeTools } from "../core/phone/NativeDefs";
import { SystemMgr } from "../core/phone/SystemMgr";
import { renewPopLayer } from "../core/popups/PopLayerMgr";
import { LocalStorageMgr } from "../core/storage/LocalStorageMgr";
import { StorageKeys } from "../core/storage/StorageKeys";
import { Component, layoutsHaveCome, logError, scenes, Toggle } from "../engine";
import { hasLoginPage } from "../net/login/hasLoginPage";
import { NetMgr } from "../net/NetMgr";
import { noteDevice } from "./noteDevice";
import { openSubject } from "./subjects";
import { BELOW_LOGO } from "./TitlePicture";

const { Ca } = EventDefs;
const { ios_login_type: IOS_LOGIN_TYPE, privacy_policy_agree: CONSENT } = StorageKeys.Global;

/** A quicker login shows no loading layer. */
const MOMENT_SECONDS = 0.5;
const DRESS_UP = ["head", "card", "chat", "gamebg", "clock"];

/** From here the player's consent leads to the connection, and the connection to the hall or the table. */
export class LogoScene extends Component {
  readonly clickBtnSubject = openSubject;

  override onEnable() {
    listen(this, {
      [Ca.login_fail]: () => this.showStartButton(),
      [Ca.user_notice]: () => this.showStartButton(),
    });
  }

  override async onLoad() {
    kl.init();
    kl.NET.pauseMsgConsume();
    await renewPopLayer();
    if (!this.isValid) return;
    kl.NET.resumeMsgConsume();
    if (hasLoginPage()) this.agreement.checked = LocalStorageMgr.getBoolean(CONSENT);
    noteDevice();
    if (SystemMgr.isNative) await this.renewFiles();
    if (this.isValid) this.startGame();
  }

  clickBtnStartGame(loginType: string) {
    if (!this.agreement.checked) return this.showPrivacyPolicy();
    if (SystemMgr.isNativeIOS) LocalStorageMgr.setItem(IOS_LOGIN_TYPE, loginType);
    // The platform's login may still be open, or have been left without a word.
    kl.NET.endSession();
    this.at("title/start").active = false;
    this.tellConsent();
  }

  /** Whatever fails, the game starts with the files that it has. */
  private async renewFiles() {
    try {
      const { renewFiles } = await import("./renewFiles");
      await renewFiles(this.at("title"));
    } catch (error) {
      logError("hot update", error);
    }
  }

  private get agreement() {
    return this.part("nd_proticol/toggle_agree", Toggle);
  }

  private startGame() {
    kl.NET.init();
    if (!hasLoginPage()) {
      LocalStorageMgr.setItem(CONSENT, true);
      return this.connect();
    }
    if (SystemMgr.isNativeIOS) this.checkWechat();
    if (LocalStorageMgr.getBoolean(CONSENT)) return this.tellConsent();
    this.showStartButton();
    this.showPrivacyPolicy();
  }

  /** Without WeChat on the device only the other button is left. */
  private checkWechat() {
    kl.PHONE_TOOL.checkWXAppInstalled((answer) => {
      const isInstalled = answer === "true";
      kl.DATACENTER.COMMON_DATA.WXAppInstalled = isInstalled;
      if (this.isValid) this.at("title/start/btn_login_weixin").active = isInstalled;
    });
  }

  private showStartButton() {
    this.unschedule(showProgress);
    if (hasLoginPage()) this.at("title/start").active = true;
  }

  private async showPrivacyPolicy() {
    await kl.POPLAYER_MGR?.open(PrefabConf.Hall.dialog_privacy, {
      clickAgree: () => this.answerPrivacy(true),
      clickDisagree: () => this.answerPrivacy(false),
    });
    kl.getOnline();
  }

  /** On iOS the player still chooses with which account he starts. */
  private answerPrivacy(agreed: boolean) {
    LocalStorageMgr.setItem(CONSENT, String(agreed));
    this.agreement.checked = agreed;
    this.at("title/start").active = !agreed || SystemMgr.isNativeIOS;
    if (agreed && SystemMgr.isNativeIOS) kl.PHONE_TOOL.agreePrivacyPolicy(() => {});
    else if (agreed) this.tellConsent();
  }

  /** The host begins its own part only now. When it doesn't let the game start yet, the player may ask it again. */
  private tellConsent() {
    kl.PHONE_TOOL.agreePrivacyPolicy(() => {
      LocalStorageMgr.setItem(CONSENT, true);
      kl.PHONE_TOOL.checkBootPermission((answer) => {
        if (answer !== "true") return this.showStartButton();
        EventMgr.remove(NativeTools.checkBootPermission);
        this.connect();
      });
    });
  }

  /** All that the hall will need is fetched while the server is told who plays. */
  private async connect() {
    this.scheduleOnce(showProgress, MOMENT_SECONDS);
    await kl.getOnline();
    if (!this.isValid) return;
    NetMgr.instance.startNetWork();
    const hall = scenes.preload("HallScene");
    bundleMgr.preloadPrefab(PrefabConf.Hall.hall_content.path);
    kl.AUDIO_MGR.init();
    kl.EXTMODULE_LOADER.loadBundle();
    const { instance: wardrobe } = MultiCategoryResourceManager;
    for (const category of DRESS_UP) wardrobe.loadCategoryConfig(category);
    // The table's cloth is as large as all that the hall waits for.
    await hall;
    const { bgIdx } = kl.AUDIO_MGR.getSettingData();
    // The first one looks like the felt below it, and is in no hurry: a new player waits for his gift.
    if (bgIdx === 0) await layoutsHaveCome();
    wardrobe.prepare(bgIdx + 1);
  }
}

/** Not over a dialog, such as the one that asks for the real name. */
async function showProgress() {
  const layer = kl.POPLAYER_MGR;
  if (!layer || layer.getCurPopNode()) return;
  const loading = await layer.showLoadingLayer({ progressBar: true, text: "玩命加载中，请稍后……" });
  // Native builds have the bar in the middle, where the logo is.
  if (SystemMgr.isNative) loading?.setPosition(BELOW_LOGO.x, BELOW_LOGO.y);
}
