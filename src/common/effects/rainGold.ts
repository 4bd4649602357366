import { bundleMgr } from "../../core/BundleMgr";
import { PrefabConf } from "../../core/PrefabConf";
import { logError, type Node, type Point } from "../../engine";
import { leaveToRain, openFirstGift } from "../../net/items/firstGift";
import { AniGoldRain } from "./AniGoldRain";

const { path } = PrefabConf.Hall.ani_goldrain;

/** A new player's first gold rains onto his counter, which shows all of it at the end, also when no rain can be had. */
export async function rainGold(parent: Node, counter: Point) {
  openFirstGift();
  try {
    const node = await bundleMgr.loadAndInstantiatePrefab(path);
    const rain = node.get(AniGoldRain)!;
    rain.updatePopupConfig({ path, popName: "AniGoldRain" });
    if (parent.isValid) {
      parent.addChild(node);
      return rain.playAniGold(counter);
    }
    node.destroy();
  } catch (error) {
    logError("gold rain", error);
  }
  leaveToRain(0);
}
