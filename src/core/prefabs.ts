import type { Layouts } from "./BundleMgr";
import { PrefabConf } from "./PrefabConf";
import type { CommonDialog1 } from "./popups/CommonDialog1";
import type { CommonDialog2 } from "./popups/CommonDialog2";
import type { CommonDialogBigtext } from "./popups/CommonDialogBigtext";

const { Public } = PrefabConf;

declare module "./Screens" {
  interface Screens {
    "Public/CommonDialog/dialog_1": { CommonDialog1: CommonDialog1 };
    "Public/CommonDialog/dialog_2": { CommonDialog2: CommonDialog2 };
    "Public/CommonDialog/dialog_bigtext": { CommonDialogBigtext: CommonDialogBigtext };
  }
}

export const prefabs: Layouts = {
  [Public.global_layer_mgr.path]: () => import("./PopLayerMgr.prefab"),
  [Public.toast.path]: () => import("./popups/Toast.prefab"),
  [Public.loading.path]: () => import("./popups/LoadingLayer.prefab"),
  [Public.loading_flash.path]: () => import("./popups/FlashLoading.prefab"),
  [Public.reddot.path]: () => import("./popups/RedDot.prefab"),
  [Public.CommonDialog_dialog_1.path]: () => import("./popups/CommonDialog1.prefab"),
  [Public.CommonDialog_dialog_2.path]: () => import("./popups/CommonDialog2.prefab"),
  [Public.CommonDialog_dialog_bigtext.path]: () => import("./popups/CommonDialogBigtext.prefab"),
};
