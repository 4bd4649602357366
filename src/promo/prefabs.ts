import { type Layouts, withPictures } from "../core/BundleMgr";
import { PrefabConf } from "../core/PrefabConf";
import type { VideoAdLose } from "./VideoAdLose";
import type { VideoAdWin } from "./VideoAdWin";

const { Hall } = PrefabConf;

declare module "../core/Screens" {
  interface Screens {
    "Hall/charge/videoad_lose": VideoAdLose;
    "Hall/charge/videoad_win": VideoAdWin;
  }
}

export const prefabs: Layouts = {
  [Hall.videoad_lose.path]: withPictures(
    ["common", "offers", "goods", "cards"],
    () => import("./VideoAdLose.prefab"),
  ),
  [Hall.videoad_win.path]: withPictures(
    ["common", "offers", "goods", "cards"],
    () => import("./VideoAdWin.prefab"),
  ),
};
