import { EventDefs } from "../core/EventDefs";
import { kl } from "../core/kl";
import { answer, type NewsOf } from "../net/answers";
import { type Fields, MessageProxy } from "../net/MessageProxy";
import { EInstMatchReqType, EMatchType } from "../wire/matches";
import {
  type ReqCreateMatch,
  ReqCreateMatchSchema,
  type ReqInstMatchData,
  ReqInstMatchDataSchema,
  RspDjsTopInfoSchema,
  RspDjsTopScoreSchema,
  type RspGDMatchCountDown,
  RspGDMatchCountDownSchema,
  type RspGDMatchNotice,
  RspGDMatchNoticeSchema,
  RspGDZVMatchListSchema,
  RspGDZVRoundOverSchema,
  RspGDZVRoundStaticsSchema,
  RspGDZVSignTeamListSchema,
  RspGDZVTeamInfoSchema,
  RspInstMatchDetailSchema,
  RspInstMatchSignCountSchema,
  RspInstMatchSignPlayerListSchema,
  RspInstMatchStandingsSchema,
  RspInstMatchTableListSchema,
  RspInstMatchUserTopSchema,
  RspInstMatchZoneListSchema,
  RspMyMatchStandingsSchema,
} from "../wire/messages";
import { keepCounts, keepNotice, keepTeam } from "./keepSignUps";
import { InstMatchReqMap, NoticeTypNameMap } from "./MatchDefs";

const { Match } = EventDefs;

const answers = {
  [Match.match_list]: answer(RspGDZVMatchListSchema, ({ GAME_DATA }, list) => GAME_DATA.putZVMatchList(list)),
  [Match.match_detail]: answer(RspInstMatchDetailSchema, ({ GAME_DATA }, detail) =>
    GAME_DATA.putInstMatchDetail(detail),
  ),
  [Match.countdown]: answer(RspGDMatchCountDownSchema, ({ GAME_DATA }, countDown) => {
    logCountDown(countDown);
    GAME_DATA.saveMatchCountDown(countDown);
  }),
  [Match.notice]: answer(RspGDMatchNoticeSchema, (records, notice) => {
    logNotice(notice);
    keepNotice(records, notice);
  }),
  [Match.team_Info]: answer(RspGDZVTeamInfoSchema, keepTeam),
  [Match.round_over]: answer(RspGDZVRoundOverSchema, ({ GAME_DATA }, over) => GAME_DATA.saveRoundOver(over)),
  [Match.round_statics]: answer(RspGDZVRoundStaticsSchema, ({ GAME_DATA }, statics) =>
    GAME_DATA.saveRoundStatics(statics),
  ),
  [Match.match_table_list]: answer(RspInstMatchTableListSchema, ({ GAME_DATA }, tables) =>
    GAME_DATA.saveMatchTableList(tables),
  ),
  [Match.sign_team_list]: answer(RspGDZVSignTeamListSchema),
  [Match.sign_count]: answer(RspInstMatchSignCountSchema, keepCounts),
  [Match.sign_player_list]: answer(RspInstMatchSignPlayerListSchema),
  [Match.user_top]: answer(RspInstMatchUserTopSchema),
  [Match.standings]: answer(RspInstMatchStandingsSchema),
  [Match.sb_standings]: answer(RspMyMatchStandingsSchema),
  [Match.djs_top_info]: answer(RspDjsTopInfoSchema),
  [Match.djs_top_score]: answer(RspDjsTopScoreSchema),
  [Match.match_zone_list]: answer(RspInstMatchZoneListSchema),
};

declare module "../core/EventDefs" {
  interface EventArgs extends NewsOf<typeof answers> {}
}

/** Speaks with the server about matches. Whoever hears of one looks whether it is his. */
export class GuandanMatchProxy extends MessageProxy {
  constructor() {
    super();
    this.tell(answers);
  }

  /** Counts are asked for every few seconds and not worth a line in the log; `Param1` may be a password. */
  instMatchDataReq(type: EInstMatchReqType, details: Fields<ReqInstMatchData> = {}) {
    if (type !== EInstMatchReqType.eRefreshSignCnt) {
      const { Param1: _, ...ids } = details;
      console.info(`tabo-h5 : instMatchDataReq${InstMatchReqMap[type]}`, ids);
    }
    return this.send(ReqInstMatchDataSchema, { ...details, type });
  }

  /** Answered by the detail of the new match. */
  createMatchReq(match: Fields<ReqCreateMatch>) {
    const { pwd: _, ...rest } = match;
    console.info("tabo-h5 : createMatchReq", JSON.stringify(rest));
    return this.send(ReqCreateMatchSchema, match);
  }

