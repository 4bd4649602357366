import { bundleMgr } from "../../core/BundleMgr";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { PrefabConf } from "../../core/PrefabConf";
import { logError, type Node } from "../../engine";
import { AniGoldRain, type GoldRain } from "./AniGoldRain";

const { path } = PrefabConf.Hall.ani_goldrain;

/** A new player's first gold rains onto his counter, which shows all of it at the end, also when no rain can be had. */
export async function rainGold(parent: Node, rain: GoldRain) {
  try {
    const node = await bundleMgr.loadAndInstantiatePrefab(path);
    const gold = node.get(AniGoldRain)!;
    gold.updatePopupConfig({ path, popName: "AniGoldRain" });
    if (parent.isValid) parent.addChild(node);
    else node.destroy();
    if (parent.isValid) gold.playAniGold(rain);
  } catch (error) {
    const { GAME_DATA, USER_DATA } = kl.DATACENTER;
    logError("gold rain", error);
    GAME_DATA.isNewUserQuickStart = false;
    EventMgr.emit(EventDefs.User.update_gold, USER_DATA.gold);
  }
}
