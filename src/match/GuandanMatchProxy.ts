import { EventDefs } from "../core/EventDefs";
import { answer, type NewsOf } from "../net/answers";
import { type Fields, MessageProxy } from "../net/MessageProxy";
import {
  type ReqInstMatchData,
  ReqInstMatchDataSchema,
  RspGDMatchCountDownSchema,
  RspGDMatchNoticeSchema,
  RspGDZVMatchListSchema,
  RspInstMatchDetailSchema,
} from "../wire/messages";
import { EInstMatchReqType, EMatchType } from "./MatchDefs";

const { Match } = EventDefs;

const answers = {
  [Match.match_list]: answer(RspGDZVMatchListSchema, ({ GAME_DATA }, list) => GAME_DATA.putZVMatchList(list)),
  [Match.match_detail]: answer(RspInstMatchDetailSchema, ({ GAME_DATA }, detail) =>
    GAME_DATA.putInstMatchDetail(detail),
  ),
  [Match.countdown]: answer(RspGDMatchCountDownSchema),
  [Match.notice]: answer(RspGDMatchNoticeSchema),
};

declare module "../core/EventDefs" {
  interface EventArgs extends NewsOf<typeof answers> {}
}

/** The messages about matches. So far the lists come that the hall waits for. */
export class GuandanMatchProxy extends MessageProxy {
  declare readonly isOutline: true;

  constructor() {
    super();
    this.tell(answers);
  }

  instMatchDataReq(type: EInstMatchReqType, details: Fields<ReqInstMatchData> = {}) {
    this.send(ReqInstMatchDataSchema, { ...details, type });
  }

  normalMatchList(matchType: EMatchType = EMatchType.eInstMatch) {
    this.instMatchDataReq(EInstMatchReqType.eMatchList, { Param1: String(matchType) });
  }

  prizeMatchList() {
    this.normalMatchList(EMatchType.eESport);
  }

  /** Answered by the match's detail. */
  infoDetail(matchId: number, instMatchId = 0) {
    this.instMatchDataReq(EInstMatchReqType.eMatchInfoDetail, { matchId, instMatchId });
  }

  /** Withdraws from a match that runs. */
  quitMatch(matchId: number, instMatchId: number) {
    this.instMatchDataReq(EInstMatchReqType.eQuitMatch, { matchId, instMatchId });
  }

  joinTeam(matchId: number, teamNo: number) {
    this.instMatchDataReq(EInstMatchReqType.eJoinTeam, { matchId, teamNo });
  }

  /** Back to the wait between two rounds. */
  returnInRoundOver(matchId: number, instMatchId: number) {
    this.instMatchDataReq(EInstMatchReqType.eReturnInRoundOver, { matchId, instMatchId });
  }

  /** Matches that players have built: everybody's, the player's own, or those that a search finds. */
  selfBuildMatchList(reqType: EInstMatchReqType, startNo: number, count = 10, param = "") {
    this.instMatchDataReq(reqType, { startNo, count, Param1: param });
  }
}
