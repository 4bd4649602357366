import type { Layouts } from "../core/BundleMgr";
import { PrefabConf } from "../core/PrefabConf";
import type { RealNameAuthReq } from "./RealNameAuthReq";
import type { RealNameNotify } from "./RealNameNotify";
import type { YybPravicy } from "./YybPravicy";

const { Hall, Public } = PrefabConf;

declare module "../core/Screens" {
  interface Screens {
    "Hall/logo/dialog_privacy": YybPravicy;
    "Hall/realname_notify": RealNameNotify;
    "Hall/realname_auth": RealNameAuthReq;
  }
}

export const prefabs: Layouts = {
  [Public.hotupdate_bar.path]: () => import("./HotUpdate.prefab"),
  [Hall.dialog_privacy.path]: () => import("./YybPravicy.prefab"),
  [Hall.realname_notify.path]: () => import("./RealNameNotify.prefab"),
  [Hall.realname_auth.path]: () => import("./RealNameAuthReq.prefab"),
};
