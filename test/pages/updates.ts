/*
 * Shows the screens of an app update in named states, over a made-up native platform and an update
 * manager whose start does nothing. The platform and the manager hand their callbacks over, and
 * the module keeps them in variables so that the states can send events by hand. The states
 * therefore build on each other: `done` needs the download that `downloading` has begun, while
 * `fetching` and `connecting` need `setCallbacks` to have been called.
 */
import { kl } from "../../src/core/kl";
import { CommonDialogUpdate } from "../../src/core/popups/CommonDialogUpdate";
import { LocalStorageMgr } from "../../src/core/storage/LocalStorageMgr";
import { StorageKeys } from "../../src/core/storage/StorageKeys";
import { clock, scenes } from "../../src/engine";
import { type DownloadEvents, type Heard, usePlatform } from "../../src/platform";
import { noFiles } from "../unit/noFiles";
import { startGame } from "./startGame";

const MEGABYTE = 1 << 20;
const APP = "https://example.com/guandan.apk";
const ASKED = ["agreePrivacyPolicy", "checkBootPermission", "getVersionCode"];
const NEWS =
  "1、全新比赛场上线，每天都有好礼相送；<br/>2、牌桌更清晰，出牌更顺手；<br/>3、修复了已知问题。<br/>";

let download: Required<DownloadEvents>;
let showRatio: (ratio: number) => void;
let goOn: () => void;
let heard: Heard;

usePlatform({
  kind: "native",
  system: { name: "Android", version: "14", isMobile: true },
  host: {
    // Kept because `call` replies through it: each name in `ASKED` is heard as "true" before
    // `call` has returned.
    listen(_names, listener) {
      heard = listener;
    },
    // Nobody is logged in, so that the player waits.
    call: (name) => ASKED.includes(name) && heard(name, "true"),
  },
  files: {
    ...noFiles,
    download(_url, _path, events) {
      download = events;
      return { stop() {} };
    },
  },
});
await startGame("start", "hall/background");
LocalStorageMgr.setItem(StorageKeys.Global.privacy_policy_agree, true);
Object.assign(kl.HOT_UPDATE, {
  setCallbacks(finished: () => void, _success: () => void, progress: typeof showRatio) {
    goOn = finished;
    showRatio = progress;
  },
  start() {},
});

const offer = (force: boolean, text = "", downloadUrl = APP) =>
  kl.POPLAYER_MGR!.showCommonDialogUpdate({ downloadUrl, force, text });

async function fetchInstaller(force: boolean, text: string) {
  const dialog = await offer(force, text);
  dialog!.get(CommonDialogUpdate)!.startDownload(APP);
  // What comes at once is not told.
  await clock.wait(50);
  // About 36.5 percent, as 31.4 / 86 = 0.365, so the bar stands partly filled.
  download.progress(31.4 * MEGABYTE, 86 * MEGABYTE);
}

const states: Record<string, () => unknown> = {
  async checking() {
    await scenes.load("LogoScene");
    while (!scenes.root.find("title/hotupdate_bar/checking")?.active) await clock.wait(50);
  },
  fetching: () => showRatio(0.43),
  async connecting() {
    goOn();
    while (!kl.POPLAYER_MGR!.findPopNodeByName("LoadingLayer")) await clock.wait(50);
  },
  offered: () => offer(false),
  forced: () => offer(true, NEWS),
  noAddress: () => offer(true, "", ""),
  downloading: () => fetchInstaller(true, NEWS),
  done() {
    download.progress(86 * MEGABYTE, 86 * MEGABYTE);
    download.success();
  },
  async failed() {
    // The error must follow `fetchInstaller`, which waits until the download has handed over its
    // events. Six times the news makes eighteen points of text.
    await fetchInstaller(false, NEWS.repeat(6));
    download.error("no answer");
  },
};

// Hands back what the state returns, so a caller can await the asynchronous ones.
window.show = (name) => states[name]!();
