import { bundleMgr } from "../../core/BundleMgr";
import { kl } from "../../core/kl";
import { PopComponent } from "../../core/popups/PopComponent";
import { type ComponentType, logError } from "../../engine";
import type { GameDesk } from "./GameDesk";

/** The game says something in the place that it has for that. */
export function tell<T extends PopComponent>(desk: GameDesk, path: string, type: ComponentType<T>) {
  return addToDesk(desk, path, type, "notice");
}

/** Puts a small screen on the desk, under the name of its component, unless the deal has ended before it came. */
export async function addToDesk<T extends PopComponent>(
  desk: GameDesk,
  path: string,
  type: ComponentType<T>,
  place = "",
): Promise<T | undefined> {
  const start = kl.DATACENTER.GAME_DATA.startData;
  try {
    const node = await bundleMgr.loadAndInstantiatePrefab(path);
    if (desk.isValid && kl.DATACENTER.GAME_DATA.startData === start) {
      node.name = type.name;
      node.get(PopComponent)?.updatePopupConfig({ path, popName: type.name });
      return desk.at(place).addChild(node).get(type);
    }
    node.destroy();
  } catch (error) {
    logError(type.name, error);
  }
  return undefined;
}
