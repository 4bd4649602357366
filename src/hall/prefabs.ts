/*
 * Maps the paths of the hall's screens to functions that load their layouts. Each layout is
 * imported when its function is called, and `withPictures` names the picture bundles that go with
 * it. The icons of the hall's middle join the same table.
 */
import { type Layouts, withPictures } from "../core/BundleMgr";
import { PrefabConf } from "../core/PrefabConf";
import { middleIcons } from "./middleIcons";

const { Hall, Public } = PrefabConf;

/**
 * The middle icons are spread in last, so they would replace a screen that had the same path.
 */
export const prefabs = {
  [Hall.setting_node.path]: withPictures(["common", "cards"], () => import("./Setting.prefab")),
  [Hall.hall_content.path]: withPictures(["common", "hall", "own"], () => import("./HallContent.prefab")),
  [Hall.gamezone_list.path]: withPictures(
    ["common", "hall", "zones", "backdrop"],
    () => import("./GameZoneList.prefab"),
  ),
  [Hall.gamezone_icon.path]: withPictures(["common", "hall", "zones"], () => import("./GameZoneIcon.prefab")),
  [Hall.personal_file.path]: withPictures(
    ["common", "hall", "grade", "panels/page"],
    () => import("./Personal.prefab"),
  ),
  // This one and the next two name no picture bundles.
  [Hall.popup_pic.path]: () => import("./PopUpPic.prefab"),
  [Hall.version_update.path]: () => import("./VersionUpdate.prefab"),
  [Public.ctrlpoint_img_dialog.path]: () => import("./CtrlPointImgDialog.prefab"),
  [Hall.email.path]: withPictures(["common", "hall", "panels/page"], () => import("./Email.prefab")),
  [Hall.notice.path]: withPictures(["common", "panels/page"], () => import("./Notice.prefab")),
  [Hall.custom_service_app.path]: withPictures(["common"], () => import("./CustomServiceApp.prefab")),
  [Hall.custom_service.path]: withPictures(["common"], () => import("./CustomService.prefab")),
  ...middleIcons,
} satisfies Layouts;
