import { type Box, clock, logError } from "../../engine";
import { platform } from "../../platform";
import type { NativeKey } from "../EventDefs";
import { kl } from "../kl";
import { NetAddress } from "../NetAddress";
import { LocalStorageMgr } from "../storage/LocalStorageMgr";
import { StorageKeys } from "../storage/StorageKeys";
import { IOS_DEVICE_MODEL_MAP } from "../TypeDefs";
import { getOSInfo } from "../utils/device";
import { type HttpCallback, httpRequest } from "../utils/http";
import { NativeBridgeMgr } from "./NativeBridgeMgr";
import { NativeTools } from "./NativeDefs";
import { nativePhone } from "./nativePhone";
import { SystemMgr } from "./SystemMgr";

type Answer = (text: string) => void;

/** Bytes in a page, elsewhere the path of a file; nothing when the device can't read what was picked. */
export interface PickedPicture {
  data?: Uint8Array<ArrayBuffer> | string;
}

/** What `uploadImageFile` takes. */
export const EUpload = { eHead: 1, eComment: 2 } as const;

const ZERO_IDFA = "00000000-0000-0000-0000-000000000000";

/** Lets what was just changed be drawn before the screen is captured. */
const FRAME_MS = 16;

/** What the device does and tells, wherever the game runs. */
export class KLPhoneTool {
  /** Does nothing without a native host. */
  callNativeMethod(name: NativeKey, argText = "", callback?: Answer, isSync = true) {
    NativeBridgeMgr.instance.callNativeMethod(name, argText, callback, isSync);
  }

  /** The device's id, made up once. */
  get UUID() {
    const stored = LocalStorageMgr.getItem(StorageKeys.User.uuid);
    if (stored) return stored;
    const uuid = this.generateUUID().replaceAll("-", "");
    LocalStorageMgr.setItem(StorageKeys.User.uuid, uuid);
    return uuid;
  }

  /** Random, of version 4. `crypto.randomUUID` is closed to pages over plain http. */
  generateUUID() {
    const bytes = platform.randomBytes(16);
    bytes[6] = (bytes[6]! & 0x0f) | 0x40;
    bytes[8] = (bytes[8]! & 0x3f) | 0x80;
    const digits = Array.from(bytes, (byte) => byte.toString(16).padStart(2, "0")).join("");
    return digits.replace(/^(.{8})(.{4})(.{4})(.{4})/, "$1-$2-$3-$4-");
  }

  vibrate() {
    this.phone.vibrate();
  }

  showSysToast(text: string) {
    this.phone.showToast(text);
  }

  copyToClipboard(text: string, callback?: () => void) {
    this.phone.copyText(text).then(callback, logFault("copyToClipboard"));
  }

  getNetWorkType(callback: Answer) {
    this.phone.networkType().then(callback, () => callback("unkown"));
  }

  getBrand() {
    return this.phone.brand || "android";
  }

  /** As the server reported it. */
  getIpAddress() {
    return kl.DATACENTER.USER_DATA.user_ip;
  }

  readonly getOSInfo = getOSInfo;

  getTerminalInfo(callback: Answer) {
    const tell = (model?: string) => callback(model || this.getOSInfo());
    this.phone.terminalInfo().then(tell, (error) => {
      logFault("getTerminalInfo")(error);
      tell();
    });
  }

  /** The name under which an iPhone is sold. */
  convertTerminalInfo(model: string) {
    if (!SystemMgr.isNativeIOS) return model;
    return IOS_DEVICE_MODEL_MAP[model] ?? model.replace(",", " ");
  }

  getTrackId(callback: Answer) {
    if (SystemMgr.isNativeAndroid) this.callNativeMethod(NativeTools.getTrackId, "", callback);
    else callback("");
  }

  getVersionCode(callback: Answer) {
    this.ask(NativeTools.getVersionCode, callback, String(kl.CONFIG.GAME_VERSION_CODE));
  }

  /** The advertising id. */
  getIDFA(callback: Answer) {
    this.ask(NativeTools.getIDFA, callback, ZERO_IDFA, false);
  }

  getTrackIdAsync() {
    return new Promise<string>((answer) => this.getTrackId(answer));
  }

