/*
 * Connects client requests about a contest to the functions that change or list its entries.
 * Signing up and quitting pass a refusal back to the caller, while the two list requests send a
 * page of entries straight to the player. A watched video is only noted in contest.watched; a
 * later sign-up reads that list as payment, so for a match paid by video the watching has to come
 * first.
 */
import { EAdAwardType, EBonusReqType } from "../../src/wire/bonuses";
import { EInstMatchReqType, WRONG_PASSWORD } from "../../src/wire/matches";
import {
  ReqOtherBonusSchema,
  RspGDZVSignTeamListSchema,
  RspInstMatchSignPlayerListSchema,
} from "../../src/wire/messages";
import { on } from "../answers/handler";
import { done, refused } from "../answers/outcome";
import { about, noSuchMatch } from "./about";
import { countOf, entryOf } from "./Contest";
import { whyNotGuess } from "./guessing";
import { prizePool } from "./prizePool";
import { signedUp } from "./signedUp";
import { signOff, signUp } from "./signingUp";

const Req = EInstMatchReqType;

const notSigned = refused("您还没有报名");

/** Signing up, taking it back, and who else has. */
export const signUpAnswers = [
  about(Req.eSignUp, (player, contest, { Param1 }, services) => {
    if (!contest.plan.builder) return signUp(player, contest, Param1, services);
    const fault = whyNotGuess(player, services);
    if (fault) return fault;
    const refusal = signUp(player, contest, Param1, services);
    // Only a wrong password costs the guess. Success, where refusal is undefined, and refusals for
    // other reasons, such as a full match, give it back.
    if (refusal?.reason !== WRONG_PASSWORD) services.matches.guesses.giveBack(player);
    return refusal;
  }),
  about(Req.eQuitSignUp, (player, contest, _, services) => {
    const entry = entryOf(contest, player.id);
    return entry ? signOff(player, contest, entry, services) : notSigned;
  }),
  /** Also asked to be sure, by clients whose players are in no match: that is no fault. */
  about(Req.eQuitMatch, (player, contest, { instMatchId }, services) => {
    // An instMatchId of 0 or none skips this check; another contest's id ends the request without
    // a word.
    if (instMatchId && instMatchId !== contest.id) return;
    const entry = entryOf(contest, player.id);
    const running = services.matches.of(player);
    // A match under way is given up, since signOff refuses once the contest has left its gathering
    // stage. That refusal is dropped here, unlike in eQuitSignUp.
    if (running?.contest === contest) running.giveUp(player);
    else if (entry) signOff(player, contest, entry, services);
  }),

  about(Req.eSignUserList, (player, contest, page, { clock, players }) => {
    const { matchId, startNo } = page;
    const signPlayer = signedUp(contest, page, player.id, players, clock).flat();
    // Counts entries, not faces: three entries of two players give six faces but add three here.
    const totalCount = countOf(contest, clock);
    player.send(RspInstMatchSignPlayerListSchema, { matchId, startNo, signPlayer, totalCount });
  }),
  about(Req.eSignTeamList, (player, contest, page, { clock, players }) => {
    const { matchId, startNo } = page;
    const teams = signedUp(contest, page, player.id, players, clock);
    const teamInfo = teams.map(([player1, player2]) => ({ player1, player2 }));
    const totalCount = countOf(contest, clock);
    player.send(RspGDZVSignTeamListSchema, { matchId, startNo, teamInfo, totalCount });
  }),

  /** Whoever has watched it may sign up, also later. */
  on(
    ReqOtherBonusSchema,
    EBonusReqType.eVideoAdAward,
    EAdAwardType.eSignupMatch,
    (player, { transmit }, services) => {
      const contest = services.matches.find(Number(transmit));
      if (!contest) return noSuchMatch;
      // Watching twice leaves one mark, so the list holds a player once.
      if (!contest.watched.includes(player.id)) contest.watched.push(player.id);
      services.matches.changed(contest);
      return done();
    },
  ),
  on(ReqOtherBonusSchema, EBonusReqType.eTicketPrizePool, () => done(String(prizePool))),
];
