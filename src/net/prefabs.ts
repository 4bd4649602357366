/*
 * Maps the paths of three hall dialogs to functions that import the prefab only when called, and
 * extends `Screens` with the component found in each. A further dialog needs an entry in both, or
 * its path and its type fall apart.
 */
import type { Layouts } from "../core/BundleMgr";
import { PrefabConf } from "../core/PrefabConf";
import type { YybPravicy } from "./logo/YybPravicy";
import type { RealNameAuthReq } from "./realname/RealNameAuthReq";
import type { RealNameNotify } from "./realname/RealNameNotify";

const { Hall } = PrefabConf;

declare module "../core/Screens" {
  interface Screens {
    "Hall/logo/dialog_privacy": { YybPravicy: YybPravicy };
    "Hall/realname_notify": { RealNameNotify: RealNameNotify };
    "Hall/realname_auth": { RealNameAuthReq: RealNameAuthReq };
  }
}

export const prefabs: Layouts = {
  [Hall.dialog_privacy.path]: () => import("./logo/YybPravicy.prefab"),
  [Hall.realname_notify.path]: () => import("./realname/RealNameNotify.prefab"),
  [Hall.realname_auth.path]: () => import("./realname/RealNameAuthReq.prefab"),
};
