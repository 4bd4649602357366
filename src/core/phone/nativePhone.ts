/*
 * Serves the `Phone` interface on native builds by calls over the bridge. `tell` sends a call and
 * drops the answer, while `ask` turns the answer, which comes back under the call's own name, into
 * a promise. Two tasks go other ways: a picked picture is answered under a separate callback name,
 * and an upload reads the file and sends it by HTTP from here.
 */
import { type Phone, platform } from "../../platform";
import type { NativeKey } from "../EventDefs";
import { EventMgr } from "../EventMgr";
import { request } from "../utils/http";
import { isText, optional, parseJson, recordOf } from "../utils/json";
import { NativeBridgeMgr } from "./NativeBridgeMgr";
import { NativeSdkCallback, NativeTools } from "./NativeDefs";
import { SystemMgr } from "./SystemMgr";

/**
 * Text, because the bridge carries arguments as strings.
 */
const VIBRATION_MS = "400";

const isPickedFile = recordOf({ path: isText, fileData: optional(isText) });

/** The device behind the native host. */
export const nativePhone: Phone = {
  get brand() {
    return SystemMgr.isNativeIOS ? "IPHONE" : "android";
  },
  terminalInfo: () => ask(NativeTools.getTerminalInfo),
  networkType: () => ask(NativeTools.getNetWorkType, "{}"),
  vibrate: () => tell(NativeTools.phoneVibrate, VIBRATION_MS),
  showToast: (text) => tell(NativeTools.showToast, text),
  async copyText(data) {
    await ask(NativeTools.copyToClipboard, JSON.stringify({ data }));
  },
  pickPicture,
  /** The host takes the whole screen, and saves it itself. */
  captureScreen: () => ask(NativeTools.captureScreenToPhotosAlbum, "{}"),
  saveToAlbum: async () => {},
  async uploadFile(url, path) {
    const bytes = await platform.files!.read(path);
    console.info(`KLCore : upload ${path}, ${bytes.length} bytes`);
    return request(url, { body: bytes });
  },
};

function tell(name: NativeKey, text: string) {
  NativeBridgeMgr.instance.callNativeMethod(name, text);
}

/**
 * Questions of one name that wait together get the same answer. A call that throws resolves with
 * "" instead of rejecting.
 */
function ask(name: NativeKey, text = "") {
  return new Promise<string>((answer) => NativeBridgeMgr.instance.callNativeMethod(name, text, answer));
}

/** The host answers by an event of its own. An earlier call gets no answer any more. */
async function pickPicture(action: number, crop: number) {
  const eventName = NativeSdkCallback.UploadImageCallback;
  // Must come before the new registration, which it would otherwise remove too.
  EventMgr.remove(eventName);
  // Listens before the host is called, so that even an immediate answer is heard.
  const picked = new Promise<string>((answer) => EventMgr.once(eventName, answer));
  tell(NativeTools.chooseImageFromPhone, JSON.stringify({ action, crop, eventName }));
  const { path = "", fileData } = parseJson(await picked, isPickedFile, "KLCore : picked picture") ?? {};
  // File data in the answer is enough by itself; otherwise the file must exist at the path.
  if (fileData || platform.files?.exists(path)) return path;
  console.warn(`KLCore : no picture at "${path}"`);
  return undefined;
}
