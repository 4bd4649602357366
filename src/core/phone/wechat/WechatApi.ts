/*
 * Describes to the compiler what the client uses of the mini-game platform, and hands that
 * platform out through `wx`. The calls are merged into the platform layer's own `MiniGameApi`, so
 * `platform.miniGame` has them without a cast. Many of them take their outcome handlers within the
 * options, which is what `Ends` adds; those whose names begin with `on` register a function
 * instead. `wx` asserts that the mini game is there, so it must not be used on other platforms.
 */
import { platform } from "../../../platform";
import type { EnterOptions, WechatProfile } from "../SdkFactory";

export interface WechatError {
  errMsg?: string;
}

/** What a player sends to a chat, shows on his timeline or keeps. */
export interface ShareContent {
  title: string;
  imageUrl: string;
  imageUrlId?: string;
  /**
   * `Sharing` fills the two preview fields for the timeline and sets `disableForward` for
   * favourites.
   */
  imagePreviewUrl?: string;
  imagePreviewUrlId?: string;
  query: string;
  disableForward?: boolean;
}

/**
 * Everything may be left out here, but `showModal` takes these as `Required`, so the defaults have
 * to be filled in before the call.
 */
export interface ModalOptions {
  title?: string;
  content?: string;
  showCancel?: boolean;
  cancelText?: string;
  confirmText?: string;
}

/** An advertisement that fills the screen. */
export interface FullScreenAd {
  /**
   * Both promises may reject, `show` for one when no ad is ready; the caller has to handle that.
   */
  load(): Promise<unknown>;
  show(): Promise<unknown>;
}

export interface RewardedVideoAd extends FullScreenAd {
  /**
   * The argument may be missing. `useFallbackSharePage` tells that a page to share stands in for
   * the video.
   */
  onLoad(heard: (ad?: { useFallbackSharePage?: boolean }) => void): void;
  onError(heard: (error: WechatError) => void): void;
  /** Older platforms say nothing of how it was closed. */
  onClose(heard: (end?: { isEnded: boolean }) => void): void;
  /**
   * The `off...` calls take no argument here, so a single listener can't be named for removal.
   */
  offLoad(): void;
  offError(): void;
  offClose(): void;
}

export interface UserInfoButton {
  /** Without a profile when the player declines. */
  onTap(heard: (answer: Partial<WechatProfile> & WechatError) => void): void;
  /**
   * The platform draws the button over the game, and it stays there until this is called.
   */
  destroy(): void;
}

/**
 * `type` decides which other field is needed, so a text button without text doesn't compile.
 */
type ButtonLook = { type: "image"; image: string } | { type: "text"; text: string };

interface UpdateManager {
  onCheckForUpdate(heard: (answer: { hasUpdate: boolean }) => void): void;
  onUpdateReady(heard: () => void): void;
  onUpdateFailed(heard: () => void): void;
  /**
   * Restarts the game into the new version, so it belongs after `onUpdateReady`.
   */
  applyUpdate(): void;
}

declare module "../../../platform/minigame/MiniGameApi" {
  /** What only the mini game can do. */
  interface MiniGameApi {
    login(options: { timeout: number } & Ends<{ code: string }>): void;
    checkSession(options: Ends): void;
    /**
     * The keys are scopes such as "scope.userInfo". A scope that is absent has not been asked for
     * yet, while false means that the player refused.
     */
    getSetting(options: Ends<{ authSetting: Partial<Record<string, boolean>> }>): void;
    getUserInfo(options: { withCredentials: boolean; lang: string } & Ends<Partial<WechatProfile>>): void;
    createUserInfoButton(
      options: ButtonLook & {
        withCredentials: boolean;
        style: Record<"left" | "top" | "width" | "height", number>;
      },
    ): UserInfoButton;

    createRewardedVideoAd(options: { adUnitId: string }): RewardedVideoAd;
    createInterstitialAd(options: { adUnitId: string }): FullScreenAd;

    showShareMenu(options: { withShareTicket: boolean; menus: string[] } & Ends): void;
    updateShareMenu(options: object): void;
    shareAppMessage(content: ShareContent): void;
    /**
     * The content is the function's return value, so it must be ready without waiting.
     */
    onShareAppMessage(answer: () => ShareContent): void;
    onShareTimeline(answer: () => ShareContent): void;
    onAddToFavorites(answer: () => ShareContent): void;
    onShareMessageToFriend(answer: () => ShareContent): void;
    setMessageToFriendQuery(options: object): boolean;

    /**
     * The launch options stay those of the cold start, while the enter options are those of the
     * latest return to the game.
     */
    getLaunchOptionsSync(): EnterOptions;
    getEnterOptionsSync(): EnterOptions;
    navigateToMiniProgram(options: { appId?: string; path: string; extraData?: object } & Ends): void;
    /**
     * Optional because older platforms lack it; check for it before the call.
     */
    getUpdateManager?(): UpdateManager;

    showModal(options: Required<ModalOptions> & Ends<{ confirm: boolean }>): void;
    setKeepScreenOn(options: { keepScreenOn: boolean } & Ends): void;
    onNetworkWeakChange(heard: (status: { weakNet: boolean }) => void): void;
    onMemoryWarning(heard: () => void): void;
    previewImage(options: { urls: string[]; current?: string }): void;
    requestMidasPayment(order: object): void;
    /**
     * `allow_pay` comes as a boolean or a number, and `data` may be missing, so test for truth
     * rather than compare with true.
     */
    checkIsSupportMidasPayment?(options: Ends<{ data?: { allow_pay?: boolean | number } }>): void;
    openCustomerServiceConversation(options: { sessionFrom: string } & Ends): void;
    openCustomerServiceChat(options: { extInfo: { url: string }; corpId: string } & Ends): void;
    /**
     * Values are strings, so a score has to be turned into text first.
     */
    setUserCloudStorage(options: { KVDataList: { key: string; value: string }[] } & Ends): void;
    removeUserCloudStorage(options: { keyList: string[] } & Ends): void;
    /**
     * Messages go one way: the open data context can draw with them but returns nothing here.
     */
    getOpenDataContext(): { postMessage(message: object): void };
  }
}

/** The mini game's platform itself. */
export const wx = () => platform.miniGame!;
