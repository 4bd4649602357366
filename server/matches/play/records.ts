/*
 * Keeps how matches ended, in two places that depend on each other. Each account holds a short
 * list of its own results, and the store holds the full ranking of a match together with the ids
 * of the players whose lists still lead to it. When a result falls out of a list or an account
 * gives up its records, that id is struck off, and with the last one the ranking goes too.
 */
import type { MessageInitShape } from "@bufbuild/protobuf";
import type { InstMatchUserTopInfoSchema } from "../../../src/wire/messages";
import { accountPart } from "../../accounts/accountPart";
import type { Player } from "../../players/Player";
import type { Players } from "../../players/Players";
import type { Store } from "../../store/Store";
import type { Contest } from "../Contest";
import { faceIn } from "../faces";
import { type Page, pageOf } from "../pageOf";
import { awardFor, type Contender, inOrder } from "./Play";
import type { Score } from "./score";
import { scoreMessage } from "./telling";

/** How a match ended for a player. */
interface Standing {
  matchId: number;
  instMatchId: number;
  matchName: string;
  beginTime: number;
  rankNo: number;
  score: Score;
  awardMagicId: number;
  isBuilt: boolean;
}

/** Players can look back so far. */
export const KEPT = 50;

const records = accountPart("matches", () => ({ standings: [] as Standing[] }));

export function noteStanding(
  player: Player,
  { id, plan, play }: Contest,
  { place = 0, score }: Contender,
  store: Store,
) {
  const kept = records.of(player.account);
  // The match must have been played, since its beginning is read from there. A place without an
  // award is noted with 0, as is a contender without a place.
  const standing = {
    matchId: plan.matchId,
    instMatchId: id,
    matchName: plan.name,
    beginTime: play!.begins,
    rankNo: place,
    score,
    awardMagicId: awardFor(plan, place)?.prize.magicInfo.magicID ?? 0,
    isBuilt: !!plan.builder,
  };
  // Newest first, so the cut removes the oldest. With 50 results kept, a new one pushes out
  // exactly one, and only that one is let go.
  const standings = [standing, ...kept.standings];
  kept.standings = standings.slice(0, KEPT);
  player.save();
  letGo(player, standings.slice(KEPT), store);
}

/** Nothing of the player leads to these rankings any more. */
function letGo({ id }: Player, standings: readonly Standing[], store: Store) {
  const rankings = rankingsIn(store);
  for (const { instMatchId } of standings) {
    const kept = rankings.get(instMatchId);
    if (!kept) continue;
    const keepers = kept.keepers.filter((keeper) => keeper !== id);
    // With keepers 7 and 9, letting go of 7 leaves the ranking to 9; letting go of 9 as well
    // deletes it.
    if (keepers.length) rankings.set(instMatchId, { ...kept, keepers });
    else rankings.delete(instMatchId);
  }
}

export const forgetStandings = (player: Player, store: Store) =>
  letGo(player, records.of(player.account).standings, store);

/** A match that is over, and whose records lead to its ranking. */
interface Ranking {
  contest: Contest;
  keepers: readonly number[];
}

const rankingsIn = (store: Store) => store.records<Ranking>("rankings");

/** It stays until the last of its players has no record of it. */
export function keepRanking(contest: Contest, players: Players, store: Store) {
  const members = contest.play!.contenders.flatMap(({ isRobot, members }) => (isRobot ? [] : members));
  // An account that no longer exists would never let go, and its ranking would stay for good.
  const keepers = members.filter((id) => players.get(id));
  // Emptied in the stored copy only; the contest itself stays as it is.
  const rest = { entries: [], teams: [], watched: [] };
  if (keepers.length) rankingsIn(store).set(contest.id, { contest: { ...contest, ...rest }, keepers });
}

export const pastContest = (id: number, store: Store) => rankingsIn(store).get(id)?.contest;

export const standingsOf = ({ account }: Player) =>
  records.of(account).standings.map(({ score, ...standing }) => ({ ...standing, ...scoreMessage(score) }));

/** How everybody in a match stands, or stood at its end. The players of a team share a place. */
export function rankingOf(contest: Contest, page: Page, seenBy: number, players: Players) {
  // The rank comes from the order and not from the noted place, so it is there during a match too.
  const ranking = inOrder(contest.play!).map((contender, at) => ({ contender, rank: at + 1 }));
  const rowsOf = ({ contender, rank }: (typeof ranking)[number]) =>
    contender.members.map(
      (id): MessageInitShape<typeof InstMatchUserTopInfoSchema> => ({
        ...faceIn(contest, id, seenBy, players),
        ...scoreMessage(contender.score),
        rank,
        awardMagicId: awardFor(contest.plan, rank)?.prize.magicInfo.magicID,
      }),
    );
  // Pages and the total count contenders, not people: ten teams of two fill twenty rows.
  return {
    userTopInfo: pageOf(ranking, page).flatMap(rowsOf),
    myTopInfo: ranking.filter(({ contender }) => contender.members.includes(seenBy)).flatMap(rowsOf),
    totalCount: ranking.length,
    scoreType: contest.plan.scoreType,
  };
}
