import { dropOldUpdate } from "../core/launch/dropOldUpdate";
import { restartSoon } from "../core/launch/restartSoon";
import { SystemMgr } from "../core/phone/SystemMgr";
import { getHotUpdateWritablePath } from "../core/utils/files";
import { guard, logError } from "../engine";

/** Renews the installed game's files. Whatever fails, the game goes on with those that it has. */
export class KLHotUpdate {
  /** Until the game goes on or starts again. */
  updating = false;
  private finishedCallback = () => {};
  private successCallback = () => {};
  private progressCallback: (ratio: number) => void = () => {};

  /** A run that is under way turns to whoever asked last. */
  setCallbacks(finished: () => void, success: () => void, progress: (ratio: number) => void) {
    this.finishedCallback = finished;
    this.successCallback = success;
    this.progressCallback = progress;
  }

  /** Takes the path of the manifest that the app came with, and the app's version code. */
  async start(manifestUrl: string, version: string) {
    if (this.updating || !SystemMgr.isNative || dropOldUpdate(version)) return;
    this.updating = true;
    if (await this.renew(manifestUrl, getHotUpdateWritablePath(version))) {
      guard("KLHotUpdate", () => this.successCallback());
      restartSoon("热更成功，重启游戏");
    } else {
      this.updating = false;
      guard("KLHotUpdate", () => this.finishedCallback());
    }
  }

  /** Says whether the next start brings a new version. */
  private async renew(manifestUrl: string, folder: string) {
    try {
      const { renewGame } = await import("./update/renewGame");
      return await renewGame(manifestUrl, folder, (ratio) => this.progressCallback(ratio));
    } catch (error) {
      logError("KLHotUpdate", error);
      return false;
    }
  }
}
