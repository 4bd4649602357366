/*
 * Maps the paths of two seat prefabs to their picture groups and a loader; a layout module is
 * imported when its loader runs, not along with this map.
 */
import { type Layouts, withPictures } from "../../core/BundleMgr";
import { PrefabConf } from "../../core/PrefabConf";

export const seatPrefabs: Layouts = {
  [PrefabConf.Guandan.face_player.path]: withPictures(
    ["common", "cards", "table"],
    () => import("./FacePlayer.prefab"),
  ),
  [PrefabConf.Guandan.other_player.path]: withPictures(
    ["common", "cards", "table"],
    () => import("./OtherPlayer.prefab"),
  ),
};
