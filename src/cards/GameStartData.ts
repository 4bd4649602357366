import { clone, create } from "@bufbuild/protobuf";
import { kl } from "../core/kl";
import { ERoomType } from "../core/TypeDefs";
import { parseJson } from "../core/utils/json";
import { isSysSortCardSupported } from "../core/utils/rooms";
import {
  getFacePlayerPos,
  getLeftPlayerPos,
  getPlayerPosBySeatId,
  getRightPlayerPos,
} from "../core/utils/seats";
import { clock } from "../engine";
import { EMatchType } from "../wire/matches";
import {
  type GameZoneInfo,
  GameZoneInfoSchema,
  type GuandanGameStartMsg,
  type GuandanNotice,
  GuandanPlayCardSchema,
  type GuandanStartPlayer,
  type MatchPlayInfo,
} from "../wire/messages";
import { isDuplicateRule } from "../wire/rooms";
import { EDoubling, EGameState, EGameWinType, ENoticeType, RESUMED } from "../wire/table";
import { newCardLayout } from "./cardLayout";
import { inDeal } from "./deal";
import { EPlayerPos, LAST_PLACE } from "./GameEnums";
import { GameUserData, refreshOwnPlayer } from "./GameUserData";
import { isMatchMulConf, type MatchMulConf } from "./matchMulConf";
import { createPlayCardData, type PlayCardData } from "./slots";

const SEATS = [
  EPlayerPos.eSelfPlayer,
  EPlayerPos.eRightPlayer,
  EPlayerPos.eFacePlayer,
  EPlayerPos.eLeftPlayer,
] as const;

/** One deal from its start, as the own seat sees it. The table writes its course into the record. */
export class GameStartData {
  readonly gamePlayID: number;
  readonly gameZoneInfo: GameZoneInfo;
  readonly zoneAdaptID: number;
  readonly playType: number;
  readonly baseMultiple: number;
  /** The rank that the deal is played at. */
  readonly level: number;
  readonly isResume: boolean;
  readonly isGuide: boolean;
  /** The own player has no seat. */
  readonly isWatch: boolean;
  /** Seconds for a play, and for a tribute. */
  readonly playTimeout: number;
  readonly tributeTimeout: number;

  readonly matchId: number;
  readonly matchPlayInfo: MatchPlayInfo | undefined;
  readonly instMatchID: number;
  readonly matchBombMul: number;
  readonly matchMulConf: MatchMulConf | undefined;
  readonly roomId: number;
  readonly isTrainMode: boolean;
  /** Which deal of its room's series this is. */
  readonly currPlayNum: number;

  status: EGameState;
  nextPlayUserId: number;
  /** The play that must be beaten, and the one before it. */
  lastPlayData: PlayCardData | undefined;
  beforeLastPlayData: PlayCardData | undefined;
  bombMultiple: number;
  doubleMultiple = 1;
  /** The seat of the first player to finish, 0 until then. */
  win1SeatId = 0;
  useCardRecorder: boolean;
  /** The server plays for the own player, or his own client does. */
  isAutoGame = false;
  isLocalAutoGame = false;

  /** The losers resist the tribute, and who of them does. */
  readonly isKangGong: boolean;
  readonly kgUserId1: number;
  readonly kgUserId2: number;

  /** The holders of the turned-up card become partners; one of them may have to change seats. */
  readonly trumpCard: number;
  readonly tcUserId1: number;
  readonly tcUserId2: number;
  readonly tcMoveUserId: number;

  /** By position, the own seat first. */
  userDatas: GameUserData[] = [];
  readonly myLevel: number;
  readonly otherLevel: number;
  /** The deal is played at the own side's level. */
  readonly isSelfLevel: boolean;
  readonly playLevel13: number;
  readonly playLevel24: number;
  /** How often each side has tried to pass A. */
  readonly selfLevelATry: number;
  readonly otherLevelATry: number;

  readonly cardLayout = newCardLayout();
  private readonly since = clock.now;

