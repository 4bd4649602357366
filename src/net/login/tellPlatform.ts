import { DUDAV } from "../../core/DUDAV";
import { kl } from "../../core/kl";
import { platformSdk } from "../../core/platformSdk";
import { SystemMgr } from "../../core/SystemMgr";

/** The host of a native build and the mini game's share menu want to know who plays. */
export function tellPlatform() {
  if (SystemMgr.isNative) tellHost();
  if (!SystemMgr.isWechatGame) return;
  const sdk = platformSdk();
  sdk?.onShareAppMessage?.();
  sdk?.onShareTimeline?.();
}

function tellHost() {
  const { userID: userId, nickname } = kl.DATACENTER.USER_DATA;
  const { CONFIG } = kl;
  DUDAV.loginGameSuccess({
    userId,
    nickname,
    op: CONFIG.OP,
    sp: CONFIG.SP,
    gameId: CONFIG.GAME_ID,
    gameName: CONFIG.GAME_NAME,
    gameVersion: CONFIG.GAME_VERSION,
    gameHallId: CONFIG.GAME_HALLID,
    gameLanguage: CONFIG.GAME_LANGUAGE,
  });
}
