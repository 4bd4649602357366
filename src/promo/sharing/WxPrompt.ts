import { DUDAV } from "../../core/DUDAV";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { listen } from "../../core/listen";
import { PopDialogComponent } from "../../core/PopDialogComponent";
import { platformSdk } from "../../core/platformSdk";
import { SystemMgr } from "../../core/SystemMgr";
import { game, Label, RichText } from "../../engine";

/** Who is back sooner has not shared anything. */
const LEAST_AWAY_MS = 2500;

/** Beside the coin. */
const ROOM = 460;

export interface PromptData {
  /** What the player has just won. */
  winBean?: number;
  closeCallback?: () => void;
}

/** Asks a winner on the mini game to tell others of it. How long he stays away shows whether he has. */
export abstract class WxPrompt extends PopDialogComponent {
  /** By which the platform tells what the player has done there. */
  protected abstract readonly sign: "isClickShare" | "isAddToFavorites";
  private closeCallback: (() => void) | undefined;
  /** When the player left for the platform, and whether for what he was asked. */
  private leave: { time: number; isMeant: boolean } | undefined;

  override onEnable() {
    game.on("hidden", this.onAppHide, this);
    game.on("shown", this.onAppShow, this);
  }

  override onDisable() {
    game.forget(this);
  }

  override onDestroy() {
    this.closeCallback?.();
  }

  updateUI({ winBean = 0, closeCallback }: PromptData) {
    this.closeCallback = closeCallback;
    const coins = kl.I18N.getString("STR_ZENT");
    const win = this.part("body/win/lbWinZent", RichText);
    win.text = `<color=#ffff00>${winBean}</c><size=90><color=#ffffff>${coins}</color></size>`;
    win.node.scale = Math.min(1, ROOM / win.node.width);
    this.part("body/lbShareAward", Label).text = kl.DATACENTER.USER_DATA.wxShareAwardDesc;
  }

  clickBtnShare() {
    if (SystemMgr.isWechatGame) DUDAV.shareAppMessage({});
  }

  clickBtnClose() {
    this.close();
  }

  /** The sign is gone when the player is back. */
  private onAppHide() {
    this.leave = { time: Date.now(), isMeant: !!platformSdk()?.[this.sign] };
  }

  private onAppShow() {
    const { time = Date.now(), isMeant = false } = this.leave ?? {};
    this.leave = undefined;
    const isDone = isMeant && Date.now() - time >= LEAST_AWAY_MS;
    if (isDone) listen(this, { [EventDefs.Dialog.close_award_result_dialog]: () => this.close() });
    else kl.POPLAYER_MGR?.showToast("分享失败！");
  }
}
