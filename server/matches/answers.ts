import { EInstMatchReqType, EMatchListType, EMatchType } from "../../src/wire/matches";
import {
  ReqInstMatchDataSchema,
  RspDjsTopInfoSchema,
  RspGDZVMatchListSchema,
  RspInstMatchDetailSchema,
  RspInstMatchSignCountSchema,
  RspInstMatchZoneListSchema,
} from "../../src/wire/messages";
import { on } from "../answers/handler";
import { refused } from "../answers/outcome";
import type { Player } from "../players/Player";
import type { Services } from "../Services";
import { type Contest, countOf } from "./Contest";
import { offers, zones } from "./content";
import { detailMessage, matchMessage } from "./messages";

const { eSBMatchList, eMySBMatchList } = EMatchListType;

const noSuchMatch = refused("比赛不存在或已经结束");

const timetabled = offers.map(({ plan }) => plan.matchId);

/** What matches there are, and how they stand. */
export const matchAnswers = [
  on(ReqInstMatchDataSchema, EInstMatchReqType.eMatchList, (player, { Param1 }, services) => {
    const matchType = Number(Param1);
    const ids = timetabled.filter((id) => !matchType || services.matches.find(id)?.plan.type === matchType);
    sendList(player, services, { matchType, Param1 }, contestsOf(ids, services));
  }),

  on(ReqInstMatchDataSchema, EInstMatchReqType.eMatchArea, (player) => {
    player.send(RspInstMatchZoneListSchema, { matchZoneInfo: zones });
  }),

  on(ReqInstMatchDataSchema, EInstMatchReqType.eMatchAreaList, (player, { Param1 }, services) => {
    const zone = Number(Param1);
    const shown = offers.filter((offer) => (zone ? offer.zone === zone : offer.isHot));
    const ids = shown.map(({ plan }) => plan.matchId);
    sendList(player, services, { Param1 }, contestsOf(ids, services));
  }),

  on(ReqInstMatchDataSchema, EInstMatchReqType.eSBMatchList, (player, _, services) => {
    sendList(player, services, { matchType: EMatchType.eSelfBuild, listType: eSBMatchList }, []);
  }),
  on(ReqInstMatchDataSchema, EInstMatchReqType.eMySBMatchList, (player, _, services) => {
    sendList(player, services, { matchType: EMatchType.eSelfBuild, listType: eMySBMatchList }, []);
  }),

  on(ReqInstMatchDataSchema, EInstMatchReqType.eMatchInfoDetail, (player, { matchId }, services) => {
    const contest = services.matches.find(matchId);
    if (!contest) return noSuchMatch;
    player.send(RspInstMatchDetailSchema, detailMessage(contest, player.id, services.clock.now()));
  }),

  /** Of one match, or of all of a type. */
  on(ReqInstMatchDataSchema, EInstMatchReqType.eRefreshSignCnt, (player, request, { matches, clock }) => {
    const type = Number(request.Param1);
    const now = clock.now();
    const matchSignCount = matches
      .all()
      .filter(({ plan }) => (type ? plan.type === type : plan.matchId === request.matchId))
      .map((contest) => ({ matchId: contest.plan.matchId, signCount: countOf(contest, now) }));
    player.send(RspInstMatchSignCountSchema, { matchSignCount });
  }),

  /** There are no boards before matches are played. */
  on(ReqInstMatchDataSchema, EInstMatchReqType.eDjsTopInfo, (player) => {
    player.send(RspDjsTopInfoSchema, {});
  }),
];

const contestsOf = (ids: readonly number[], { matches }: Services) =>
  ids.map((id) => matches.find(id)).filter((contest) => !!contest);

function sendList(
  player: Player,
  { clock }: Services,
  kind: { matchType?: number; listType?: number; Param1?: string },
  contests: readonly Contest[],
) {
  const matchInfo = contests.map((contest) => matchMessage(contest, player.id, clock.now()));
  player.send(RspGDZVMatchListSchema, { ...kind, matchInfo });
}
