/*
 * Answers what players ask about the matches on offer: lists by type or by zone, the zones
 * themselves, one match in detail, and how many have signed up. The lists start from the fixed
 * offers and look up the contest that stands for each plan now, as this player finds it. Counts
 * follow the same path, except for matches built by players, where what was last shown to the
 * player decides.
 */
import { EInstMatchReqType, EMatchType } from "../../src/wire/matches";
import {
  ReqInstMatchDataSchema,
  RspInstMatchSignCountSchema,
  RspInstMatchZoneListSchema,
} from "../../src/wire/messages";
import { on } from "../answers/handler";
import type { Player } from "../players/Player";
import type { Services } from "../Services";
import { noSuchMatch } from "./about";
import { countOf } from "./Contest";
import { type Offer, offers, zones } from "./content";
import { sendList } from "./messages";
import { numberIn } from "./numberIn";
import { shownTo } from "./shown";

/** What matches there are, and how they stand. */
export const matchAnswers = [
  on(ReqInstMatchDataSchema, EInstMatchReqType.eMatchList, (player, { Param1 }, services) => {
    const matchType = numberIn(Param1);
    // Without a type nothing is filtered out, so the player gets the offers of all types.
    const listed = offers.filter(({ plan }) => !matchType || plan.type === matchType);
    sendList(player, { matchType, Param1 }, contestsOf(listed, player, services), services.clock);
  }),

  on(ReqInstMatchDataSchema, EInstMatchReqType.eMatchArea, (player) => {
    player.send(RspInstMatchZoneListSchema, { matchZoneInfo: zones });
  }),

  on(ReqInstMatchDataSchema, EInstMatchReqType.eMatchAreaList, (player, { Param1 }, services) => {
    const zone = numberIn(Param1);
    // Without a zone the hot offers are listed instead of all.
    const listed = offers.filter((offer) => (zone ? offer.zone === zone : offer.isHot));
    sendList(player, { Param1 }, contestsOf(listed, player, services), services.clock);
  }),

  /** Who hears late how a match has ended wants to know which it was. */
  on(ReqInstMatchDataSchema, EInstMatchReqType.eMatchInfoDetail, (player, request, { matches }) => {
    const contest = matches.find(request.matchId, player) ?? matches.get(request.instMatchId);
    if (!contest) return noSuchMatch;
    matches.show(contest, [player]);
  }),

  /** Of one match, or of those of a type that the player may have before him. */
  on(ReqInstMatchDataSchema, EInstMatchReqType.eRefreshSignCnt, (player, request, services) => {
    const type = numberIn(request.Param1);
    // A type takes precedence over the match number. A single match that isn't found leaves an
    // empty list, not a refusal.
    const counted = type
      ? contestsOfType(type, player, services)
      : [services.matches.find(request.matchId, player)].filter((contest) => !!contest);
    const matchSignCount = counted.map((contest) => ({
      matchId: contest.plan.matchId,
      signCount: countOf(contest, services.clock),
    }));
    player.send(RspInstMatchSignCountSchema, { matchSignCount });
  }),
];

const contestsOfType = (type: number, player: Player, services: Services) =>
  type === EMatchType.eSelfBuild
    ? shownTo(player, services)
    : contestsOf(
        offers.filter(({ plan }) => plan.type === type),
        player,
        services,
      );

/**
 * An offer for which no contest is found drops out, so a list may be shorter than the offers it
 * came from.
 */
const contestsOf = (listed: readonly Offer[], player: Player, { matches }: Services) =>
  listed.map(({ plan }) => matches.find(plan.matchId, player)).filter((contest) => !!contest);
