import { kl } from "../../core/kl";
import { DUDAV } from "../../core/phone/DUDAV";

/** The host of a native build wants to know who plays. */
export function tellHost() {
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
