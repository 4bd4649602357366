/*
 * Answers what a player asks about matches that are played or over, with one handler for each type
 * of ReqInstMatchData. A handler sends a message itself, returns an outcome, or leaves the telling
 * to what it calls. Requests that act on a running match go through ownMatch, so an id finds
 * nothing unless that match is among the player's own.
 */
import { EInstMatchReqType } from "../../src/wire/matches";
import {
  ReqInstMatchDataSchema,
  RspInstMatchStandingsSchema,
  RspInstMatchUserTopSchema,
  RspMyMatchStandingsSchema,
} from "../../src/wire/messages";
import { on } from "../answers/handler";
import { done, refused } from "../answers/outcome";
import type { Player } from "../players/Player";
import type { Services } from "../Services";
import { noteHeard, tellAgain } from "./news";
import { numberIn } from "./numberIn";
import { rankingOf, standingsOf } from "./play/records";

const Req = EInstMatchReqType;

/** What players ask of a match that is played, or was. */
export const playAnswers = [
  on(ReqInstMatchDataSchema, Req.eLeaveInRoundOver, (player, { instMatchId }, services) => {
    // A match that is gone by now is no reason to refuse: the player has left it either way.
    ownMatch(player, instMatchId, services)?.leaveBreak(player);
    return done();
  }),
  on(ReqInstMatchDataSchema, Req.eReturnInRoundOver, (player, { instMatchId }, services) => {
    const match = ownMatch(player, instMatchId, services);
    if (!match) return refused("比赛已经结束");
    match.comeBack(player);
  }),

  on(ReqInstMatchDataSchema, Req.eUserTop, (player, request, { matches, players }) => {
    const { matchId, instMatchId, startNo } = request;
    // An instMatchId of 0 names no single match, so the lookup falls back to matchId.
    const contest = instMatchId ? matches.get(instMatchId) : matches.find(matchId, player);
    const ranking = contest?.play && rankingOf(contest, request, player.id, players);
    // Without a contest or its play the ranking is undefined and the spread adds nothing, but the
    // player still gets a reply to his request.
    player.send(RspInstMatchUserTopSchema, { matchId, instMatchId, startNo, ...ranking });
  }),
  on(ReqInstMatchDataSchema, Req.eMatchStandings, (player) => {
    player.send(RspInstMatchStandingsSchema, { standings: standingsOf(player) });
  }),
  on(ReqInstMatchDataSchema, Req.eSBMyMatchStandings, (player) => {
    player.send(RspMyMatchStandingsSchema, {
      standings: standingsOf(player).filter(({ isBuilt }) => isBuilt),
    });
  }),

  on(ReqInstMatchDataSchema, Req.eMatchNews, (player, { Param1 }) => {
    // With a number the player confirms what he has read; without one he asks to be told again.
    if (Param1) noteHeard(player, numberIn(Param1));
    else tellAgain(player);
  }),

  /** Who waits for others looks on meanwhile. */
  on(ReqInstMatchDataSchema, Req.eWatchTable, (player, { instMatchId, Param1 }, services) => {
    const match = ownMatch(player, instMatchId, services);
    if (!match || services.tables.find(player)) return refused("暂时不能观战");
    // Clients count tables from 1 and the match from 0, so "3" becomes 2.
    const fault = match.watch(player, Number(Param1) - 1);
    if (fault) return refused(fault);
  }),
  on(ReqInstMatchDataSchema, Req.eLeaveWatchTable, (player, _, { tables }) => {
    tables.audience.leave(player);
    return done();
  }),
];

const ownMatch = (player: Player, id: number, { matches }: Services) =>
  matches.allOf(player).find(({ contest }) => contest.id === id);
