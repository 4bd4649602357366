import { kl } from "../../core/kl";
import { DUDAV } from "../../core/phone/DUDAV";
import { platformSdk } from "../../core/phone/platformSdk";
import { SystemMgr } from "../../core/phone/SystemMgr";
import { PopDialogComponent } from "../../core/popups/PopDialogComponent";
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

/** Asks a winner on the mini game to tell others of it, until he has: how long he stays away shows that. */
export abstract class WxPrompt extends PopDialogComponent {
  /** By each of these the platform tells that the player has done there what he was asked. */
  protected abstract readonly signs: readonly ("isClickShare" | "isAddToFavorites")[];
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

  /** The signs may be gone when the player is back. */
  private onAppHide() {
    this.leave = { time: Date.now(), isMeant: this.signs.some((sign) => platformSdk()?.[sign]) };
  }

  private onAppShow() {
    const { time = Date.now(), isMeant = false } = this.leave ?? {};
    this.leave = undefined;
    if (isMeant && Date.now() - time >= LEAST_AWAY_MS) this.close();
    else kl.POPLAYER_MGR?.showToast("分享失败！");
  }
}
