/*
 * Runs the seat of the local player through a deal: what he is asked for, the cards he holds, and
 * what the server or the clock decides for him. Requests such as `readyPlayCard` go through
 * `showOptBtns`, which replaces `turn` and has `showTurn` draw it, and results end the request by
 * going back to the neutral phase. The hand is `cardSpriteArray`: adding or removing cards changes
 * it first, and `sortHandCardNodes` then gives the slots their columns and places. Whether someone
 * plays for him is read from the shared start data. `bottomNode` has to be set before anything
 * reads `bottom`.
 */
import { ESortCardType } from "../../cards/arrangement";
import { Card } from "../../cards/Card";
import type { CardSprite } from "../../cards/CardSprite";
import { newCardLayout } from "../../cards/cardLayout";
import { LAST_PLACE } from "../../cards/GameEnums";
import type { GameStartData } from "../../cards/GameStartData";
import type { GameUserData } from "../../cards/GameUserData";
import type { PlayTipInfo } from "../../cards/PlayTipInfo";
import { effectPoint } from "../../common/effects/effectPoint";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { listen } from "../../core/listen";
import { exchangeMoneyNum } from "../../core/utils/money";
import type { Node, Touch } from "../../engine";
import type { ECardNumber } from "../../rules";
import type { GDBuddyRoomPlayer, GuandanOverPlayer } from "../../wire/messages";
import { EGameState, ENoticeType } from "../../wire/table";
import { GamePlayer, type TributeState } from "../seats/GamePlayer";
import { closePlayerPanel } from "../seats/playerPanel";
import { GameBottomUI } from "./GameBottomUI";
import type { Hand } from "./Hand";
import { HandTouch } from "./HandTouch";
import { clearAniSeqbombTip, moveFrames, showFirstSeqBomb } from "./handFrames";
import { layOutHand, takeCard } from "./handLayout";
import { selectCard, selectedIn } from "./handSelection";
import { onGuandanSettleCard, sendSettleCard } from "./MyPlayer.arrange";
import { bindButtons } from "./MyPlayer.buttons";
import { flyIn, holdOnly } from "./MyPlayer.hand";
import { checkBtnSameSuit } from "./MyPlayer.hints";
import { fitSeat, onChangeCardSize, onChangeCardSuit, showSizeButton } from "./MyPlayer.look";
import { localAutoPlayCard } from "./MyPlayer.play";
import { letRowBeDragged } from "./MyPlayer.row";
import { checkIsCanPlayOut } from "./MyPlayer.selection";
import { touchBeside } from "./MyPlayer.touch";
import { layTributeDown } from "./MyPlayer.tribute";
import { entrust, takeOver } from "./MyPlayer.trust";
import { showTurn, type Turn } from "./MyPlayer.turn";

const { Global, Guandan, User } = EventDefs;

/**
 * These entries are merged into the interface of the other module and exist for the type checker
 * alone. The money event carries text, since `updatePlayerZent` formats the amount before it
 * emits.
 */
declare module "../../core/EventDefs" {
  interface EventArgs {
    "Global.change_cardsize_index": [index: number];
    "Global.change_cardsuit_index": [index: number];
    "User.update_carry_money": [amount: string];
  }
}

/** The own seat: it keeps what the player is asked for, and each thing that he can do has a file beside it. */
export class MyPlayer extends GamePlayer implements Hand {
  /**
   * `showOptBtns` puts a new object here for each phase, so a reference kept across a phase change
   * goes stale.
   */
  turn: Turn = { phase: EGameState.eGameReady, canBeat: false, canPlay: false };
  /** The play that was shown and sent, until the server confirms it. */
  currPlayTipInfo: PlayTipInfo | undefined;
  /** The straight flush that a suit button has selected. */
  currIndex = -1;
  /** The table below everything, where a finger means none of the cards. */
  felt: Node | undefined;

  #bottom: GameBottomUI | undefined;

  override onLoad() {
    bindButtons(this, this.node);
    letRowBeDragged(this);
    const touches = new HandTouch(this);
    // One `HandTouch` serves both nodes. `felt` has to be assigned before this runs, or it is
    // skipped and gets no listener.
    for (const node of [this.handCardNode, this.felt]) if (node) touches.listenTo(node);
    fitSeat(this);
    this.node.on("resized", () => fitSeat(this), this);
    super.onLoad();
  }

  override onEnable() {
    listen(this, {
      [Global.change_cardsize_index]: (index) => onChangeCardSize(this, index),
      [Global.change_cardsuit_index]: (index) => onChangeCardSuit(this, index),
      [Guandan.settle_card]: (settled) => onGuandanSettleCard(this, settled),
    });
  }

