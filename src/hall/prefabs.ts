import { type Layouts, withPictures } from "../core/BundleMgr";
import { PrefabConf } from "../core/PrefabConf";
import type { CtrlPointImgDialog } from "./CtrlPointImgDialog";
import type { CustomService } from "./CustomService";
import type { CustomServiceApp } from "./CustomServiceApp";
import type { Email } from "./Email";
import type { GameZoneList } from "./GameZoneList";
import { middleIcons } from "./middleIcons";
import type { Notice } from "./Notice";
import type { Personal } from "./Personal";
import type { PopUpPic } from "./PopUpPic";
import type { Setting } from "./Setting";
import type { VersionUpdate } from "./VersionUpdate";

const { Hall, Public } = PrefabConf;

declare module "../core/Screens" {
  interface Screens {
    "Hall/custom_service": CustomService;
    "Hall/custom_service_app": CustomServiceApp;
    "Hall/email": Email;
    "Hall/Gamezone/gamezone_list": GameZoneList;
    "Hall/notice": Notice;
    "Hall/setting_node": Setting;
    "Hall/popup_pic": PopUpPic;
    "Hall/personal_file": Personal;
    "Hall/version_update": VersionUpdate;
    "Public/ctrlpoint_img_dialog": CtrlPointImgDialog;
  }
}

export const prefabs: Layouts = {
  [Hall.setting_node.path]: withPictures(
    ["common", "cards", "table/felt-jade"],
    () => import("./Setting.prefab"),
  ),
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
  [Hall.popup_pic.path]: () => import("./PopUpPic.prefab"),
  [Hall.version_update.path]: () => import("./VersionUpdate.prefab"),
  [Public.ctrlpoint_img_dialog.path]: () => import("./CtrlPointImgDialog.prefab"),
  [Hall.email.path]: withPictures(["common", "hall", "panels/page"], () => import("./Email.prefab")),
  [Hall.notice.path]: withPictures(["common", "panels/page"], () => import("./Notice.prefab")),
  [Hall.custom_service_app.path]: withPictures(["common"], () => import("./CustomServiceApp.prefab")),
  [Hall.custom_service.path]: withPictures(["common"], () => import("./CustomService.prefab")),
  ...middleIcons,
};
