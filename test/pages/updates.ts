import { kl } from "../../src/core/kl";
import { CommonDialogUpdate } from "../../src/core/popups/CommonDialogUpdate";
import { clock, scenes } from "../../src/engine";
import { type DownloadEvents, usePlatform } from "../../src/platform";
import { noFiles } from "../noFiles";
import { startGame } from "./startGame";

const MEGABYTE = 1 << 20;
const APP = "https://example.com/guandan.apk";
const NEWS =
  "1、全新比赛场上线，每天都有好礼相送；<br/>2、牌桌更清晰，出牌更顺手；<br/>3、修复了已知问题。<br/>";

let download: Required<DownloadEvents>;
let showRatio: (ratio: number) => void;

usePlatform({
  kind: "native",
  system: { name: "Android", version: "14", isMobile: true },
  host: { listen() {}, call() {} },
  files: {
    ...noFiles,
    download(_url, _path, events) {
      download = events;
      return { stop() {} };
    },
  },
});
await startGame("start", "hall/background");
Object.assign(kl.PHONE_TOOL, { getVersionCodeAsync: async () => "1" });
Object.assign(kl.HOT_UPDATE, {
  setCallbacks(_finished: () => void, _success: () => void, progress: typeof showRatio) {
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
  download.progress(31.4 * MEGABYTE, 86 * MEGABYTE);
}

const states: Record<string, () => unknown> = {
  async checking() {
    await scenes.load("LogoScene");
    while (!scenes.root.find("title/hotupdate_bar/checking")?.active) await clock.wait(50);
  },
  fetching: () => showRatio(0.43),
  offered: () => offer(false),
  forced: () => offer(true, NEWS),
  noAddress: () => offer(true, "", ""),
  downloading: () => fetchInstaller(true, NEWS),
  done() {
    download.progress(86 * MEGABYTE, 86 * MEGABYTE);
    download.success();
  },
  async failed() {
    await fetchInstaller(false, NEWS.repeat(6));
    download.error("no answer");
  },
};

window.show = async (name) => {
  await states[name]!();
};