  getVersionCodeAsync() {
    return new Promise<string>((answer) => this.getVersionCode(answer));
  }

  async getIDFAAsync() {
    const idfa = await new Promise<string>((answer) => this.getIDFA(answer));
    return idfa.toLowerCase();
  }

  /** Only native builds answer. */
  getUniqueID(callback: Answer) {
    this.callNativeMethod(NativeTools.getUniqueID, "", callback);
  }

  /** Only native builds answer. */
  checkWXAppInstalled(callback: Answer) {
    this.callNativeMethod(NativeTools.isWXAppInstalled, "", callback);
  }

  agreePrivacyPolicy(callback: Answer) {
    this.askConsent(NativeTools.agreePrivacyPolicy, callback);
  }

  checkBootPermission(callback: Answer) {
    this.askConsent(NativeTools.checkBootPermission, callback);
  }

  saveSplashSdkType(type: number) {
    this.callNativeMethod(NativeTools.saveSplashSdkType, String(type));
  }

  installApk(path: string) {
    if (SystemMgr.isNativeAndroid) this.callNativeMethod(NativeTools.installApk, path);
  }

  /** Always false: the host is asked, but does not answer. */
  isAppInstalled(packageName: string) {
    if (SystemMgr.isNativeAndroid) this.callNativeMethod(NativeTools.checkApkInstalled, packageName);
    return false;
  }

  startUpApp(classScheme: string, packageName = "") {
    this.callNativeMethod(NativeTools.startUpApk, JSON.stringify({ classScheme, packageName }));
    return false;
  }

  /** Says, once the picture is taken, whether that was possible; saving it may take longer. */
  async captureScreenToPhotosAlbum(area: Box, successText: string) {
    await clock.wait(FRAME_MS);
    try {
      const path = await this.phone.captureScreen(area);
      this.phone.saveToAlbum(path, successText).catch(logFault("saveToAlbum"));
      return true;
    } catch (error) {
      logFault("captureScreen")(error);
      return false;
    }
  }

  /** Calls back with nothing when no picture was picked. */
  chooseImageFromPhone(callback: (picture?: PickedPicture) => void, action = 1, crop = 1) {
    this.phone.pickPicture(action, crop).then(
      (data) => callback(data ? { data } : undefined),
      (error) => {
        logFault("chooseImageFromPhone")(error);
        callback({});
      },
    );
    return true;
  }

  uploadImageFile(kind: number, query: string, filePath: string, fieldName: string, callback?: HttpCallback) {
    const { uploadCommentUrl, uploadHeadImgNativeUrl, uploadHeadImgUrl } = NetAddress.instance;
    const headPage = SystemMgr.isNative ? uploadHeadImgNativeUrl : uploadHeadImgUrl;
    const page = kind === EUpload.eHead ? headPage : uploadCommentUrl;
    this.phone
      .uploadFile(page + query, filePath, fieldName)
      .then((answer) => callback?.(...answer))
      .catch(logFault("uploadImageFile"));
  }

  /** Uploads what a page holds in memory, as a form. */
  uploadFile2(
    url: string,
    file: Blob,
    fieldName = "file",
    fields: Record<string, string> = {},
    callback?: HttpCallback,
  ) {
    // biome-ignore lint/style/noRestrictedGlobals: only a page holds files in memory.
    const form = new FormData();
    form.append(fieldName, file);
    for (const [name, value] of Object.entries(fields)) form.append(name, value);
    httpRequest(url, callback, { body: form });
  }

  private get phone() {
    return SystemMgr.isNative ? nativePhone : platform.phone;
  }

  /** Without a host, and when its call fails, the answer is `fallback`. */
  private ask(name: NativeKey, callback: Answer, fallback: string, isSync = true) {
    if (!SystemMgr.isNative) callback(fallback);
    else this.callNativeMethod(name, "{}", (text) => callback(text || fallback), isSync);
  }

  /** A browser has nothing to ask. A failed call is no consent. */
  private askConsent(name: NativeKey, callback: Answer) {
    if (SystemMgr.isBrowser) callback("true");
    else this.callNativeMethod(name, "", (text) => text && callback(text));
  }
}

function logFault(tool: string) {
  return (error: unknown) => logError(`KLCore : ${tool}`, error);
}