  constructor(
    readonly startMsg: GuandanGameStartMsg,
    readonly isReplay = false,
  ) {
    const { gameZoneInfo: zone, matchPlayInfo, buddyPlayInfo } = startMsg;
    this.gamePlayID = startMsg.playId;
    this.gameZoneInfo = zone ? clone(GameZoneInfoSchema, zone) : create(GameZoneInfoSchema);
    this.zoneAdaptID = this.gameZoneInfo.zoneAdaptID;
    this.playType = this.gameZoneInfo.playType;
    this.level = startMsg.level;
    this.isResume = startMsg.type === RESUMED;
    this.playTimeout = startMsg.playTimeout;
    this.tributeTimeout = startMsg.jgTimeout;

    this.matchId = startMsg.gdMatchId;
    this.matchPlayInfo = matchPlayInfo;
    this.instMatchID = matchPlayInfo?.instMatchID ?? 0;
    this.matchBombMul = startMsg.gdMatchBombMul;
    this.matchMulConf = parseJson(startMsg.gdMatchMulConf, isMatchMulConf, "match multiples");
    this.roomId = startMsg.roomId;
    this.isTrainMode = this.isInviteRoom && buddyPlayInfo?.trainMode === 1;
    this.baseMultiple = this.isInviteRoom ? startMsg.roomMultiple : this.gameZoneInfo.multiple;
    this.currPlayNum = startMsg.currPlayNum;

    this.status = toGameState(startMsg.status);
    this.nextPlayUserId = startMsg.nextPlayerUserId;
    const deal = { level: this.level, bombSequence: this.isBombSeq };
    this.lastPlayData = inDeal(deal, () => lastPlayOf(startMsg));
    this.bombMultiple = this.matchBombMul || 1;
    this.useCardRecorder = startMsg.recordCard === 1;

    this.isKangGong = startMsg.kangGong === 1;
    this.kgUserId1 = startMsg.kgUserId1;
    this.kgUserId2 = startMsg.kgUserId2;
    this.trumpCard = startMsg.trumpCard;
    this.tcUserId1 = startMsg.tcUserId1;
    this.tcUserId2 = startMsg.tcUserId2;
    this.tcMoveUserId = startMsg.tCMoveUserId;

    this.isGuide = startMsg.fresherFixed;
    this.isWatch = !isReplay && !this.isGuide && !this.ownEntry;
    this.initUserDatas();

    const { myUserData, rightUserData } = this;
    this.myLevel = myUserData.playLevel;
    this.otherLevel = rightUserData.playLevel;
    const winner = this.userDatas.find(({ lastRanking }) => lastRanking === 1);
    const isOwnWin = !winner || winner.isMe || winner.isFacePlayer;
    this.isSelfLevel = isOwnWin && this.level === this.myLevel;
    const isOddSide = myUserData.seatId % 2 === 1;
    const bySide = <T>(odd: T, even: T): [T, T] => (isOddSide ? [odd, even] : [even, odd]);
    [this.playLevel13, this.playLevel24] = bySide(this.myLevel, this.otherLevel);
    [this.selfLevelATry, this.otherLevelATry] = bySide(startMsg.level13ATry, startMsg.level24ATry);

    if (!isReplay && this.ownEntry) {
      refreshOwnPlayer(this.myUserData);
      kl.DATACENTER.GAME_DATA.winTypes.set(this.gamePlayID, this.gameZoneInfo.zoneWin);
    }
    if (!this.isWatch && !this.isGuide && !this.isTrainMode && !isReplay) {
      kl.DATACENTER.GAME_DATA.zoneInfo = clone(GameZoneInfoSchema, this.gameZoneInfo);
    }
  }

  /** For how many seconds the clock of a deal that goes on has run since the server told of it. */
  get secondsPassed(): number {
    return this.isResume ? Math.round((clock.now - this.since) / 1000) : 0;
  }

