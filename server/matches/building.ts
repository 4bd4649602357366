/*
 * Turns a player's wish for a match into the plan by which it is opened, with a rule text put
 * together from the course, the least number of players and the rests. It costs no ticket, brings
 * no awards and takes in no robots.
 */
import {
  type EMatchMode,
  EMatchScoreType,
  type EMatchSignType,
  EMatchType,
  type MatchWish,
} from "../../src/wire/matches";
import { readable } from "../../src/wire/names";
import { courseOf } from "./courseOf";
import type { Plan } from "./Plan";

/** A match needs a table at least. */
const LEAST = 4;

export function planOf(wish: MatchWish, builder: number, matchId: number): Plan {
  const course = {
    rounds: wish.round,
    deals: wish.play,
    mode: wish.matchMode as EMatchMode,
    scoreType: EMatchScoreType.eRoundScore,
  };
  // No rest follows the last round. Three rounds with rests [0, 10, 0] keep [0, 10], and the text
  // then names just the 10 minutes after round 2.
  const rests = wish.roundRest.slice(0, course.rounds - 1);
  const breaks = rests.map((rest, i) => (rest ? `第${i + 1}轮结束后休息${rest}分钟。` : ""));
  return {
    ...course,
    matchId,
    name: readable(wish.matchName),
    type: EMatchType.eSelfBuild,
    signType: wish.signType as EMatchSignType,
    most: wish.maxPlayer,
    least: LEAST,
    robots: 0,
    ticket: 0,
    tickets: 0,
    awards: [],
    rule: [courseOf(course), `至少${LEAST}人报名才能开赛。`, ...breaks].join(""),
    isAnonymous: !wish.individual,
    builder: { id: builder, password: wish.pwd, rests, tributeLimit: wish.tributeLimit },
  };
}
