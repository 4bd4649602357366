import { Button, Label, ProgressBar, RichText } from "../../engine";
import { kl } from "../kl";
import { DUDAV } from "../phone/DUDAV";
import { SystemMgr } from "../phone/SystemMgr";
import { LocalStorageMgr } from "../storage/LocalStorageMgr";
import { StorageKeys } from "../storage/StorageKeys";
import { downLoadFile } from "../utils/downloads";
import { getDownloadFilePath } from "../utils/files";
import { isSafe } from "../utils/http";
import type { CommonDialogOptions } from "./CommonDialog";
import { CommonDialog2 } from "./CommonDialog2";
import { CommonDialogBtnText } from "./CommonDialogTexts";

export interface UpdateOffer extends CommonDialogOptions {
  /** Empty when the player has to look for the new version himself. */
  downloadUrl: string;
  /** Whether the game can't go on without. */
  force: boolean;
  text?: string;
}

const MEGABYTE = 1 << 20;
/** What bar and words take from the text. */
const STRIP = 96;
const PAUSE_SECONDS = 0.2;

/** Offers a new version of the app, or asks for it. */
export class CommonDialogUpdate extends CommonDialog2 {
  private offer: UpdateOffer = { downloadUrl: "", force: false };
  /** Where the installer lies once it is there. */
  private installer = "";
  private hasFailed = false;

  override updateUI(offer: UpdateOffer) {
    this.offer = offer;
    const { force, downloadUrl } = offer;
    super.updateUI({
      ...offer,
      contentText: offer.text || usualText(offer),
      title: "有新版本",
      leftBtnText: force ? CommonDialogBtnText.quit : "下次",
      rightBtnText: downloadUrl && "更新",
    });
    if (offer.text) this.part("body/scroll/view/content/text", RichText).align = "left";
    this.at("body/btn_close").active = !force;
  }

  override clickBtnLeft() {
    this.clickBtnClose();
  }

  override clickBtnRight() {
    const { downloadUrl } = this.offer;
    if (this.installer) kl.PHONE_TOOL.installApk(this.installer);
    else if (isInstaller(downloadUrl)) this.startDownload(downloadUrl);
    else DUDAV.openAppStoreForUpdate(downloadUrl);
  }

  override clickBtnClose() {
    if (this.offer.force || this.hasFailed) DUDAV.exitApp();
    else this.close();
  }

  /** It goes on when the player closes the dialog. */
  startDownload(url: string) {
    const path = getDownloadFilePath(url, "apk");
    let [received, expected] = [0, 0];
    this.showDownload();
    downLoadFile(url, path, {
      progress: (...sizes) => {
        [received, expected] = sizes;
        this.showProgress(received, expected);
      },
      success: () => {
        if (received > 1 && received === expected) this.finish(path);
        else this.fail();
      },
      error: () => this.fail(),
    });
  }

  private showDownload() {
    const strip = this.at("body/download");
    if (!strip.active) this.takeRoom(STRIP);
    strip.active = true;
    this.say("");
    this.showProgress(0, 0);
    this.part("body/btn_right", Button).interactable = false;
  }

  private showProgress(received: number, expected: number) {
    if (!this.isValid) return;
    this.part("body/download/bar", ProgressBar).progress = received / expected;
    this.part("body/download/percent", Label).text = expected
      ? `${megabytes(received)}M/${megabytes(expected)}M`
      : "";
  }

  private finish(path: string) {
    LocalStorageMgr.setItem(StorageKeys.Global.apk_path, path);
    this.installer = path;
    this.end("下载完毕");
  }

  /** Who leaves now leaves the game, and may as well try again. */
  private fail() {
    this.hasFailed = true;
    this.end("下载出现点问题，请稍后重试……");
    if (!this.isValid) return;
    this.part("body/btn_left/txt", Label).text = CommonDialogBtnText.quit;
    this.at("body/btn_close").active = true;
  }

  private end(words: string) {
    if (!this.isValid) return;
    this.say(words);
    this.scheduleOnce(() => {
      this.part("body/btn_right", Button).interactable = true;
    }, PAUSE_SECONDS);
  }

  /** Either words or numbers stand below the bar. */
  private say(words: string) {
    this.part("body/download/desc", Label).text = words;
    this.at("body/download/percent").active = !words;
  }
}

function usualText({ downloadUrl, force }: UpdateOffer) {
  if (!downloadUrl) return "有新的版本更新，需要重新下载才能进游戏哦";
  if (force) return "有新版本必须升级，请点击确定后开始下载并安装最新版本";
  return "有新版本可以升级，需要下载并安装吗？";
}

/** Other addresses lead to a store or a page, or the browser may judge them. */
const isInstaller = (url: string) => SystemMgr.isNativeAndroid && isSafe(url) && /\.apk([?#]|$)/i.test(url);

const megabytes = (bytes: number) => (bytes / MEGABYTE).toFixed(1);
