import type { Layouts } from "../core/BundleMgr";
import { PrefabConf } from "../core/PrefabConf";

const { Hall } = PrefabConf;

export const prefabs: Layouts = {
  [Hall.dialog_privacy.path]: () => import("./logo/YybPravicy.prefab"),
  [Hall.realname_notify.path]: () => import("./realname/RealNameNotify.prefab"),
  [Hall.realname_auth.path]: () => import("./realname/RealNameAuthReq.prefab"),
};