  /** Seats the players anew. Without a seat of his own, the player looks from `viewSeat`. */
  initUserDatas(viewSeat = 1): void {
    const { players, userInfo } = this.startMsg;
    players.sort((a, b) => a.seatId - b.seatId);
    const ownSeat = this.ownEntry?.seatId ?? viewSeat;
    this.userDatas = SEATS.map((pos) => {
      const entry = players.find(({ seatId }) => getPlayerPosBySeatId(seatId, ownSeat) === pos);
      const info = userInfo.find((user) => !!entry && user.userInfo?.userID === entry.userId);
      return new GameUserData(pos, entry, info);
    });
    this.countDoubles();
  }

  sortUserData(): void {
    this.userDatas.sort((a, b) => a.playerPos - b.playerPos);
  }

  /** Two players exchange their seats; everybody else stays, and so does the own seat on the screen. */
  swapPlayerSeats(userId1: number, userId2: number): void {
    const [one, other] = [this.entryOf(userId1), this.entryOf(userId2)];
    if (!one || !other) return;
    [one.seatId, other.seatId] = [other.seatId, one.seatId];
    this.initUserDatas();
  }

  /**
   * The holders of the turned-up card become partners: unless they face each other, one of them changes places with his
   * other neighbour.
   */
  seatPartners(): void {
    const one = this.getUserDataByUserId(this.tcUserId1);
    const other = this.getUserDataByUserId(this.tcUserId2);
    if (!one || !other || getFacePlayerPos(one.playerPos) === other.playerPos) return;
    const [moving, staying] = this.tcMoveUserId === one.userId ? [one, other] : [other, one];
    const neighbours = [getRightPlayerPos(moving.playerPos), getLeftPlayerPos(moving.playerPos)];
    const free = neighbours.find((pos) => pos !== staying.playerPos)!;
    this.swapPlayerSeats(moving.userId, this.userDatas[free]!.userId);
  }

  get myUserData() {
    return this.userDatas[EPlayerPos.eSelfPlayer]!;
  }
  get rightUserData() {
    return this.userDatas[EPlayerPos.eRightPlayer]!;
  }
  get faceUserData() {
    return this.userDatas[EPlayerPos.eFacePlayer]!;
  }
  get leftUserData() {
    return this.userDatas[EPlayerPos.eLeftPlayer]!;
  }

  getUserDataByPos(pos: EPlayerPos) {
    return this.userDatas.find(({ playerPos }) => playerPos === pos);
  }
  getUserDataByUserId(id: number) {
    return this.userDatas.find(({ userId }) => userId === id);
  }
  getUserDataByRanking(ranking: number) {
    return this.userDatas.find(({ currRanking }) => currRanking === ranking);
  }

  /** As whoever looks on reads it: matches hide who plays. */
  watchedNameOf({ playerPos, nickname }: GameUserData): string {
    return this.isWatch && this.matchId > 0 ? `玩家${playerPos + 1}` : nickname;
  }

  /** The last deal of a match's round. */
  get endsRound(): boolean {
    const { allPlayNum = 0, playNum = 0 } = this.matchPlayInfo ?? {};
    return allPlayNum === playNum + 1;
  }

  /** The next seat in the order of play that still holds cards. */
  nextPlayUserData(pos: EPlayerPos) {
    return this.firstPlaying([pos + 1, pos + 2, pos + 3]);
  }
  prevPlayUserData(pos: EPlayerPos) {
    return this.firstPlaying([pos + 3, pos + 2, pos + 1]);
  }

  getNextRanking() {
    return Math.max(...this.userDatas.map(({ currRanking }) => currRanking)) + 1;
  }

  gameOver(): void {
    for (const user of this.userDatas) user.currRanking ||= LAST_PLACE;
  }

  /** A player who has decided to double or not stays with it. */
  updateDoubleMultiple({ type, userId }: Pick<GuandanNotice, "type" | "userId">): void {
    if (type !== ENoticeType.eDouble && type !== ENoticeType.eNoDouble) return;
    const user = this.getUserDataByUserId(userId);
    if (user?.doubleFlag === EDoubling.eOpen) {
      user.doubleFlag = type === ENoticeType.eDouble ? EDoubling.eDoubled : EDoubling.eDeclined;
      user.gdPlayer.multipleFlag = user.doubleFlag;
    }
    this.countDoubles();
  }

