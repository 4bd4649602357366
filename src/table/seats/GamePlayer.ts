import { Card } from "../../cards/Card";
import { type CardSprite, ECardState } from "../../cards/CardSprite";
import type { GameStartData } from "../../cards/GameStartData";
import type { GameUserData } from "../../cards/GameUserData";
import type { PlayTipInfo } from "../../cards/PlayTipInfo";
import { fromMiddle } from "../../common/effects/effectPoint";
import { putInto } from "../../common/game/putInto";
import type { SeatPlaces } from "../../common/game/tablePlaces";
import { BasePlayer } from "../../common/players/BasePlayer";
import { kl } from "../../core/kl";
import { type Box, type Node, type PictureName, type Point, Sprite } from "../../engine";
import { type ECardNumber, RED_JOKER } from "../../rules";
import type {
  GDBuddyRoomPlayer,
  GuandanOverPlayer,
  GuandanUserInfo,
  RspInstMatchDetail,
} from "../../wire/messages";
import { EPlayStatus, ROBOT } from "../../wire/rooms";
import { EGameState, ENoticeType } from "../../wire/table";
import { ClockNode } from "./ClockNode";
import { PlayedCards } from "./PlayedCards";
import { togglePlayerPanel } from "./playerPanel";
import { ShownCards } from "./ShownCards";
import { sayPlay } from "./sayPlay";
import { DOUBLE_MARKS, TRIBUTE_MARKS } from "./seatMarks";

export type TributeState = typeof EGameState.eTribute | typeof EGameState.eHuangong;

/** What may stand in the place of the player's cards. */
const MARKS = ["flag_pass", "flag_ready", "flag_jingonging", "flag_double", "clockNode"];

/** A player who cannot beat the table has no more time than this to say so. */
const HOPELESS_SECONDS = 5;

const RESISTANCE_SECONDS = 3;

/** So long a pass is still seen when the round is over. */
const PASS_SECONDS = 1;

/** What a player wears: the seat's field, and the profile's. */
const WORN = {
  headFrameId: "headID",
  clockFrameId: "clickId",
  chatFrameId: "chatFrameId",
  pokerFrameId: "cardFrameId",
} as const;

/** A seat of a running deal: its last play, its clock and its marks. */
export abstract class GamePlayer extends BasePlayer {
  cardSpriteArray: CardSprite[] = [];
  roomPlayer: GDBuddyRoomPlayer | undefined;

  protected _userData: GameUserData | undefined;
  /** The seat's parts lie below this node. */
  protected readonly partsPath: string = "";
  private reqUserInfoId = 0;
  private markPlace: [place: SeatPlaces["mark"], size: number] | undefined;
  private readonly hidePass = () => this.showPassCardFlag(false);

  override onLoad() {
    this.piece("flag_ready").active = false;
    this.clear();
  }

  /** Makes the seat ready for another deal. */
  clear() {
    this.clearTurn();
    this._userData = undefined;
    this.removeCardsFromScreen();
    this.removePlayCards();
    this.showPassCardFlag(false);
  }

  /** The player is asked for nothing any more. */
  clearTurn() {
    this.setClockIsActive(false);
    this.endTribute();
    this.piece("flag_double").active = false;
    this.shown.settle();
  }

  /** What the player is asked for, as far as his client knows. */
  get curState(): EGameState {
    return EGameState.eGameReady;
  }
  get userData() {
    return this._userData;
  }
  get userId() {
    return this._userData?.userId ?? this.roomPlayer?.userId ?? 0;
  }
  get seatId() {
    return this._userData?.seatId ?? this.roomPlayer?.seatNo ?? 0;
  }
  get gender() {
    return this._userData?.gender ?? 0;
  }
  /** The place in this deal, 0 while the player still holds cards. */
  get currRanking() {
    return this._userData?.currRanking ?? 0;
  }
  setCurrRanking(place: number) {
    if (this._userData) this._userData.currRanking = place;
  }

  get headFrameId() {
    return this._userData?.headFrameId ?? 0;
  }
  set headFrameId(id) {
    this.wear("headFrameId", id);
  }
  get clockFrameId() {
    return this._userData?.clockFrameId ?? 0;
  }
  set clockFrameId(id) {
    this.wear("clockFrameId", id);
  }
  get chatFrameId() {
    return this._userData?.chatFrameId ?? 0;
  }
  set chatFrameId(id) {
    this.wear("chatFrameId", id);
  }
  get pokerFrameId() {
    return this._userData?.pokerFrameId ?? 0;
  }
  set pokerFrameId(id) {
    this.wear("pokerFrameId", id);
  }

  onGameStart(userData: GameUserData) {
    const { buddyRoomInfo: room } = kl.DATACENTER.GAME_DATA;
    this._userData = userData;
    this.roomPlayer = room?.roomPlayers.find(({ userId }) => userId === userData.userId);
    this.piece("flag_ready").active = false;
  }

