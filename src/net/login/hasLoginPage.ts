import { kl } from "../../core/kl";
import { SystemMgr } from "../../core/phone/SystemMgr";

/** Where the player starts the game by a button and agrees to its terms. Other editions have done that before. */
export function hasLoginPage(): boolean {
  return !SystemMgr.isWechatGame && !kl.CONFIG.isPelora && !kl.CONFIG.isNoctar;
}
