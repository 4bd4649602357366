/*
 * Maps the path of each table prefab to the function that loads it. The imports are dynamic, so a
 * prefab's code is fetched only once its loader runs, and `withPictures` ties a loader to the
 * picture bundles named beside it.
 */
import { type Layouts, withPictures } from "../core/BundleMgr";
import { PrefabConf } from "../core/PrefabConf";

const { Guandan, Hall, Public } = PrefabConf;

/**
 * The keys are computed from `PrefabConf`, the same entries that callers open, as `player_info` in
 * playerPanel.ts. Two entries with one path would collapse into the later one. `satisfies` checks
 * the loaders against `Layouts` and still leaves the object its own narrower type.
 */
export const prefabs = {
  [Guandan.gamedesk_ui.path]: withPictures(
    ["common", "cards", "table"],
    () => import("./desk/GameDesk.prefab"),
  ),
  [Guandan.double_card_use.path]: withPictures(["common"], () => import("./desk/DoubleCard.prefab")),
  // A bare import names no picture bundles; a prefab that comes to need some has to be wrapped
  // like its neighbours.
  [Guandan.game_chat.path]: () => import("./talk/GameChat.prefab"),
  [Guandan.game_chat_dialog.path]: () => import("./talk/GameChatDialog.prefab"),
  [Guandan.game_guide.path]: withPictures(
    ["common", "table", "guide"],
    () => import("./lesson/GuideManager.prefab"),
  ),
  [Guandan.manual_panel.path]: withPictures(
    ["common", "cards", "table"],
    () => import("./replay/ManualModePanel.prefab"),
  ),
  [Guandan.game_level_updown.path]: () => import("./desk/GameLevelUpDown.prefab"),
  [Guandan.player_info.path]: withPictures(
    ["common", "props"],
    () => import("./seats/PlayerInfoNode.prefab"),
  ),
  [Guandan.face_player.path]: withPictures(
    ["common", "cards", "table"],
    () => import("./seats/FacePlayer.prefab"),
  ),
  [Guandan.other_player.path]: withPictures(
    ["common", "cards", "table"],
    () => import("./seats/OtherPlayer.prefab"),
  ),
  [Guandan.game_tax_tip.path]: withPictures(["common"], () => import("./desk/GameTaxTip.prefab")),
  [Guandan.watch_result.path]: withPictures(
    ["common", "table", "replay"],
    () => import("./watch/WatchResult.prefab"),
  ),
  [Guandan.watch_ui.path]: withPictures(
    ["common", "cards", "table", "replay", "felt"],
    () => import("./watch/WatchUI.prefab"),
  ),
  [Hall.fast_charge_win_first.path]: withPictures(
    ["common"],
    () => import("./desk/FastChargeWinFirst.prefab"),
  ),
  [Public.game_task.path]: withPictures(["common"], () => import("./desk/GameTask.prefab")),
} satisfies Layouts;
