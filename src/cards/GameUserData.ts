import { clone, create } from "@bufbuild/protobuf";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import {
  BasicUserInfoSchema,
  type GuandanSettleCard,
  type GuandanStartPlayer,
  GuandanStartPlayerSchema,
  type GuandanUserInfo,
  GuandanUserInfoSchema,
} from "../wire/messages";
import { EPlayerPos } from "./GameEnums";
import type { PlayCardData } from "./slots";

declare module "../core/EventDefs" {
  interface EventArgs {
    "User.update_gold": [gold: number];
  }
}

const TIPS_SECONDS = 10;

/** A seat of the deal with the player who sits there. */
export class GameUserData {
  readonly userId: number;
  readonly seatId: number;
  nickname: string;
  readonly iconId: number;
  /** Changes with the head picture. */
  readonly updateTime: number;
  headFrameId: number;
  chatFrameId: number;
  pokerFrameId: number;
  clockFrameId: number;
  readonly gender: number;
  /** At the start of the deal. */
  readonly gold: number;
  /** What the seat shows: less by what the player has thrown at others. */
  goldShow: number;
  /** The level of the seat's team. */
  readonly playLevel: number;
  /** `eTribute` or `eHuangong` of `EGameState` for who still has to give a card, else 0. */
  readonly tributeStatus: number;
  /** Places in the last deal and in this one; 0 for none yet. */
  readonly lastRanking: number;
  currRanking: number;
  /** The hand as it was dealt; others' only where the server shows it. */
  card: Uint8Array;
  readonly cardsLen: number;
  readonly matchPoint: number;
  /** An `EDoubling`. */
  doubleFlag: number;
  winDblFlag: number;
  readonly winDblTips: string;
  readonly winDblTipsSec: number;

  /** Kept by the watch table. */
  lastPlayData: PlayCardData | undefined;
  settleCard: GuandanSettleCard | undefined;
  /** The own player has finished and looks at his partner's hand. */
  showFaceCard = false;
  /** The server has arranged the hand. */
  isSysSortCard = false;

  constructor(
    /** As it is seen now. */
    public playerPos: EPlayerPos,
    readonly gdPlayer: GuandanStartPlayer = create(GuandanStartPlayerSchema),
    readonly userInfo?: GuandanUserInfo,
  ) {
    const profile = userInfo?.userInfo ?? create(BasicUserInfoSchema);
    this.userId = gdPlayer.userId;
    this.seatId = gdPlayer.seatId;
    this.nickname = profile.nickname;
    this.iconId = profile.iconID;
    this.updateTime = profile.updateTime;
    this.headFrameId = profile.headID;
    this.chatFrameId = profile.chatFrameId;
    this.pokerFrameId = profile.cardFrameId;
    this.clockFrameId = profile.clickId;
    this.gender = profile.gender;
    this.gold = userInfo?.gold ?? 0;
    this.goldShow = this.gold;
    this.playLevel = gdPlayer.playLevel;
    this.tributeStatus = gdPlayer.tributeStatus;
    this.lastRanking = gdPlayer.lastRanking;
    this.currRanking = gdPlayer.currRanking;
    this.card = gdPlayer.cards;
    this.cardsLen = gdPlayer.cardsLen;
    this.matchPoint = gdPlayer.dMatchPoint;
    this.doubleFlag = gdPlayer.multipleFlag;
    this.winDblFlag = gdPlayer.winDbl;
    this.winDblTips = gdPlayer.winDblTips;
    this.winDblTipsSec = gdPlayer.winDblTipsSec ?? TIPS_SECONDS;
  }

  get isMe() {
    return this.playerPos === EPlayerPos.eSelfPlayer;
  }
  get isRightPlayer() {
    return this.playerPos === EPlayerPos.eRightPlayer;
  }
  get isFacePlayer() {
    return this.playerPos === EPlayerPos.eFacePlayer;
  }
  get isLeftPlayer() {
    return this.playerPos === EPlayerPos.eLeftPlayer;
  }

  get vipGrade() {
    return this.userInfo?.userInfo?.userVipInfo?.vipGrade ?? 0;
  }
  get isVip() {
    return this.vipGrade > 0;
  }
}

/** A deal brings the own player's latest record. */
export function refreshOwnPlayer({ gold, iconId, nickname, updateTime, userInfo }: GameUserData) {
  const { USER_DATA } = kl.DATACENTER;
  if (!userInfo) return;
  USER_DATA.userInfo = clone(GuandanUserInfoSchema, userInfo);
  USER_DATA.gold = gold;
  USER_DATA.iconID = iconId;
  USER_DATA.updateTime = updateTime;
  USER_DATA.nickname = nickname;
  EventMgr.emit(EventDefs.User.update_gold, gold);
}
