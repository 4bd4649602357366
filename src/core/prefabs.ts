import type { Layouts } from "./BundleMgr";
import { PrefabConf } from "./PrefabConf";

const { Public } = PrefabConf;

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
