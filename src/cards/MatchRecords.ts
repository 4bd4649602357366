import { clone } from "@bufbuild/protobuf";
import { EMatchCountDown, EMatchNoticeType, EMatchType } from "../wire/matches";
import {
  type GDZVMatchInfo,
  GDZVMatchInfoSchema,
  type RspGDMatchCountDown,
  type RspGDMatchNotice,
  type RspGDZVMatchList,
  type RspGDZVRoundOver,
  type RspGDZVRoundStatics,
  type RspInstMatchDetail,
  RspInstMatchDetailSchema,
  type RspInstMatchTableList,
} from "../wire/messages";

/** Notices that concern the whole match and no round of it. */
const OF_THE_MATCH: readonly number[] = [EMatchNoticeType.eIM_Eliminate, EMatchNoticeType.eIM_Over];

/** Match lists by match type and list type: the hall knows all matches once these have come. */
const ALL_LISTS = [
  [EMatchType.eInstMatch, 0],
  [EMatchType.eESport, 0],
  [EMatchType.eSelfBuild, 1],
  [EMatchType.eSelfBuild, 2],
] as const;

const keyOf = (...parts: number[]) => parts.join(":");

/** What the server has told of matches. */
export abstract class MatchRecords {
  /** The match to which the player was called last. */
  calledMatchId = 0;
  /** What the player has seen, and the server may still tell again, by its numbers. */
  readonly seenNews = new Set<number>();
  /** By the matches from which the player has gone, the last of their rounds that is over for him. */
  private readonly leftRounds = new Map<number, number>();
  private readonly matchListMap = new Set<string>();
  private readonly matchInfoMap = new Map<number, GDZVMatchInfo>();
  private readonly matchDetailMap = new Map<number, RspInstMatchDetail>();
  /** Apart from the matches, whose records each answer replaces. */
  private readonly matchPwdMap = new Map<number, string>();
  private readonly over_NoticeMap = new Map<string, RspGDMatchNotice[]>();
  private readonly over_CountDownMap = new Map<string, RspGDMatchCountDown>();
  private readonly over_RoundMap = new Map<string, RspGDZVRoundOver>();
  private readonly over_StaticsMap = new Map<string, RspGDZVRoundStatics>();
  private readonly over_TableMap = new Map<string, RspInstMatchTableList>();

  putZVMatchList({ matchType, listType, matchInfo }: RspGDZVMatchList): void {
    this.matchListMap.add(keyOf(matchType, listType));
    for (const info of matchInfo) this.putZVMatchInfo(info);
  }

  putZVMatchInfo(info: GDZVMatchInfo): void {
    const copy = clone(GDZVMatchInfoSchema, info);
    this.matchInfoMap.set(copy.matchId, copy);
    const detail = this.matchDetailMap.get(copy.matchId);
    if (detail) detail.matchInfo = copy;
  }

  putInstMatchDetail(detail: RspInstMatchDetail): void {
    if (!detail.matchInfo) return;
    this.matchDetailMap.set(detail.matchInfo.matchId, clone(RspInstMatchDetailSchema, detail));
    this.putZVMatchInfo(detail.matchInfo);
  }

  getZVMatchInfo(matchId: number) {
    return this.matchInfoMap.get(matchId);
  }
  getInstMatchDetail(matchId: number) {
    return this.matchDetailMap.get(matchId);
  }

  /** For good, or until the next round. */
  leaveMatch(instMatchId: number, round = Number.POSITIVE_INFINITY): void {
    this.leftRounds.set(instMatchId, round);
  }
  returnToMatch(instMatchId: number): void {
    this.leftRounds.delete(instMatchId);
  }
  /** What the player has said to the server in one session it may not know in the next. */
  returnToMatches(): void {
    this.leftRounds.clear();
  }
  /** What was on its way to the player when he left leads him nowhere. */
  hasLeft(instMatchId: number, round = 0): boolean {
    const last = this.leftRounds.get(instMatchId);
    return last !== undefined && round <= last;
  }

  /** What the player has typed, or got with an invitation. An empty one forgets it. */
  putMatchPwd(matchId: number, pwd: string): void {
    this.matchPwdMap.set(matchId, pwd);
  }
  /** The server tells it only to who has built the match. */
  getMatchPwd(matchId: number): string {
    return this.matchPwdMap.get(matchId) || this.getZVMatchInfo(matchId)?.matchPwd || "";
  }

  get matchInfoList(): GDZVMatchInfo[] {
    return [...this.matchInfoMap.values()];
  }
  /** Another match that the player is in. */
  findRunningMatch(next: number) {
    return this.matchInfoList.find(({ matchId, instMatchId }) => instMatchId > 0 && matchId !== next);
  }
  get isGetAllMatchList(): boolean {
    return ALL_LISTS.every((list) => this.matchListMap.has(keyOf(...list)));
  }
  clearMatchInfoMap(): void {
    this.seenNews.clear();
    this.matchListMap.clear();
    this.matchInfoMap.clear();
    this.matchDetailMap.clear();
  }

  saveMatchNotice(notice: RspGDMatchNotice): void {
    const { type, matchId, curRound } = notice;
    const key = keyOf(matchId, OF_THE_MATCH.includes(type) ? 0 : curRound);
    this.over_NoticeMap.set(key, [...(this.over_NoticeMap.get(key) ?? []), notice]);
  }

  /** The newest of its type. */
  findMatchNotice(type: number, matchId: number, round = 0) {
    return this.over_NoticeMap.get(keyOf(matchId, round))?.findLast((notice) => notice.type === type);
  }

  saveMatchCountDown(countDown: RspGDMatchCountDown): void {
    const { matchId, round, type } = countDown;
    this.over_CountDownMap.set(keyOf(matchId, round, type), countDown);
  }
  findMatchCountDown(matchId: number, round: number, type: number = EMatchCountDown.eNextDeal) {
    return this.over_CountDownMap.get(keyOf(matchId, round, type));
  }

  saveRoundOver(over: RspGDZVRoundOver): void {
    this.over_RoundMap.set(keyOf(over.matchId, over.round), over);
  }
  findRoundOver(matchId: number, round: number) {
    return this.over_RoundMap.get(keyOf(matchId, round));
  }

  saveRoundStatics(statics: RspGDZVRoundStatics): void {
    this.over_StaticsMap.set(keyOf(statics.matchId, statics.round, statics.playNo), statics);
  }
  /** Those of a deal, or of the whole round. */
  findRoundStatics(matchId: number, round: number, playNo = 0) {
    return this.over_StaticsMap.get(keyOf(matchId, round, playNo));
  }

  saveMatchTableList(tables: RspInstMatchTableList): void {
    this.over_TableMap.set(keyOf(tables.matchId, tables.round), tables);
  }
  findMatchTableList(matchId: number, round: number) {
    return this.over_TableMap.get(keyOf(matchId, round));
  }

  /** What is over with the deal. */
  protected clearRounds(): void {
    this.over_NoticeMap.clear();
    this.over_CountDownMap.clear();
    this.over_RoundMap.clear();
    this.over_StaticsMap.clear();
    this.over_TableMap.clear();
  }
}
