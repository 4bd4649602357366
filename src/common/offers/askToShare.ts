import { kl } from "../../core/kl";
import { SystemMgr } from "../../core/phone/SystemMgr";
import type { Stop } from "./Walk";

/** Only the mini game has these screens. */
export const WX_SHARE = "Hall/wx_share" as const;
export const WX_FAVORITES = "Hall/wx_favorites" as const;

/** Each comes once while the game runs. */
const toCome = [WX_SHARE, WX_FAVORITES];

/** Asks a winner on the mini game to tell others of it, and after another win to keep the game at hand. */
export function askToShare(): Stop {
  const winBean = kl.DATACENTER.GAME_DATA.overData?.myLostFortune ?? 0;
  if (!SystemMgr.isWechatGame || !kl.CONFIG.USE_SHARE || winBean <= 0) return undefined;
  const path = toCome.shift();
  return path ? kl.POPLAYER_MGR?.open({ path }, { winBean }) : undefined;
}
