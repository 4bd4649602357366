import { type Layouts, withPictures } from "../core/BundleMgr";
import { PrefabConf } from "../core/PrefabConf";
import type { BuddyRoomReviewDuplicate } from "./duplicate/BuddyRoomReviewDuplicate";
import type { BuddyRoomStandingDuplicate } from "./duplicate/BuddyRoomStandingDuplicate";
import type { InviteDuplicateUI } from "./duplicate/InviteDuplicateUI";
import type { InputPassword } from "./InputPassword";
import type { InviteCreateRoom } from "./InviteCreateRoom";
import type { InviteMyStandings } from "./InviteMyStandings";
import type { InviteResult } from "./InviteResult";
import type { InviteStandings } from "./InviteStandings";
import type { InviteUI } from "./InviteUI";

const { Guandan, Hall } = PrefabConf;

declare module "../core/Screens" {
  interface Screens {
    "Guandan/buddyroom_review_duplicate": BuddyRoomReviewDuplicate;
    "Guandan/buddyroom_standing_duplicate": BuddyRoomStandingDuplicate;
    "Guandan/invite_duplicate_ui": InviteDuplicateUI;
    "Guandan/invite_result": InviteResult;
    "Guandan/invite_standings": InviteStandings;
    "Guandan/invite_ui": InviteUI;
    "Hall/input_password": InputPassword;
    "Hall/Invite/invite_create_room": InviteCreateRoom;
    "Hall/Invite/invite_mystandings": InviteMyStandings;
  }
}

export const prefabs: Layouts = {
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
};
