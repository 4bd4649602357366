/*
 * Tells players which boards there are and who stands on them over a span of days. A score request
 * carries its query as JSON in `Param1`; it is parsed, checked against the known boards and the
 * date pattern, and turned into a ranking, from which one page and the player's own row are sent.
 */
import { EInstMatchReqType, LAST_RANK } from "../../src/wire/matches";
import { ReqInstMatchDataSchema, RspDjsTopInfoSchema, RspDjsTopScoreSchema } from "../../src/wire/messages";
import { on } from "../answers/handler";
import { refused } from "../answers/outcome";
import { DAY_MS, dateOf } from "../days";
import type { Ranked } from "./Boards";
import { noonOf } from "./boardPrizes";
import { type Board, boardRule, boards, weekStart } from "./content";
import { faceOf } from "./faces";
import { nameOf } from "./messages";
import { numberIn } from "./numberIn";
import { pageOf } from "./pageOf";
import { awardFor } from "./play/Play";
import { scoreMessage } from "./play/telling";

/** From the first to the last day of a month. */
const LONGEST_MS = 30 * DAY_MS;

const DAY = /^\d{4}-\d\d-\d\d$/;

/** The boards on which the players of many matches are ranked. */
export const boardAnswers = [
  on(ReqInstMatchDataSchema, EInstMatchReqType.eDjsTopInfo, (player, { Param1 }) => {
    const listed = boards.filter(({ matchType }) => matchType === numberIn(Param1));
    const instMatchTopInfo = listed.map(({ topId, topType, name }) => {
      return { topId, topType, name, rule: boardRule, weekStart };
    });
    player.send(RspDjsTopInfoSchema, { instMatchTopInfo });
  }),

  on(ReqInstMatchDataSchema, EInstMatchReqType.eDjsTopScore, (player, request, { matches, players }) => {
    const { topId, beginDate = "", endDate = "" } = queryIn(request.Param1);
    const board = boards.find((board) => board.topId === topId);
    if (!board || !DAY.test(beginDate)) return refused("排行榜不存在");
    // Dates written this way sort as text just as they do in time, so the earlier of the two ends
    // wins. From 2027-01-01 the span reaches to 2027-01-31 at most, even if 2027-03-01 is asked
    // for.
    const [last = endDate] = [endDate, dateOf(noonOf(beginDate) + LONGEST_MS)].sort();
    const ranking = matches.boards.ranking(board.matchType, beginDate, last);
    const rowOf = (ranked: Ranked) => ({ ...faceOf(ranked.id, players), ...placeOf(ranked, board) });
    // Sought in the whole ranking, so a player beyond the last rank shown still sees his own row.
    const own = ranking.find(({ id }) => id === player.id);
    player.send(RspDjsTopScoreSchema, {
      topId,
      startNo: request.startNo,
      beginDate: noonOf(beginDate),
      userTopInfo: pageOf(ranking.slice(0, LAST_RANK), request).map(rowOf),
      myTopInfo: own && rowOf(own),
    });
  }),
];

function placeOf({ rank, score }: Ranked, board: Board) {
  // A rank without an award leaves `award` undefined, and spreading that adds no fields to the
  // row.
  const prize = awardFor(board, rank)?.prize;
  const award = prize && { awardName: nameOf(prize), awardMagicId: prize.magicInfo.magicID };
  return { rank, ...scoreMessage(score), ...award };
}

interface Query {
  topId?: number;
  /** "2027-01-31" */
  beginDate?: string;
  endDate?: string;
}

/** Whatever a client sends, what isn't a query asks for no board. */
function queryIn(text: string): Query {
  try {
    // Spreading turns a parsed `null` or a bare number into an empty query, where reading fields
    // from `null` would throw.
    return { ...JSON.parse(text) };
  } catch {
    return {};
  }
}
