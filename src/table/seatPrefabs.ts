/*
 * Maps the paths of two seat prefabs to imports that run only when called.
 */
import type { Layouts } from "../core/BundleMgr";
import { PrefabConf } from "../core/PrefabConf";

export const seatPrefabs: Layouts = {
  [PrefabConf.Guandan.face_player.path]: () => import("./FacePlayer.prefab"),
  [PrefabConf.Guandan.other_player.path]: () => import("./OtherPlayer.prefab"),
};
