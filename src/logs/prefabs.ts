/*
 * Ties the dialog's path to its layout, imported on demand, and the atlases it needs.
 */
import { type Layouts, withPictures } from "../core/BundleMgr";
import { PrefabConf } from "../core/PrefabConf";

const { Hall } = PrefabConf;

export const prefabs = {
  [Hall.play_logs.path]: withPictures(["common", "rooms", "start"], () => import("./PlayLogs.prefab")),
} satisfies Layouts;
