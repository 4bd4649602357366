/*
 * Tells for each screen of a match which module lays it out and which groups of pictures go with
 * it. The keys are the paths from `PrefabConf`, and the values are loaders: a module is imported
 * when its loader runs, not when this table is read. `withPictures` ties the picture groups to a
 * loader, and `forPlayers` makes two entries out of one ticket module.
 */
import { type Layout, type LayoutLoader, type Layouts, withPictures } from "../core/BundleMgr";
import { PrefabConf } from "../core/PrefabConf";

const { Hall } = PrefabConf;

/**
 * For screens that stand on the "match/arena" background, such as those made with `matchScreen` or
 * `roundScreen`. A layout that starts to use pictures of another group needs that group in its
 * entry too.
 */
const WITH_ARENA = ["common", "match", "match/arena"] as const;

/** With the cat. */
const BETWEEN_DEALS = [...WITH_ARENA, "contest", "cards", "start"] as const;
/**
 * The results of a round use this directly, and the two screens of `WITH_END` build on it. The
 * arena isn't among them.
 */
const WITH_RESULT = ["common", "table", "table/result-back-win", "table/result-back-lose"] as const;
const WITH_END = [...WITH_RESULT, "match", "contest"] as const;

/**
 * `satisfies` checks the entries against `Layouts` and still keeps the exact type of each.
 */
export const prefabs = {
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
    [...WITH_RESULT, "cards", "gameend"],
    () => import("./rounds/IMRoundStatics.prefab"),
  ),
  // The four dialogs for choosing a value name no picture groups of their own.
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
} satisfies Layouts;

/** A layout that has a variant for one player and one for two. */
function forPlayers<Leader>(
  players: number,
  load: () => Promise<{ default: (players: number) => Layout<Leader> }>,
): LayoutLoader<Leader> {
  // The module's default export is a function of the number of players, not a finished layout. It
  // is called here, after the import, so `ticket_use2` gets the result of `default(2)` from the
  // module that `ticket_use1` uses as well.
  return async () => ({ default: (await load()).default(players) });
}