  get lastPlayUserId() {
    return this.lastPlayData?.userId ?? 0;
  }
  get beforeLastPlayUserId() {
    return this.beforeLastPlayData?.userId ?? 0;
  }
  get isOver() {
    return this.status === EGameState.eGameOver;
  }

  get isInviteRoom() {
    return this.roomId > 0;
  }
  /** Another table plays the same cards. */
  get isDuplicate() {
    return isDuplicateRule(this.startMsg.buddyPlayInfo);
  }
  get isInstMatch() {
    return this.isMatchOf(EMatchType.eInstMatch);
  }
  get isPrizeMatch() {
    return this.isMatchOf(EMatchType.eESport);
  }
  get isSelfBuildMatch() {
    return this.isMatchOf(EMatchType.eSelfBuild);
  }
  get isGold() {
    return this.gameZoneInfo.zoneWin === EGameWinType.eGold && !this.showScore;
  }

  get isClassic() {
    return this.playType === ERoomType.eClassicRoom;
  }
  get isTuanTuan() {
    return this.playType === ERoomType.eTuanTuan;
  }
  get isBombMultiple() {
    return this.playType === ERoomType.eBombMultiple;
  }
  get isBombSeq() {
    return this.playType === ERoomType.eBombSeq;
  }
  get isBomb() {
    return this.isBombMultiple || this.isBombSeq;
  }

  /** What the seats show of their players. */
  get showGold() {
    const { zoneWin } = this.gameZoneInfo;
    return zoneWin === EGameWinType.eGold || zoneWin === EGameWinType.eOverA;
  }
  get showScore() {
    return this.isInviteRoom || this.matchId > 0;
  }

  /** Whether the player may let the server arrange his hand. */
  get showBtnSortSys() {
    if (this.matchId > 0 && this.matchPlayInfo) return this.matchPlayInfo.settleCardFlag === 1;
    if (this.isWatch) return false;
    return !this.isInviteRoom || isSysSortCardSupported(kl.DATACENTER.GAME_DATA.buddyRoomInfo);
  }

  private get ownEntry() {
    return this.startMsg.players.find(({ userId }) => kl.DATACENTER.USER_DATA.isMyUserId(userId));
  }

  private entryOf(id: number): GuandanStartPlayer | undefined {
    return this.startMsg.players.find(({ userId }) => userId === id);
  }

  private isMatchOf(type: EMatchType) {
    return this.matchId > 0 && this.matchPlayInfo?.matchType === type;
  }

  private firstPlaying(positions: number[]) {
    return positions.map((pos) => this.userDatas[pos % 4]!).find(({ currRanking }) => currRanking === 0);
  }

  /** The partner's choice does not touch the own stake. */
  private countDoubles(): void {
    const times = ({ doubleFlag }: GameUserData) => (doubleFlag === EDoubling.eDoubled ? 2 : 1);
    const { myUserData, leftUserData, rightUserData } = this;
    this.doubleMultiple = ((times(leftUserData) + times(rightUserData)) / 2) * times(myUserData);
  }
}

function toGameState(status: number | undefined): EGameState {
  return Object.values(EGameState).find((state) => state === status) ?? EGameState.eUnknown;
}

function lastPlayOf(msg: GuandanGameStartMsg): PlayCardData | undefined {
  if (msg.lastPlayUserId === 0) return undefined;
  return createPlayCardData(
    create(GuandanPlayCardSchema, {
      playId: msg.playId,
      playUserId: msg.lastPlayUserId,
      playCard: msg.lastPlayCard,
      playSrcCard: msg.lastPlaySrcCard,
      playCardType: msg.lastPlayCardType,
      playCardValue: msg.lastPlayCardValue,
      nextPlayUseId: msg.nextPlayerUserId,
    }),
  );
}
