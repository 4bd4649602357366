import type { EGender } from "../../wire/accounts";
import type { ChargeRequest } from "./SdkConstants";
import { ESdkLoginType } from "./SdkConstants";
import { SystemMgr } from "./SystemMgr";
import type { WechatSDK } from "./wechat/WechatSDK";

/** What the platform is told of the build when it starts. */
export interface SdkRecord extends Partial<WechatSettings> {
  sp: number;
  op: number;
  gameId: number;
  gameHallId: number;
  gameVersion: string;
  gameLanguage: number;
  gameName: string;
  testMode: boolean;
}

/** What the mini game's platform is told besides. */
export interface WechatSettings {
  appId: string;
  /** The offer by which players buy the game's currency, and where the platform keeps that. */
  chargeId: string;
  zoneId: string;
  /** 0 for real money. */
  chargeEnv: number;
  shareSwitch: boolean;
  shareTitle: string;
  shareImageUrlId: string;
}

/** Another mini program to open. */
export interface MiniProgram {
  appid?: string;
  path: string;
  title?: string;
  desc?: string;
  extradata?: object;
}

/** What is shared, and what the invited player brings back. Every field has a default. */
export interface ShareMessage {
  shareTitle?: string;
  shareImageUrl?: string;
  shareImageUrlId?: string;
  shareImagePath?: string;
  shareScene?: string;
  shareType?: number;
  roomNo?: number;
  teamNo?: number;
  matchId?: number;
  matchPwd?: string;
  otherBonusReqType?: number;
  activityTaskId?: number;
  playId?: number;
}

/** What the mini-game platform tells of a player who lets it, and a proof of that for the server. */
export interface WechatProfile {
  userInfo: WechatUser;
  iv: string;
  encryptedData: string;
}

export interface WechatUser {
  nickName: string;
  gender: EGender;
  province: string;
  city: string;
  avatarUrl: string;
}

/** What the mini game was opened with this time. */
export interface EnterOptions {
  scene?: number;
  query?: Partial<Record<string, string>>;
  referrerInfo?: { extraData?: unknown };
}

export interface ChargeSdk {
  init?(settings: Partial<WechatSettings>): void;
  charge(request: ChargeRequest): void;
  checkCachedOrder(): void;
}

export interface AdSdk {
  showVideoAd(adCodeId: string, onSuccess: () => void, onFail: (code?: number) => void): boolean;
  showInterstitialAd(adCodeId: string, onSuccess: () => void, onFail: () => void): boolean;
  showBannerAd(
    onSuccess: () => void,
    onFail: () => void,
    sceneId: number,
    adCodeId: string,
    posY: number,
    width: number,
  ): boolean;
  closeBannerAd(): void;
  reportNativeInfo?(info: unknown): void;
}

/** The SDK objects of platforms without a native host, by their type. */
class SdkRegistry<Sdk> {
  private readonly sdks = new Map<number, Sdk>();

  register(type: number, sdk: Sdk) {
    this.sdks.set(type, sdk);
  }

  getInstance(type: number) {
    return this.sdks.get(type);
  }
}

/** The mini game knows one login, whatever type the build names. */
class LoginSdkRegistry extends SdkRegistry<WechatSDK> {
  override getInstance(type: number) {
    return super.getInstance(SystemMgr.isWechatGame ? ESdkLoginType.eWeiXin : type);
  }
}

export const SdkBaseFactory = new LoginSdkRegistry();
export const ChargeFactory = new SdkRegistry<ChargeSdk>();
export const AdFactory = new SdkRegistry<AdSdk>();
