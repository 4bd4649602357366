import { EInstMatchReqType } from "../../src/wire/matches";
import { ReqInstMatchDataSchema, RspDjsTopInfoSchema, RspDjsTopScoreSchema } from "../../src/wire/messages";
import { on } from "../answers/handler";
import { refused } from "../answers/outcome";
import type { Players } from "../players/Players";
import { LAST_RANK, type Ranked } from "./Boards";
import { boardRule, boards, weekStart } from "./content";
import { numberIn } from "./numberIn";
import { pageOf } from "./pageOf";
import { scoreMessage } from "./play/telling";
import { isRobot, robotOf } from "./robots";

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
    const noon = Date.parse(`${beginDate}T12:00`);
    if (!board || !noon) return refused("排行榜不存在");
    const ranking = matches.boards.ranking(board.matchType, beginDate, endDate);
    const own = ranking.find(({ id }) => id === player.id);
    player.send(RspDjsTopScoreSchema, {
      topId,
      // Where the player is it's the same day then.
      beginDate: noon,
      userTopInfo: pageOf(ranking.slice(0, LAST_RANK), request).map((ranked) => rowOf(ranked, players)),
      myTopInfo: own && rowOf(own, players),
    });
  }),
];

function rowOf({ id, rank, score }: Ranked, players: Players) {
  const account = isRobot(id) ? robotOf(id) : players.get(id)?.account;
  return {
    userId: id,
    nickname: account?.nickname,
    icon: String(account?.icon ?? 0),
    rank,
    ...scoreMessage(score),
  };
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
    return { ...JSON.parse(text) };
  } catch {
    return {};
  }
}
