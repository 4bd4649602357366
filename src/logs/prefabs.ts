import { type Layouts, withPictures } from "../core/BundleMgr";
import { PrefabConf } from "../core/PrefabConf";
import type { PlayLogs } from "./PlayLogs";

const { Hall } = PrefabConf;

declare module "../core/Screens" {
  interface Screens {
    "Hall/play_logs": PlayLogs;
  }
}

export const prefabs: Layouts = {
  [Hall.play_logs.path]: withPictures(["common", "rooms", "start"], () => import("./PlayLogs.prefab")),
};
