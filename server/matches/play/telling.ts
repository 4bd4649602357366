import { EMatchCountDown, EMatchNoticeType } from "../../../src/wire/matches";
import {
  RspGDMatchCountDownSchema,
  RspGDMatchNoticeSchema,
  RspGDZVRoundOverSchema,
  RspGDZVRoundStaticsSchema,
  RspInstMatchTableListSchema,
} from "../../../src/wire/messages";
import type { Player } from "../../players/Player";
import { sideOf, type Win } from "../../table/deal";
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
  standing,
} from "./Play";
import { leadOf, type Score, scoreOf } from "./score";
import { timeLeft } from "./times";

/** A match that is played, and who hears of it. */
export interface Running {
  readonly contest: Contest;
  readonly play: Play;
  playersOf(contender: Contender): Player[];
}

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
export function tellScores(running: Running, table: MatchTable, sitters: readonly Sitter[], win: Win) {
  const { matchId, round } = namesOf(running);
  const { plan } = running.contest;
  const isDone = isTableOver(table, plan.deals);
  const rows = (scores: readonly Score[], { id }: Player) =>
    sitters.map(({ account }, seat) => ({
      userId: account.id,
      icon: plan.isAnonymous && account.id !== id ? "0" : String(account.icon),
      ...scoreMessage(scores[sideOf(seat)]!),
    }));
  const ofDeal = [0, 1].map((side) => scoreOf(win, side, plan.basePoint));
  for (const { player } of sitters) {
    if (!player) continue;
    player.send(RspGDZVRoundStaticsSchema, {
      ...{ matchId, round, playNo: table.deals },
      roundStatics: rows(ofDeal, player),
    });
    if (!isDone) continue;
    player.send(RspGDZVRoundStaticsSchema, { matchId, round, roundStatics: rows(table.scores, player) });
    tellRoundOver(running, player);
  }
}

/** How a player stands after all rounds so far. */
export function tellRoundOver(running: Running, player: Player) {
  const { matchId, round } = namesOf(running);
  const own = contenderOf(running.play, player.id);
  if (own) player.send(RspGDZVRoundOverSchema, { matchId, round, ...scoreMessage(own.score) });
}

/**
 * To everybody who waits for others, or for the next round: his place, and which tables still play. He knows by his
 * scores that the round is over for him. Nobody waits for tables that have played so many `deals`.
 */
export function tellStanding(
  running: Running,
  hears: (player: Player) => boolean,
  now: number,
  deals = dealsInARow(running.play, running.contest.plan),
) {
  const { contest, play } = running;
  const open = [...play.tables.entries()].filter(([, table]) => !isTableOver(table, deals));
  const busy = new Set(open.flatMap(([, { sides }]) => sides.flat()).map((no) => play.contenders[no]));
  const tableInfo = open.map(([no, table]) => ({
    tableId: no + 1,
    tableNo: no + 1,
    playNo: table.deals + 1,
  }));
  const rest = play.nextRound === undefined ? 0 : inSeconds(play.nextRound - now);

  for (const [place, contender] of standing(play).entries()) {
    if (busy.has(contender)) continue;
    for (const player of running.playersOf(contender).filter(hears)) {
      if (deals >= contest.plan.deals) tellRoundOver(running, player);
      if (open.length)
        countDown(player, running, EMatchCountDown.eRoundEnd, timeLeft(play, contest.plan, now));
      player.send(RspInstMatchTableListSchema, { ...namesOf(running), tableInfo });
      notify(player, running, {
        type: EMatchNoticeType.eIM_CurrentRank,
        param1: place + 1,
        param2: open.length,
        param3: rest,
      });
    }
  }
}
