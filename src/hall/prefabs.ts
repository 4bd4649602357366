import { type Layouts, withPictures } from "../core/BundleMgr";
import { PrefabConf } from "../core/PrefabConf";
import type { GameZoneList } from "./GameZoneList";
import { middleIcons } from "./middleIcons";
import type { Setting } from "./Setting";

const { Hall } = PrefabConf;

declare module "../core/Screens" {
  interface Screens {
    "Hall/Gamezone/gamezone_list": GameZoneList;
    "Hall/setting_node": Setting;
  }
}

export const prefabs: Layouts = {
  [Hall.setting_node.path]: withPictures(
    ["common", "cards", "table/felt-jade"],
    () => import("./Setting.prefab"),
  ),
  [Hall.hall_content.path]: withPictures(["common", "hall", "own"], () => import("./HallContent.prefab")),
  [Hall.gamezone_list.path]: withPictures(
    ["common", "hall", "zones", "backdrop"],
    () => import("./GameZoneList.prefab"),
  ),
  [Hall.gamezone_icon.path]: withPictures(["common", "hall", "zones"], () => import("./GameZoneIcon.prefab")),
  ...middleIcons,
};
