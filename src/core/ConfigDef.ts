/*
 * Holds the build's fixed identifiers, version and feature switches, together with the channel,
 * the one value here that can change while the game runs. The constructor settles the channel
 * first, then sets the test mode of NetAddress, and last hands DUDAV a record made from these
 * values. Edition names and channel checks are getters over the current channel, so a switch shows
 * in them at once and nothing has to be refreshed.
 */
import { ESPConfig } from "../wire/app";
import { NetAddress } from "./NetAddress";
import { DUDAV } from "./phone/DUDAV";
import { ESdkLoginType } from "./phone/SdkConstants";
import type { SdkRecord } from "./phone/SdkFactory";
import { SystemMgr } from "./phone/SystemMgr";
import { settings } from "./settings";
import { LocalStorageMgr } from "./storage/LocalStorageMgr";
import { StorageKeys } from "./storage/StorageKeys";
import { GAME_VERSION } from "./version";

const NATIVE_IOS_HALLID = 4041411;

export const WX_APPID = settings.wxAppId;

/** What the build decides: identifiers, version, channel and features. */
export class ConfigDef {
  /** The channel whose logo the launch scene shows. */
  static readonly spToFirstScene: number = ESPConfig.eOrbelGame;

  readonly PACKAGE_NAME = settings.packageName;
  readonly CHILD_PAY_LIMIT = false;
  readonly LOCATION_AK_IOS = settings.locationKeyIos;
  readonly LOCATION_AK_ANDROID = settings.locationKeyAndroid;
  readonly LOCATION_HASH_CODE = settings.locationCertificate;

  readonly OP = 11;
  readonly GAME_ID = 1017;
  /**
   * Chosen once, when the object is built: 4041411 on native iOS, 4041311 everywhere else.
   */
  readonly GAME_HALLID = SystemMgr.isNativeIOS ? NATIVE_IOS_HALLID : 4041311;
  readonly GAME_SIGNID = 10010010;
  readonly GAME_MODULEID = 1017;
  readonly GAME_LANGUAGE = 1;
  readonly SERVICE_PHONE_NUMBER = "";

  readonly GAME_VERSION = GAME_VERSION;
  readonly GAME_VERSION_CODE = 260731;
  /**
   * Field initialisers run from top to bottom, so this must stay below the two fields it joins.
   * The result is the version, an underscore and 260731.
   */
  readonly GAME_VERSION_INNER = `${this.GAME_VERSION}_${this.GAME_VERSION_CODE}`;

  readonly USE_ROBOT_PLAYTIP: boolean = false;
  readonly isTestMode = settings.isTestMode;
  readonly LOGIN_TYPE: ESdkLoginType = ESdkLoginType.eKelo;
  readonly USE_VIDEO_AD = settings.hasVideos;
  readonly USE_SHARE = settings.canShare;
  readonly USE_PAY = settings.canCharge;

  /**
   * The channel of a first start, kept when storage holds no usable one.
   */
  private _sp: number = ESPConfig.eOrbelGame;

  constructor() {
    // Must come before the record is built below, or the SDK would be told the default channel
    // instead of the stored one.
    this._sp = this.getlocalStorageSp() ?? this._sp;
    NetAddress.instance.testMode = this.isTestMode;
    DUDAV.init(this.LOGIN_TYPE, this.sdkRecord);
  }

  /** The channel: it selects the edition's name, look and features from the moment it is set. */
  get SP() {
    return this._sp;
  }
  /**
   * Changes the running game only; saveSpToLocalStorage also keeps the channel for the next start.
   */
  set SP(sp: number) {
    console.info(`tabo-h5 : SP ${this._sp} -> ${sp}`);
    this._sp = sp;
  }

  get GAME_NAME() {
    return this.isLumoGuandan ? "Lumo掼蛋" : "Zarvo掼蛋";
  }
  /** Under which the web service keeps the edition's help texts. */
  get CATEGORYID() {
    return this.isLumoGuandan ? "LMVGuandan" : "RZGuandan";
  }

  get isKelo() {
    return this.LOGIN_TYPE === ESdkLoginType.eKelo;
  }
  get isTesmoSP() {
    return this.SP === ESPConfig.eTesmoSP;
  }
  /**
   * Two channels count as one here.
   */
  get isPelora() {
    return this.SP === ESPConfig.ePelora_01 || this.SP === ESPConfig.ePelora_02;
  }
  get isDefaultSP() {
    return this.SP === ESPConfig.eDefaultSP;
  }
  get isYSDK() {
    return this.SP === ESPConfig.eYSDK;
  }
  /** The second edition. */
  get isLumoGuandan() {
    return this.isYSDK;
  }
  get isAndroidHuawei() {
    return this.SP === ESPConfig.eHuaWei_Android;
  }
  get isAndroidHonor() {
    return this.SP === ESPConfig.eHonor;
  }
  get isAndroidWeiXin() {
    return this.SP === ESPConfig.eWeiXin_Android;
  }
  /** The themed edition. */
  get isNoctar() {
    return this.SP === ESPConfig.eNoctar_WeiXin;
  }
  get isReviewEnabled() {
    return true;
  }

  /** The channel that an earlier start was switched to. */
  getlocalStorageSp() {
    // With nothing stored the empty default parses to NaN. Text after the leading digits is
    // ignored, so "12x" reads as 12.
    const sp = Number.parseInt(LocalStorageMgr.getItem(StorageKeys.User.sp, ""), 10);
    // NaN fails this comparison as zero and negatives do, so the constructor's ?? sees undefined
    // and keeps the default.
    return sp > 0 ? sp : undefined;
  }

  /**
   * Goes through the setter, so the edition changes now, and the constructor of the next start
   * reads the same value back.
   */
  saveSpToLocalStorage(sp: number) {
    this.SP = sp;
    LocalStorageMgr.setItem(StorageKeys.User.sp, sp);
  }

  /** What the mini game's wrapper and its payment are told beside the rest. */
  get wechatConfig() {
    return {
      appId: WX_APPID,
      chargeId: settings.wxChargeId,
      zoneId: "1",
      chargeEnv: 0,
      shareSwitch: true,
      shareTitle: `睡觉吃饭，${this.GAME_NAME}！`,
      shareImageUrlId: settings.wxShareImageId,
      hallId: this.GAME_HALLID,
      gameId: this.GAME_ID,
      gameVersion: this.GAME_VERSION,
    };
  }

  /**
   * Put together anew at each read from the current channel. On WeChat the wrapper's fields are
   * spread in last; gameId and gameVersion occur in both sets with equal values, so the overlap
   * changes nothing. Elsewhere the spread of false adds no fields.
   */
  private get sdkRecord(): SdkRecord {
    return {
      sp: this.SP,
      op: this.OP,
      gameId: this.GAME_ID,
      gameHallId: this.GAME_HALLID,
      gameVersion: this.GAME_VERSION,
      gameLanguage: this.GAME_LANGUAGE,
      gameName: this.GAME_NAME,
      testMode: this.isTestMode,
      ...(SystemMgr.isWechatGame && this.wechatConfig),
    };
  }
}
