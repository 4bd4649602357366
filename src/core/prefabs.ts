/*
 * Maps the path of each shared prefab to what delivers its layout. Some layouts are imported along
 * with this module and wrapped by builtIn, others are fetched by a dynamic import when their
 * function is called.
 */
import { builtIn, type Layouts } from "./BundleMgr";
import { PrefabConf } from "./PrefabConf";
import shortDialog from "./popups/CommonDialog1.prefab";
import flashLoading from "./popups/FlashLoading.prefab";
import loading from "./popups/LoadingLayer.prefab";
import globalLayer from "./popups/PopLayerMgr.prefab";
import toast from "./popups/Toast.prefab";

const { Public } = PrefabConf;

export const prefabs = {
  [Public.global_layer_mgr.path]: builtIn(globalLayer),
  [Public.toast.path]: builtIn(toast),
  [Public.loading.path]: builtIn(loading),
  [Public.loading_flash.path]: builtIn(flashLoading),
  // A static import of this layout elsewhere in the program would undo its separate loading.
  [Public.reddot.path]: () => import("./popups/RedDot.prefab"),
  [Public.CommonDialog_dialog_1.path]: builtIn(shortDialog),
  [Public.CommonDialog_dialog_2.path]: () => import("./popups/CommonDialog2.prefab"),
  [Public.CommonDialog_dialog_bigtext.path]: () => import("./popups/CommonDialogBigtext.prefab"),
  [Public.CommonDialog_dialog_update.path]: () => import("./popups/CommonDialogUpdate.prefab"),
} satisfies Layouts;
