import { type Layout, type LayoutLoader, type Layouts, withPictures } from "../core/BundleMgr";
import { PrefabConf } from "../core/PrefabConf";
import type { IMMyStandings } from "./boards/IMMyStandings";
import type { IMRank } from "./boards/IMRank";
import type { IMStandings } from "./boards/IMStandings";
import type { IMUserTop } from "./boards/IMUserTop";
import type { IMCreateMatch } from "./create/IMCreateMatch";
import type { IMSelectDateDialog } from "./create/IMSelectDateDialog";
import type { IMSelectDateTimeDialog } from "./create/IMSelectDateTimeDialog";
import type { IMSelectRoundDialog } from "./create/IMSelectRoundDialog";
import type { IMSelectRoundRestDialog } from "./create/IMSelectRoundRestDialog";
import type { IMEliminate } from "./ending/IMEliminate";
import type { IMOver } from "./ending/IMOver";
import type { IMSelfMatchList } from "./lists/IMSelfMatchList";
import type { IMZone } from "./lists/IMZone";
import type { IMGameOver } from "./rounds/IMGameOver";
import type { IMRoundOver } from "./rounds/IMRoundOver";
import type { IMRoundStatics } from "./rounds/IMRoundStatics";
import type { IMStart } from "./rounds/IMStart";
import type { IMAwardDetail } from "./signup/IMAwardDetail";
import type { IMSignup } from "./signup/IMSignup";
import type { IMSingleSignup } from "./signup/IMSingleSignup";
import type { IMTeamSignup } from "./signup/IMTeamSignup";
import type { TicketCheck } from "./tickets/TicketCheck";
import type { TicketUse } from "./tickets/TicketUse";

const { Hall } = PrefabConf;

declare module "../core/Screens" {
  interface Screens {
    "Hall/InstMatch/im_award_detail": IMAwardDetail;
    "Hall/InstMatch/im_creatematch": IMCreateMatch;
    "Hall/InstMatch/im_eliminate": IMEliminate;
    "Hall/InstMatch/im_game_over": IMGameOver;
    "Hall/InstMatch/im_mystandings": IMMyStandings;
    "Hall/InstMatch/im_over": IMOver;
    "Hall/InstMatch/im_rank": IMRank;
    "Hall/InstMatch/im_round_over": IMRoundOver;
    "Hall/InstMatch/im_round_statics": IMRoundStatics;
    "Hall/InstMatch/im_select_date": IMSelectDateDialog;
    "Hall/InstMatch/im_select_rest": IMSelectRoundRestDialog;
    "Hall/InstMatch/im_select_round": IMSelectRoundDialog;
    "Hall/InstMatch/im_select_time": IMSelectDateTimeDialog;
    "Hall/InstMatch/im_self_build_list": IMSelfMatchList;
    "Hall/InstMatch/im_signup": IMSignup;
    "Hall/InstMatch/im_signup_single": IMSingleSignup;
    "Hall/InstMatch/im_signup_team": IMTeamSignup;
    "Hall/InstMatch/im_standings": IMStandings;
    "Hall/InstMatch/im_start": IMStart;
    "Hall/InstMatch/im_usertop": IMUserTop;
    "Hall/InstMatch/im_zone": IMZone;
    "Hall/ticket_check1": TicketCheck;
    "Hall/ticket_check2": TicketCheck;
    "Hall/ticket_use1": TicketUse;
    "Hall/ticket_use2": TicketUse;
  }
}

const WITH_ARENA = ["common", "match", "match/arena"] as const;

/** With the cat. */
const BETWEEN_DEALS = [...WITH_ARENA, "contest", "cards", "start"] as const;
const WITH_RESULT = ["common", "table", "table/result-back-win", "table/result-back-lose"] as const;
const WITH_END = [...WITH_RESULT, "match", "contest"] as const;

export const prefabs: Layouts = {
  [Hall.im_award_detail.path]: withPictures(["match"], () => import("./signup/IMAwardDetail.prefab")),
  [Hall.im_creatematch.path]: withPictures(
    ["common", "panels/page"],
    () => import("./create/IMCreateMatch.prefab"),
  ),
  [Hall.im_eliminate.path]: withPictures(WITH_END, () => import("./ending/IMEliminate.prefab")),
  [Hall.im_game_over.path]: withPictures(BETWEEN_DEALS, () => import("./rounds/IMGameOver.prefab")),
  [Hall.im_mystandings.path]: withPictures(WITH_ARENA, () => import("./boards/IMMyStandings.prefab")),
  [Hall.im_over.path]: withPictures(WITH_END, () => import("./ending/IMOver.prefab")),
  [Hall.im_rank.path]: withPictures(WITH_ARENA, () => import("./boards/IMRank.prefab")),
  [Hall.im_round_over.path]: withPictures(BETWEEN_DEALS, () => import("./rounds/IMRoundOver.prefab")),
  [Hall.im_round_statics.path]: withPictures(
    [...WITH_RESULT, "gameend"],
    () => import("./rounds/IMRoundStatics.prefab"),
  ),
  [Hall.im_select_date.path]: () => import("./create/IMSelectDateDialog.prefab"),
  [Hall.im_select_time.path]: () => import("./create/IMSelectDateTimeDialog.prefab"),
  [Hall.im_select_round.path]: () => import("./create/IMSelectRoundDialog.prefab"),
  [Hall.im_select_rest.path]: () => import("./create/IMSelectRoundRestDialog.prefab"),
  [Hall.im_self_build_list.path]: withPictures(WITH_ARENA, () => import("./lists/IMSelfMatchList.prefab")),
  [Hall.im_signup.path]: withPictures(WITH_ARENA, () => import("./signup/IMSignup.prefab")),
  [Hall.im_signup_single.path]: withPictures(WITH_ARENA, () => import("./signup/IMSingleSignup.prefab")),
  [Hall.im_signup_team.path]: withPictures(WITH_ARENA, () => import("./signup/IMTeamSignup.prefab")),
  [Hall.im_standings.path]: withPictures(WITH_ARENA, () => import("./boards/IMStandings.prefab")),
  [Hall.im_start.path]: withPictures(
    [...WITH_ARENA, "contest", "gameend"],
    () => import("./rounds/IMStart.prefab"),
  ),
  [Hall.im_usertop.path]: withPictures(["common", "match"], () => import("./boards/IMUserTop.prefab")),
  [Hall.im_zone.path]: withPictures(WITH_ARENA, () => import("./lists/IMZone.prefab")),
  [Hall.ticket_use1.path]: forPlayers(1, () => import("./tickets/TicketUse.prefab")),
  [Hall.ticket_use2.path]: forPlayers(2, () => import("./tickets/TicketUse.prefab")),
  [Hall.ticket_check1.path]: forPlayers(1, () => import("./tickets/TicketCheck.prefab")),
  [Hall.ticket_check2.path]: forPlayers(2, () => import("./tickets/TicketCheck.prefab")),
};

/** A layout that has a variant for one player and one for two. */
function forPlayers(
  players: number,
  load: () => Promise<{ default: (players: number) => Layout }>,
): LayoutLoader {
  return async () => ({ default: (await load()).default(players) });
}
