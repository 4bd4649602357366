import { AniLevelCard } from "../../common/effects/AniLevelCard";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { PrefabConf } from "../../core/PrefabConf";
import { logError } from "../../engine";
import { addToDesk } from "./addToDesk";
import type { GameDesk } from "./GameDesk";

/**
 * Opens a deal with its level card, while the server's news wait. The scene goes on at the end of the effect; when it
 * cannot be shown, that end comes at once, so that the table never waits in vain.
 */
export async function showAniLevelCardAni(desk: GameDesk) {
  const { GAME_DATA } = kl.DATACENTER;
  const start = GAME_DATA.startData;
  kl.NET.pauseMsgConsume("levelCard");
  const effect = await addToDesk(desk, PrefabConf.Public.ani_level_card.path, AniLevelCard);
  if (!desk.isValid || GAME_DATA.startData !== start) return effect?.node.destroy();
  try {
    if (!effect) throw new Error("There is no effect to show");
    // What the player has said about doubling would stand behind the card.
    desk.getMyPlayer()?.showDoubleFlag(false);
    effect.initUI(GAME_DATA.level, desk.gameBackUICom.getlevelNodePos());
  } catch (error) {
    logError("level card", error);
    effect?.node.destroy();
    EventMgr.emit(EventDefs.Guandan.ani_level_card_finish);
  }
}
