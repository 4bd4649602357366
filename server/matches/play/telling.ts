import { EMatchCountDown, EMatchNoticeType } from "../../../src/wire/matches";
import {
  RspGDMatchCountDownSchema,
  RspGDMatchNoticeSchema,
  RspGDZVRoundOverSchema,
  RspGDZVRoundStaticsSchema,
  RspInstMatchTableListSchema,
} from "../../../src/wire/messages";
import { type ForMany, forMany, type Player } from "../../players/Player";
import { type Deal, SEATS, seatedIn, sideOf, winOf } from "../../table/deal";
import type { Sitter } from "../../table/Sitter";
import type { Contest } from "../Contest";
import { type Notice, tellUntilHeard } from "../news";
import {
  type Contender,
  contenderOf,
  dealsInARow,
  isTableOver,
  type MatchTable,
  type Play,
  type Ranked,
} from "./Play";
import { leadOf, nothing, type Score, scoreOf } from "./score";
import { timeLeft } from "./times";

/** A match that is played, and who hears of it. */
export interface Running {
  readonly contest: Contest;
  readonly play: Play;
  playersOf(contender: Contender): Player[];
}

/** So many open tables are enough to choose from. */
const MOST_TABLES = 36;

const inSeconds = (milliseconds: number) => Math.max(0, Math.ceil(milliseconds / 1000));

const namesOf = ({ contest, play }: Running) => ({
  matchId: contest.plan.matchId,
  instMatchId: contest.id,
  round: play.round,
});

export const scoreMessage = (score: Score) => ({
  dScore: score.points,
  levelScore: leadOf(score),
  upLevel: score.levels,
  oppLevelScore: score.against,
});

function noticeOf(running: Running, notice: Notice): Notice {
  const { round, ...names } = namesOf(running);
  return { ...names, curRound: round, ...notice };
}

export const notify = (player: Player, running: Running, notice: Notice) =>
  player.send(RspGDMatchNoticeSchema, noticeOf(running, notice));

/** The match is over for the player. */
export const tellEnd = (player: Player, running: Running, notice: Notice) =>
  tellUntilHeard(player, noticeOf(running, notice));

export function countDown(player: Player, running: Running, type: EMatchCountDown, milliseconds: number) {
  player.send(RspGDMatchCountDownSchema, { ...namesOf(running), type, seconds: inSeconds(milliseconds) });
}

/** What the deal has brought each of the four, and what the round has when it is over for them. */
export function tellScores(running: Running, table: MatchTable, sitters: readonly Sitter[], deal: Deal) {
  const { matchId, round } = namesOf(running);
  const { plan } = running.contest;
  const isDone = isTableOver(table, plan.deals);
  const rows = (scores: readonly Score[], { id }: Player) =>
    sitters.map(({ account }, seat) => ({
      userId: account.id,
      icon: plan.isAnonymous && account.id !== id ? "0" : String(account.icon),
      ...scoreMessage(scores[seat]!),
    }));
  const ofDeal = SEATS.map((seat) => scoreOf(winOf(deal), sideOf(seat), plan.basePoint));
  const ofRound = seatedIn(deal).map((seat) => table.scores[seat] ?? nothing);
  for (const { player } of sitters) {
    if (!player) continue;
    player.send(RspGDZVRoundStaticsSchema, {
      ...{ matchId, round, playNo: table.deals },
      roundStatics: rows(ofDeal, player),
    });
    if (!isDone) continue;
    player.send(RspGDZVRoundStaticsSchema, { matchId, round, roundStatics: rows(ofRound, player) });
    const own = contenderOf(running.play, player.id);
    if (own) tellRoundOver(running, player, own);
  }
}

/** How a player stands after all rounds so far. */
function tellRoundOver(running: Running, player: Player, { score }: Contender) {
  const { matchId, round } = namesOf(running);
  player.send(RspGDZVRoundOverSchema, { matchId, round, ...scoreMessage(score) });
}

/** What all hear alike who wait for others, or for the next round. */
export interface News {
  /** Whose cards are still played. */
  busy: ReadonlySet<Contender>;
  openTables: number;
  rest: number;
  isRoundOver: boolean;
  messages: readonly ForMany[];
}

/** Which tables still play, and how long that may last. Nobody waits for tables that have played so many `deals`. */
export function newsOf(
  running: Running,
  now: number,
  deals = dealsInARow(running.play, running.contest.plan),
): News {
  const { contest, play } = running;
  const names = namesOf(running);
  const open = [...play.tables.entries()].filter(([, table]) => !isTableOver(table, deals));
  const tableInfo = open.slice(0, MOST_TABLES).map(([no, table]) => ({
    tableId: no + 1,
    tableNo: no + 1,
    playNo: table.deals + 1,
  }));
  const [type, seconds] = [EMatchCountDown.eRoundEnd, inSeconds(timeLeft(play, contest.plan, now))];
  return {
    busy: new Set(open.flatMap(([, { sides }]) => sides.flat()).map((no) => play.contenders[no]!)),
    openTables: open.length,
    rest: play.nextRound === undefined ? 0 : inSeconds(play.nextRound - now),
    isRoundOver: deals >= contest.plan.deals,
    messages: [
      ...(open.length ? [forMany(RspGDMatchCountDownSchema, { ...names, type, seconds })] : []),
      forMany(RspInstMatchTableListSchema, { ...names, tableInfo }),
    ],
  };
}

/** How a player stands. He knows by his scores that the round is over for him. */
export function tellStanding(running: Running, player: Player, ranked: Ranked, news: News) {
  if (news.isRoundOver) tellRoundOver(running, player, ranked.contender);
  for (const message of news.messages) player.tell(message);
  notify(player, running, {
    type: EMatchNoticeType.eIM_CurrentRank,
    param1: ranked.place,
    param2: news.openTables,
    param3: news.rest,
  });
}
