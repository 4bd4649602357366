/*
 * Maps the path of each room screen to the picture bundles it needs and a function that imports
 * its layout. The import sits inside the function, so a layout's module is loaded when the
 * function is called, not when this table is. The keys are taken from the prefab configuration,
 * which keeps them equal to the paths used there.
 */
import { type Layouts, withPictures } from "../core/BundleMgr";
import { PrefabConf } from "../core/PrefabConf";

const { Guandan, Hall } = PrefabConf;

/**
 * A screen that starts to use pictures of another bundle needs that bundle's name in its list.
 * `satisfies` checks the table's shape yet keeps its exact keys.
 */
export const prefabs = {
  [Guandan.buddyroom_review_duplicate.path]: withPictures(
    ["common", "rooms"],
    () => import("./duplicate/BuddyRoomReviewDuplicate.prefab"),
  ),
  [Guandan.buddyroom_standing_duplicate.path]: withPictures(
    ["common", "rooms", "gameend", "match/arena"],
    () => import("./duplicate/BuddyRoomStandingDuplicate.prefab"),
  ),
  [Guandan.invite_duplicate_ui.path]: withPictures(
    ["common", "rooms", "table", "gameend", "felt"],
    () => import("./duplicate/InviteDuplicateUI.prefab"),
  ),
  [Guandan.invite_result.path]: withPictures(
    ["common", "table", "gameend", "table/result-back-win", "table/result-back-lose"],
    () => import("./InviteResult.prefab"),
  ),
  [Guandan.invite_standings.path]: withPictures(
    ["common", "rooms"],
    () => import("./InviteStandings.prefab"),
  ),
  [Guandan.invite_standings_duplicate.path]: withPictures(
    ["common", "rooms"],
    () => import("./duplicate/InviteStandingsDuplicate.prefab"),
  ),
  [Guandan.invite_ui.path]: withPictures(["common", "rooms"], () => import("./InviteUI.prefab")),
  [Hall.input_password.path]: withPictures(["rooms"], () => import("./InputPassword.prefab")),
  [Hall.invite_create_room.path]: withPictures(
    ["common", "rooms", "backdrop"],
    () => import("./InviteCreateRoom.prefab"),
  ),
  [Hall.invite_mystandings.path]: withPictures(
    ["common", "cards"],
    () => import("./InviteMyStandings.prefab"),
  ),
} satisfies Layouts;
