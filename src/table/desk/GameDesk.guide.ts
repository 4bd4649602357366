import { GameMgr } from "../../common/game/GameMgr";
import { kl } from "../../core/kl";
import { PrefabConf } from "../../core/PrefabConf";
import { GuideManager } from "../lesson/GuideManager";
import { addToDesk } from "./addToDesk";
import type { GameDesk } from "./GameDesk";

const NAME = "guide_node";

export const guideOf = (desk: GameDesk) => desk.node.child(NAME)?.get(GuideManager);

/** Leads the player through his lesson. Without a guide he couldn't play on, and goes back to the hall. */
export async function openGuide(desk: GameDesk) {
  const start = kl.DATACENTER.GAME_DATA.startData;
  const guide = await addToDesk(desk, PrefabConf.Guandan.game_guide.path, GuideManager);
  if (guide) {
    guide.node.name = NAME;
    guide.updateUI({ gameController: desk.getMyPlayer()!.node });
    guide.nextFrame(() => guide.startGuide());
    kl.AUDIO_MGR.playGoldRainMusic();
  } else if (desk.isValid && kl.DATACENTER.GAME_DATA.startData === start) {
    GameMgr.instance.onClickBtnExitGame();
  }
}