  override clear() {
    super.clear();
    this.currIndex = -1;
    // `BARS` has no entry for `eGameReady`, so `showTurn` hides all the button bars and the tip.
    // That makes it the phase in which nothing is asked.
    this.showOptBtns(EGameState.eGameReady);
  }

  override clearTurn() {
    super.clearTurn();
    // A play forgotten here can't be put back later: `showPlayCardResult` then treats the server's
    // play as a new one.
    this.currPlayTipInfo = undefined;
    entrust(this);
    this.showOptBtns(EGameState.eGameReady);
  }

  /** The bottom bar stands elsewhere on the desk; its buttons work on this hand. */
  set bottomNode(node: Node) {
    this.#bottom = node.get(GameBottomUI);
    bindButtons(this, node);
  }
  get bottom(): GameBottomUI {
    // Throwing here spares the callers a check of their own, but `onGameStart`, `onGameOver` and
    // the head icon getters fail if they run before `bottomNode` is set.
    if (!this.#bottom) throw new Error("MyPlayer has no bottom bar yet");
    return this.#bottom;
  }

  get handCardNode() {
    return this.at("handCardNode");
  }
  get cardLayout() {
    // The layout is written to as well as read: `layOutHand` sets `cardHorizSpacing` in it, and
    // `placeOf` reads that again through this getter. Nothing here stores the fallback, so a
    // lasting change needs start data.
    return kl.DATACENTER.GAME_DATA.startData?.cardLayout ?? newCardLayout();
  }
  get isGuide() {
    return !!kl.DATACENTER.GAME_DATA.startData?.isGuide;
  }
  override get curState() {
    return this.turn.phase;
  }
  /** The player holds cards of a running deal. */
  get isPlaying() {
    // A ranking above 0 means that he has finished. `showTurn` touches the bottom bar only while
    // this is true, so a phase can be drawn with an empty hand before there is a bar.
    const { cardSpriteArray: hand, currRanking, turn } = this;
    return hand.length > 0 && currRanking === 0 && turn.phase !== EGameState.eGameOver;
  }
  /** Somebody else plays for the player. */
  get isTrusted() {
    const { startData } = kl.DATACENTER.GAME_DATA;
    return !!startData && (startData.isAutoGame || startData.isLocalAutoGame);
  }
  /** It is the player's turn, and his to decide. */
  get isChoosing() {
    return this.turn.phase === EGameState.ePlayCard && !this.isTrusted;
  }

  get isSelectable() {
    // Unlike `isChoosing` this doesn't ask for the phase, so cards can be selected while others
    // play.
    return this.isPlaying && !this.isTrusted && !this.isGuide;
  }

  getLastPlayCards(): readonly Card[] {
    // An empty list means that he leads: `showTurn` then keeps the pass button disabled.
    return kl.DATACENTER.GAME_DATA.startData?.lastPlayData?.playCards ?? [];
  }
  getSelectedCardNodes() {
    return selectedIn(this);
  }
  getSelectedCards() {
    return kl.CARD_UTILS.cardNodesToCards(this.getSelectedCardNodes());
  }

  // The course of a deal.

  /** The player is asked for something else, or for nothing. */
  showOptBtns(phase: EGameState, canBeat = false) {
    // A caller that sets `ePlayCard` must pass `canBeat`. Left out, it is false, and `showTurn`
    // offers only the button for a forced pass, with the tip that nothing beats the last play.
    this.turn = { phase, canBeat, canPlay: false };
    showTurn(this);
  }

  override onGameStart(userData: GameUserData) {
    super.onGameStart(userData);
    const { startData } = kl.DATACENTER.GAME_DATA;
    if (startData) this.bottom.onGameStart(startData, userData);
    showSizeButton(this);
    showTurn(this);
  }

  override readyGame(start?: GameStartData) {
    if (this.currRanking > 0) return;
    super.readyGame();
    if (start) this.bottom.readyGame(start, this.showPlayerInfoNode, this);
  }

  readyDouble(seconds: number) {
    this.showOptBtns(EGameState.eDouble);
    this.setClockIsActive(true, seconds);
  }

  readyJingong(seconds: number, state: TributeState) {
    // The state becomes the phase as it is. Both tribute phases share one bar, and `showTurn`
    // changes the text on its button for `eHuangong`.
    this.showOptBtns(state);
    this.setClockIsActive(true, seconds);
  }

  override readyPlayCard(seconds: number) {
    closePlayerPanel();
    super.readyPlayCard(seconds);
    const hints = kl.CARD_UTILS.preparePlayTipsNew(this.cardSpriteArray, this.getLastPlayCards());
    const canBeat = hints.length > 0;
    // This resets `canPlay` to false, so the check of the selected cards below has to come after
    // it, or its result would be lost.
    this.showOptBtns(EGameState.ePlayCard, canBeat);
    if (!this.isGuide) this.setClockIsActive(true, seconds, canBeat);
    if (kl.DATACENTER.GAME_DATA.startData?.isLocalAutoGame) localAutoPlayCard(this);
    else checkIsCanPlayOut(this);
  }

  /** The server's word on the own play: nothing new, or another play in its place. */
  override showPlayCardResult(play: PlayTipInfo, leavesHand = true) {
    // The pending play is taken out first, so it is settled once, whatever the answer. If the
    // server names the same cards, nothing more happens. If not, the sent cards return: with 8
    // cards left after a pair was sent, the hand is back at 10 before the base class shows the
    // server's play.
    const pending = this.currPlayTipInfo;
    this.currPlayTipInfo = undefined;
    if (pending && kl.CARD_UTILS.compareCardValues(pending.srcCards, play.srcCards)) return;
    if (pending) this.addCard(pending.srcCards);
    super.showPlayCardResult(play, leavesHand);
    this.showOptBtns(EGameState.eGameReady);
    selectCard(this, []);
  }

  override onTributeResult(type: number, cardValue: number) {
    super.onTributeResult(type, cardValue);
    layTributeDown(this, cardValue);
    this.showOptBtns(EGameState.eGameReady);
  }

  override onDoubleResult(type: number) {
    super.onDoubleResult(type);
    this.showOptBtns(EGameState.eGameReady);
    if (this._userData) this.bottom.showDoubleFlag(this._userData);
  }

  override showRankImg(on: boolean, place = 0) {
    super.showRankImg(on, place);
    // The default place 0 lies outside the range, so an image shown without a place doesn't mark
    // him as finished on the bar.
    if (!on || place < 1 || place > LAST_PLACE) return;
    entrust(this);
    this.bottom.showRankIcon();
  }

  override onGameOver(entry: GuandanOverPlayer) {
    super.onGameOver(entry);
    // The partner's hand lies before himself now.
    if (this._userData?.showFaceCard) this.removeCardsFromScreen();
    else holdOnly(this, entry.cards);
    // From here on `isPlaying` is false: `showTurn` hides `btn_change_card` and leaves the sort
    // buttons as they were.
    this.showOptBtns(EGameState.eGameOver);
    entrust(this);
    this.fadeHand();
    if (this._userData) this.bottom.onGameOver(this._userData, entry);
  }

  override onGameOverDuplicate(result: { addScore: number }) {
    this.bottom.onGameOverDuplicate(result);
  }

  override onBuddyRoomPlayer(
    room = kl.DATACENTER.GAME_DATA.buddyRoomInfo,
    action?: number,
    roomPlayer?: GDBuddyRoomPlayer,
  ) {
    super.onBuddyRoomPlayer(room, action, roomPlayer);
    if (room) this.bottom.onBuddyRoomPlayer(room, roomPlayer, this.showPlayerInfoNode, this);
  }

  override updatePlayerZent(amount: number) {
    EventMgr.emit(User.update_carry_money, exchangeMoneyNum(amount));
  }

  /** A won deal will bring the double. */
  onDoubleCardUseSuccess() {
    if (!this._userData) return;
    this._userData.winDblFlag = 2;
    this.bottom.showDoubleCardFlag(this._userData);
  }

  /** The server plays for the player, or does not any more. Who is done has nothing to be played. */
  onAutoGame(on: boolean) {
    // Only switching on is refused to a finished player. Switching off reaches `takeOver` whatever
    // his ranking.
    if (on && this.currRanking > 0) return;
    if (on) entrust(this, "isAutoGame");
    else takeOver(this);
  }

  protected override onTimeOut(state: EGameState, canPlay: boolean) {
    const { buddyRoomInfo, isInviteRoom, startData } = kl.DATACENTER.GAME_DATA;
    // In an invite room the clock decides nothing unless `mandateFlag` is 1. A room without a
    // `roomRule` gives undefined here and so waits too.
    const waits = isInviteRoom && !!buddyRoomInfo && buddyRoomInfo.roomRule?.mandateFlag !== 1;
    if (this.isGuide || !startData || startData.isOver || startData.isAutoGame || waits) return;
    if (state === EGameState.eDouble) kl.NET.GUANDAN_PROXY.guandanNoticeReq(ENoticeType.eNoDouble);
    if (state !== EGameState.ePlayCard) return;
    // With `canPlay` false this one turn is still played for him, but he isn't entrusted for the
    // following ones.
    if (canPlay) entrust(this, "isLocalAutoGame");
    localAutoPlayCard(this);
  }

  // The hand.

  onSelect() {
    // Selecting ends the tip around a consecutive bomb. One that is still loading is dropped as
    // well, since `frameSeqBomb` wants it only while nothing is selected.
    clearAniSeqbombTip(this.handCardNode);
    checkIsCanPlayOut(this);
  }

  onTouchBeside(touch: Touch) {
    if (!this.isGuide) touchBeside(this, touch);
  }

  /** Cards that he holds already stay as he has arranged and selected them. */
  override initWithCards(userData: GameUserData) {
    if (userData.userId === this.userId && this.cardSpriteArray.length > 0) {
      holdOnly(this, userData.card);
      checkIsCanPlayOut(this);
      return;
    }
    super.initWithCards(userData);
    if (!this.isGuide && this.currRanking === 0) showFirstSeqBomb(this);
  }

  override takeCard(card: Card, pokerFrameId: number) {
    // The bare name is the imported function, not this method, so nothing recurses. `selectCard`
    // below works the same way.
    return takeCard(this, card, pokerFrameId);
  }

  protected override get cardCount() {
    // With `showFaceCard` the array holds the partner's cards, which don't count as his own.
    return this._userData?.showFaceCard ? 0 : this.cardSpriteArray.length;
  }

  override addCard(cards: readonly Card[], flies = false) {
    const added = cards.map(({ cardValue }) => this.takeCard(new Card(cardValue), this.pokerFrameId));
    this.sortHandCardNodes();
    // Flying in needs the sorted hand, because the new slots get their column, row and position
    // only in `layOutHand`.
    if (flies) flyIn(this, added);
  }

  override removeCard(cards: readonly Card[], cardType: number, maxNum: ECardNumber) {
    const removed = kl.CARD_UTILS.removeCards(cards, cardType, maxNum, this.cardSpriteArray);
    // Missing cards are only logged, and the rest of the removal goes on.
    if (!kl.CARD_UTILS.compareCardValues(cards, removed)) this.log("cards are missing", cards);
    this.sortHandCardNodes();
    // Removed slots keep the column they stood in, as `layOutHand` numbers only those still in the
    // hand. Cards from columns 3 and 3 give one distinct value and send nothing; 3 and 4 give two,
    // and the arrangement is sent.
    if (new Set(removed.map(({ col }) => col)).size > 1) sendSettleCard(this);
  }

  override sortHandCardNodes() {
    // Without cards `stepBetween` would divide by 0 - 1 and leave a negative spacing in the
    // layout. A single column is fine: dividing by 0 gives Infinity, and the minimum falls back to
    // 113 times the scale.
    if (this.cardSpriteArray.length === 0) return;
    layOutHand(this);
    // The frames take their place and size from the columns, strips and spacing that `layOutHand`
    // has just set, so they move after it.
    moveFrames(this);
    if (!this._userData?.showFaceCard) checkBtnSameSuit(this);
  }

  /** The own player has finished and looks on. */
  showFaceCardTip() {
    this.bottom.disableAllBtn();
    this.bottom.showWatching(true);
  }

  resetPokerFrameId({ pokerFrameId }: GameUserData) {
    for (const slot of this.cardSpriteArray) {
      slot.initByCard(slot.getCard(), pokerFrameId, false, this.cardLayout);
    }
  }

  // What effects and the tutorial look for.

  selectCard(slots: readonly CardSprite[]) {
    selectCard(this, slots);
  }
  getHeadIcon() {
    return this.bottom.getHeadIcon();
  }
  getHeadIconPos() {
    return this.bottom.getHeadIconPos();
  }
  getRankIcon() {
    return this.bottom.getRankIcon();
  }
  getAttackBombPos() {
    return effectPoint(this.at("nd_bomb"));
  }
  findAllCardNodes() {
    // This is the live array, so changing it changes the hand. The finders below that filter
    // return new arrays.
    return this.cardSpriteArray;
  }
  findTripleBombNodes() {
    return this.cardSpriteArray.filter(({ sortCardType }) => sortCardType === ESortCardType.eBOMB_S3);
  }
  findNoTripleBombNodes() {
    return this.cardSpriteArray.filter(({ sortCardType }) => sortCardType !== ESortCardType.eBOMB_S3);
  }
  findCardNodesByNum(num: ECardNumber) {
    return this.cardSpriteArray.filter(({ cardNum }) => cardNum === num);
  }
  findBtnPlayCardNode() {
    return this.at("opts/playCardBtnNode/btn_play_card");
  }
  findBtnSortCardNode() {
    // The play button lies under this seat's own node, but this one belongs to the bottom bar and
    // can't be found before `bottomNode` is set.
    return this.bottom.findBtnSortCardNode();
  }
}
