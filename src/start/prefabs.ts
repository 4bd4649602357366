/*
 * Maps the path of each dialog of the start to a function that imports its layout only when it is
 * called.
 */
import type { Layouts } from "../core/BundleMgr";
import { PrefabConf } from "../core/PrefabConf";

const { Hall, Public } = PrefabConf;

export const prefabs = {
  [Public.hotupdate_bar.path]: () => import("./HotUpdate.prefab"),
  [Hall.dialog_privacy.path]: () => import("./YybPravicy.prefab"),
  [Hall.realname_notify.path]: () => import("./RealNameNotify.prefab"),
  [Hall.realname_auth.path]: () => import("./RealNameAuthReq.prefab"),
} satisfies Layouts;