  readyGame(_start?: GameStartData) {
    this.piece("flag_ready").active = false;
  }

  onBuddyRoomPlayer(
    _room = kl.DATACENTER.GAME_DATA.buddyRoomInfo,
    _action?: number,
    roomPlayer?: GDBuddyRoomPlayer,
  ) {
    this.roomPlayer = roomPlayer;
    this.played.onRoomRule();
    this.showReady();
  }

  /**
   * Who is ready for the next deal says so in the place of his last play, once that is gone. There the partner's hand is
   * laid open, too.
   */
  private showReady() {
    const { startData } = kl.DATACENTER.GAME_DATA;
    const isOpen = this.isFacePlayer && this.cardSpriteArray.length > 0;
    const isFree = this.played.node.children.length === 0 && !this.piece("flag_pass").active && !isOpen;
    const waits = !this.isMe && (!startData || startData.isOver) && isFree;
    this.piece("flag_ready").active = waits && isReady(this.roomPlayer);
  }

  /** Shows a hand. It may be the partner's, which nobody here can touch. */
  initWithCards(userData: GameUserData) {
    this.piece("flag_double").active = false;
    this.removeCardsFromScreen();
    for (const card of kl.CARD_UTILS.cardValuesToCards(userData.card)) {
      card.isClickEnable = userData.userId === this.userId;
      this.takeCard(card, userData.pokerFrameId);
    }
    this.sortHandCardNodes();
  }

  /** The deal is over: nobody can play them any more. */
  protected fadeHand() {
    for (const card of this.cardSpriteArray) card.setCardState(ECardState.eCardDisable);
  }

  removeCardsFromScreen() {
    this.piece("handCardNode").removeAllChildren();
    this.cardSpriteArray = [];
  }

  /** Puts the hand in order. */
  sortHandCardNodes() {
    kl.CARD_UTILS.sortHandCards(this.cardSpriteArray);
  }

  /** The turn begins. */
  readyPlayCard(_seconds: number) {
    this.endTribute();
    this.removePlayCards();
    this.showPassCardFlag(false);
  }

  /** Shows a play, or a pass when it has no cards. */
  showPlayCardResult(play: PlayTipInfo, leavesHand = true) {
    const { srcCards, cardType, maxNum } = play;
    const isPass = srcCards.length === 0;
    this.setClockIsActive(false);
    this.shown.settle();
    this.removePlayCards();
    this.showPassCardFlag(isPass);
    sayPlay(play, this, kl.DATACENTER.GAME_DATA.startData);
    if (isPass) return;
    if (leavesHand) this.removeCard(srcCards, cardType, maxNum);
    this.played.layDown(play, this.pokerFrameId);
  }

  removePlayCards() {
    this.played.clear();
    this.showReady();
  }

  showPassCardFlag(on = false) {
    this.unschedule(this.hidePass);
    this.piece("flag_pass").active = on;
  }

  /** The round is over. Who passed last is still seen for a moment, unless he has something new to say. */
  endRound() {
    this.removePlayCards();
    this.scheduleOnce(this.hidePass, PASS_SECONDS);
  }

  setClockIsActive(isActive: boolean, seconds = 0, canPlay = true) {
    const { curState } = this;
    this.clock.setClockIsActive({
      isActive,
      time: canPlay ? seconds : Math.min(seconds, HOPELESS_SECONDS),
      userData: this._userData,
      calllback: () => this.onTimeOut(curState, canPlay),
    });
  }

  updateClockUI() {
    this.clock.updateClockUI(this.clockFrameId);
  }

  /** The player chooses a card to give away, or has chosen. */
  showTributeStatus(state: number, on = true) {
    this.setClockIsActive(false);
    this.removePlayCards();
    this.showMark("flag_jingonging", on ? TRIBUTE_MARKS[state] : undefined);
  }

  /** The card has been chosen. */
  onTributeResult(type: number, _card: number) {
    this.showTributeStatus(type, false);
  }

  /** A card has come from another player. */
  onTributecCompleted(cardValue: number, _fromUserId: number) {
    this.showTributeStatus(EGameState.eTribute, false);
    if (cardValue > 0) this.addCard([new Card(cardValue)], true);
  }

  showDoubleFlag(on = true) {
    this.setClockIsActive(false);
    this.removePlayCards();
    this.showMark("flag_double", on ? DOUBLE_MARKS[this._userData?.doubleFlag ?? 0] : undefined);
  }

  onDoubleResult(type: number) {
    if (type === ENoticeType.eDouble) kl.AUDIO_MGR.playDouble(this.gender);
    if (type === ENoticeType.eNoDouble) kl.AUDIO_MGR.playNoDouble(this.gender);
    this.showDoubleFlag();
  }

