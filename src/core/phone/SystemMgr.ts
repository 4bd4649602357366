/*
 * Tells what the client runs on, by kind of build and by operating system. The getters read
 * `platform` at each access and keep nothing, so a platform installed later is seen at once.
 */
import { platform } from "../../platform";

/** Where the client runs. */
export class SystemMgr {
  static get isDebug() {
    // `env` is put there by the bundler; without it the client counts as no debug build.
    return import.meta.env?.DEV ?? false;
  }
  static get isNative() {
    return platform.kind === "native";
  }
  static get isBrowser() {
    return platform.kind === "browser";
  }
  static get isMobile() {
    return platform.system.isMobile;
  }
  /**
   * True in a browser on Android as well; `isNativeAndroid` asks for the native host too.
   */
  static get isOSAndroid() {
    return platform.system.name === "Android";
  }
  static get isOSIOS() {
    return platform.system.name === "iOS";
  }
  static get isOSHarmony() {
    return platform.system.name === "HarmonyOS";
  }
  static get isWechatGame() {
    return platform.kind === "minigame";
  }
  static get isWechatGameIOS() {
    return SystemMgr.isWechatGame && SystemMgr.isOSIOS;
  }
  static get isNativeAndroid() {
    return SystemMgr.isNative && SystemMgr.isOSAndroid;
  }
  static get isNativeIOS() {
    return SystemMgr.isNative && SystemMgr.isOSIOS;
  }
  static get isNativeHarmony() {
    return SystemMgr.isNative && SystemMgr.isOSHarmony;
  }
  /** Harmony's host answers a call at once, the others by an event. */
  static get useNativeEventBridge() {
    return SystemMgr.isNativeAndroid || SystemMgr.isNativeIOS;
  }
}