  normalMatchList(matchType: EMatchType = EMatchType.eInstMatch) {
    return this.instMatchDataReq(EInstMatchReqType.eMatchList, { Param1: String(matchType) });
  }

  prizeMatchList() {
    return this.normalMatchList(EMatchType.eESport);
  }

  /** The matches of a zone, which the answer names in its `Param1`. */
  matchAreaList(zoneId: number) {
    return this.instMatchDataReq(EInstMatchReqType.eMatchAreaList, { Param1: String(zoneId) });
  }

  /** Matches that players have built: everybody's, the player's own, or those that a search finds. */
  selfBuildMatchList(reqType: EInstMatchReqType, startNo: number, count = 10, param = "") {
    return this.instMatchDataReq(reqType, { startNo, count, Param1: param });
  }

  /** How many have signed up for the matches of a type. */
  refreshSignCnt(matchType: EMatchType) {
    return this.instMatchDataReq(EInstMatchReqType.eRefreshSignCnt, { Param1: String(matchType) });
  }

  infoDetail(matchId: number, instMatchId = 0) {
    return this.instMatchDataReq(EInstMatchReqType.eMatchInfoDetail, { matchId, instMatchId });
  }

  /** Matches of players ask for their password. */
  signUp(matchId: number, teamNo = 0, password = "") {
    return this.instMatchDataReq(EInstMatchReqType.eSignUp, { matchId, teamNo, Param1: password });
  }

  quitSignUp(matchId: number) {
    return this.instMatchDataReq(EInstMatchReqType.eQuitSignUp, { matchId });
  }

  /** Withdraws from a match that runs. */
  quitMatch(matchId: number, instMatchId: number) {
    kl.DATACENTER.GAME_DATA.leaveMatch(instMatchId);
    return this.instMatchDataReq(EInstMatchReqType.eQuitMatch, { matchId, instMatchId });
  }

  /** From now on the server tells of the player's team, until he leaves the screen. */
  enterTeamUI(matchId: number) {
    return this.instMatchDataReq(EInstMatchReqType.eEnterTeamUI, { matchId });
  }

  leaveTeamUI(matchId: number, teamNo: number) {
    return this.instMatchDataReq(EInstMatchReqType.eLeaveTeamUI, { matchId, teamNo });
  }

  joinTeam(matchId: number, teamNo: number) {
    return this.instMatchDataReq(EInstMatchReqType.eJoinTeam, { matchId, teamNo });
  }

  leaveTeam(matchId: number, teamNo: number) {
    return this.instMatchDataReq(EInstMatchReqType.eLeaveTeam, { matchId, teamNo });
  }

  signTeamList(matchId: number, startNo: number, count: number) {
    return this.instMatchDataReq(EInstMatchReqType.eSignTeamList, { matchId, startNo, count });
  }

  signUserList(matchId: number, startNo: number, count: number) {
    return this.instMatchDataReq(EInstMatchReqType.eSignUserList, { matchId, startNo, count });
  }

  /** The standing in a match that runs or is over. */
  userTop(matchId: number, instMatchId: number, startNo: number, count: number) {
    return this.instMatchDataReq(EInstMatchReqType.eUserTop, { matchId, instMatchId, startNo, count });
  }

  /** What the server still has to tell, or that the player has seen such news. */
  matchNews(seen?: number) {
    return this.instMatchDataReq(EInstMatchReqType.eMatchNews, { Param1: seen ? `${seen}` : "" });
  }

  /** Away from the wait between two rounds, and back to it. */
  leaveInRoundOver({ matchId, instMatchId, curRound }: RspGDMatchNotice) {
    kl.DATACENTER.GAME_DATA.leaveMatch(instMatchId, curRound);
    return this.instMatchDataReq(EInstMatchReqType.eLeaveInRoundOver, { matchId, instMatchId });
  }

  returnInRoundOver(matchId: number, instMatchId: number) {
    kl.DATACENTER.GAME_DATA.returnToMatch(instMatchId);
    return this.instMatchDataReq(EInstMatchReqType.eReturnInRoundOver, { matchId, instMatchId });
  }
}

function logNotice(notice: RspGDMatchNotice) {
  console.info(`tabo-h5 : onMatchNotice ${NoticeTypNameMap[notice.type]}`, JSON.stringify(notice));
}

function logCountDown(countDown: RspGDMatchCountDown) {
  console.info(`tabo-h5 : onMatchCountDown ${countDown.type}`, JSON.stringify(countDown));
}