  /** He holds red jokers and pays no tribute. */
  resistTribute(jokers: number) {
    this.showKangGong(RED_JOKER, jokers);
    this.showMark("flag_jingonging", "table/mark-resist");
    this.scheduleOnce(this.endTribute, RESISTANCE_SECONDS);
  }
  private readonly endTribute = () => this.showMark("flag_jingonging", undefined);

  /** Cards that decide something for all are held up: red jokers against the tribute, the turned-up card. */
  showKangGong(cardValue: number, count: number) {
    const cards = Array.from({ length: count }, () => new Card(cardValue));
    this.shown.show(cards, { from: this.headPoint, pokerFrameId: this.pokerFrameId });
  }

  onGameOver({ result, cards }: Pick<GuandanOverPlayer, "result" | "cards">) {
    const place = result?.ranking ?? 0;
    // Nobody has seen here what the player has played last.
    if (cards.length !== this.cardCount) this.removePlayCards();
    this.showRankImg(true, place);
    this.setCurrRanking(place);
    this.showPassCardFlag(false);
    for (const mark of ["flag_double", "flag_jingonging"]) this.showMark(mark, undefined);
    this.setClockIsActive(false);
    this.showReady();
  }

  /** The first place that is known stays. */
  showRankImg(_on: boolean, place = 0) {
    if (this.currRanking === 0) this.setCurrRanking(place);
  }

  /** Opens the player's panel, as soon as his information is there. */
  showPlayerInfoNode() {
    const { userId } = this;
    const info = this._userData?.userInfo ?? kl.DATACENTER.GAME_DATA.userInfoDic.get(userId);
    if (info) {
      togglePlayerPanel(this, info);
      return;
    }
    this.reqUserInfoId = userId;
    kl.NET.USER_PROXY.guandanUserInfoReq(userId);
  }

  onRspGuandanUserInfo(info: GuandanUserInfo) {
    if (this.reqUserInfoId === 0 || info.userInfo?.userID !== this.reqUserInfoId) return;
    this.reqUserInfoId = 0;
    togglePlayerPanel(this, info);
  }

  /** Points for effects, counted from the middle of the screen. */
  getPlayCardNodePos(): Point {
    return fromMiddle(this.played.firstPlace);
  }
  getPlayedBox(): Box {
    return fromMiddle(this.played.spread);
  }
  abstract getHeadIcon(): Node | undefined;
  abstract getHeadIconPos(): Point;

  /** How many cards the player holds, as far as the table knows. */
  protected abstract get cardCount(): number;
  /** Cards come into the hand; they fly in when all are to see it. */
  abstract addCard(cards: readonly Card[], flies?: boolean): void;
  abstract removeCard(cards: readonly Card[], cardType: number, maxNum: ECardNumber): void;
  /** Brings a new card into the hand. */
  protected abstract takeCard(card: Card, pokerFrameId: number): CardSprite;

  /** What only some seats have to do. */
  setCardNum(_count: number) {}
  updatePlayerGold(_price: number) {}
  updatePlayerZent(_amount: number) {}
  onInstMatchDetail(_detail: RspInstMatchDetail) {}
  onGameOverDuplicate(_result: { addScore: number }) {}
  protected onTimeOut(_state: EGameState, _canPlay: boolean) {}

  /** Puts what belongs to the seat where it has to be now. `size` is that of the players. */
  takePlaces({ play, mark, shown }: SeatPlaces, size: number) {
    this.played.lieIn(play, size);
    this.shown.lieIn(shown, size);
    this.markPlace = [mark, size];
    for (const name of MARKS) putInto(this.piece(name), mark, size);
  }

  protected piece(name: string) {
    return this.at(this.partsPath + name);
  }
  get played() {
    return this.part(`${this.partsPath}playCardNode`, PlayedCards);
  }
  get clock() {
    return this.part(`${this.partsPath}clockNode`, ClockNode);
  }
  get shown() {
    return this.part(`${this.partsPath}resultNode`, ShownCards);
  }
  protected get headPoint() {
    return this.getHeadIcon()?.toWorld({ x: 0, y: 0 });
  }

  private showMark(name: string, picture: PictureName | undefined) {
    const mark = this.piece(name);
    mark.active = !!picture;
    if (!picture) return;
    mark.get(Sprite)!.picture = picture;
    // Some words are longer than others.
    if (this.markPlace) putInto(mark, ...this.markPlace);
  }

  private wear(what: keyof typeof WORN, id: number) {
    const profile = this._userData?.userInfo?.userInfo;
    if (!this._userData || !profile) return;
    this._userData[what] = id;
    profile[WORN[what]] = id;
  }
}

/** For another deal, if there is one. Robots always are. */
const isReady = (guest?: GDBuddyRoomPlayer) =>
  guest?.playStatus === EPlayStatus.eWaits && (guest.userType === ROBOT || guest.readyStatus === 1);
