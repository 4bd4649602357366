/*
 * Keeps the state of the own seat during a deal and hands most of the work to functions that take
 * the seat as their first argument. A turn runs from readyPlayCard through the buttons or the
 * clock to a pending play in currPlayTipInfo, which showPlayCardResult settles once the server has
 * spoken. The flags for automatic play and the card layout are read from the shared startData at
 * each access, so a change made by entrust shows at once in isTrusted and isChoosing. The bottom
 * bar lives on another node: bottomNode has to be assigned before a method reaches for bottom.
 */
import { ESortCardType } from "../cards/arrangement";
import type { Card } from "../cards/Card";
import { CardSprite, ECardState } from "../cards/CardSprite";
import { BIG_CARDS, newCardLayout } from "../cards/cardLayout";
import { EGameState, ENoticeType } from "../cards/GameEnums";
import type { GameStartData } from "../cards/GameStartData";
import type { GameUserData } from "../cards/GameUserData";
import type { PlayTipInfo } from "../cards/PlayTipInfo";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { exchangeMoneyNum } from "../core/utils/money";
import { Button, type Node } from "../engine";
import type { ECardNumber } from "../rules";
import type { GDBuddyRoomPlayer, GuandanOverPlayer, GuandanSettleCard } from "../wire/messages";
import { GameBottomUI } from "./GameBottomUI";
import { GamePlayer, type TributeState } from "./GamePlayer";
import { showFirstSeqBomb } from "./handFrames";
import { arrangeBySystem, arrangeSelection, reportHand, takeSettledHand } from "./MyPlayer.arrange";
import { dragRow, dropRow, PARTNERS_HAND, placeRow, showOptBtns, showTip } from "./MyPlayer.bars";
import { addToHand, layOutHand, takeFromHand } from "./MyPlayer.hand";
import { checkSuitButtons, selectFlush, selectHint, selectOnly } from "./MyPlayer.hints";
import { fitSeat, setCardSize, setCardSuit, showSizeButton } from "./MyPlayer.look";
import { beginTurn, pass, playByItself, playSelectedCards } from "./MyPlayer.play";
import { unselectCards } from "./MyPlayer.selection";
import { HandTouch } from "./MyPlayer.touch";
import { layTributeDown, payTribute } from "./MyPlayer.tribute";
import { endTrust, entrust, takeOver } from "./MyPlayer.trust";
import { closePlayerPanel } from "./playerPanel";
import { tablePoint } from "./tablePoint";

const { Global, User } = EventDefs;

declare module "../core/EventDefs" {
  // Declaration merging adds these names to the shared event map and ties each to its argument
  // tuple; the amount is a string because it is sent already formatted.
  interface EventArgs {
    "Global.change_cardsize_index": [index: number];
    "Global.change_cardsuit_index": [index: number];
    "User.update_carry_money": [amount: string];
  }
}

/** The bottom bar's buttons that arrange the hand. */
const BOTTOM_CLICKS: Partial<Record<string, { handler: keyof MyPlayer; data: string }>> = {
  btn_sortCard: { handler: "onClickSortCard", data: "" },
  btn_resumeCard: { handler: "onClickSortCard", data: "" },
  btn_sortCard_sys: { handler: "onClickSortCardSys", data: "" },
  btnSuit1: { handler: "onClickSameSuit", data: "1" },
  btnSuit2: { handler: "onClickSameSuit", data: "2" },
  btnSuit3: { handler: "onClickSameSuit", data: "3" },
  btnSuit4: { handler: "onClickSameSuit", data: "4" },
};

/** So high is a hand for which the buttons need not move. */
const FEW_ROWS = 4;
/** The hand's place among the seat's parts, behind the buttons. */
const BEHIND = 1;
/**
 * Places run from 1 to 4. The default 0 of showRankImg means no place and changes neither the
 * trusteeship nor the bar.
 */
const LAST_PLACE = 4;

/** The own seat: the hand, and all that the player can do with it. */
export class MyPlayer extends GamePlayer {
  /** The play that was shown and sent, until the server confirms it. */
  currPlayTipInfo: PlayTipInfo | undefined;
  /** The straight flush that a suit button has selected. */
  currIndex = -1;
  /** The height of the tallest column. */
  rows = FEW_ROWS;

  /**
   * Each onEnable puts a new object here, so nothing of a touch that was under way before the seat
   * was disabled is carried over.
   */
  #touches = new HandTouch(this);
  #bottom: GameBottomUI | undefined;

  override onLoad() {
    fitSeat(this);
    this.node.on("resized", () => fitSeat(this), this);
    super.onLoad();
  }

  override onEnable() {
    // Has to come before the registrations below: they bind to this object, and onDisable removes
    // them by the same one.
    this.#touches = new HandTouch(this);
    const { handCardNode: hand } = this;
    hand.on("touchStart", this.#touches.touchBegin, this.#touches);
    hand.on("touchMove", this.#touches.touchMove, this.#touches);
    hand.on("touchEnd", this.#touches.touchEnd, this.#touches);
    // A cancelled touch ends like a lifted finger; otherwise a selection begun by touchBegin would
    // get no end.
    hand.on("touchCancel", this.#touches.touchEnd, this.#touches);
    // The clock serves as the handle by which the player drags the row of buttons; end and cancel
    // both drop it.
    this.clock.node.on("touchMove", ({ delta }) => dragRow(this, delta), this);
    this.clock.node.on("touchEnd", () => dropRow(this), this);
    this.clock.node.on("touchCancel", () => dropRow(this), this);
    EventMgr.on(Global.change_cardsize_index, this.onChangeCardSize, this);
    EventMgr.on(Global.change_cardsuit_index, this.onChangeCardSuit, this);
  }

  override onDisable() {
    // Listeners are removed by their target: those on the hand were registered for the touch
    // object, those on the clock for the seat. The "resized" listener from onLoad is not touched
    // here.
    this.handCardNode.forget(this.#touches);
    this.clock.node.forget(this);
    // Needs the same function and target as in onEnable, which is why the methods are passed
    // themselves and not wrapped in arrow functions.
    EventMgr.off(Global.change_cardsize_index, this.onChangeCardSize, this);
    EventMgr.off(Global.change_cardsuit_index, this.onChangeCardSuit, this);
  }

  override clear() {
    super.clear();
    this.rows = FEW_ROWS;
    this.currIndex = -1;
    this.currPlayTipInfo = undefined;
    // Without a trustee, entrust sets both automatic flags to false if there is startData, hides
    // autoTipBtn and shows opts again.
    entrust(this);
    showOptBtns(this, EGameState.eGameReady);
    this.at("btn_change_card").active = false;
  }

  /** The bottom bar stands elsewhere on the desk; its buttons work on this hand. */
  set bottomNode(node: Node) {
    this.#bottom = node.get(GameBottomUI);
    // Every assignment pushes click entries, so a bar should be assigned once; a second time would
    // give each button two calls per click.
    for (const button of node.inChildren(Button)) {
      // Buttons that the table does not name keep their clicks as they are. btnSuit3, for one,
      // gets onClickSameSuit with "3", which that method turns into the number 3.
      const click = BOTTOM_CLICKS[button.node.name];
      if (click) button.clicks.push({ target: this, ...click });
    }
  }
  get bottom(): GameBottomUI {
    // Fails loudly if a deal event reaches the seat before the bar has been assigned.
    if (!this.#bottom) throw new Error("MyPlayer has no bottom bar yet");
    return this.#bottom;
  }

  get handCardNode() {
    return this.at("handCardNode");
  }
  get cardLayout() {
    // Without startData, newCardLayout is called at each access, so don't write to the result or
    // count on getting the same object twice.
    return kl.DATACENTER.GAME_DATA.startData?.cardLayout ?? newCardLayout();
  }
  get isGuide() {
    return !!kl.DATACENTER.GAME_DATA.startData?.isGuide;
  }
  /** The player holds cards of a running deal. */
  get isPlaying() {
    const { cardSpriteArray: hand, curState, currRanking } = this;
    // Cards alone are not enough. With 5 cards and currRanking 0 in ePlayCard this is true; with
    // currRanking 2 it is false, whatever the hand still shows.
    return hand.length > 0 && currRanking === 0 && curState !== EGameState.eGameOver;
  }
  /** Somebody else plays for the player. */
  get isTrusted() {
    const { startData } = kl.DATACENTER.GAME_DATA;
    // One flag is enough. entrust compares both with the same trustee, so it never leaves both
    // set.
    return !!startData && (startData.isAutoGame || startData.isLocalAutoGame);
  }
  /** It is the player's turn, and his to decide. */
  get isChoosing() {
    return this.curState === EGameState.ePlayCard && !this.isTrusted;
  }
  get mustPass() {
    // The button's active flag is itself the state here, so whatever shows or hides btn_must_pass
    // also decides whether the player must pass.
    return this.isChoosing && this.getMustPassCardBtn().active;
  }

  getLastPlayCards(): readonly Card[] {
    return kl.DATACENTER.GAME_DATA.startData?.lastPlayData?.playCards ?? [];
  }
  getSelectingCardNodes() {
    return this.cardSpriteArray.filter(({ cardState }) => cardState === ECardState.eCardSelecting);
  }
  getSelectedCardNodes() {
    return this.cardSpriteArray.filter(({ cardState }) => cardState === ECardState.eCardSelected);
  }
  getSelectedCards() {
    return kl.CARD_UTILS.cardNodesToCards(this.getSelectedCardNodes());
  }

  // The course of a deal.

  override onGameStart(userData: GameUserData) {
    super.onGameStart(userData);
    const { startData } = kl.DATACENTER.GAME_DATA;
    if (startData) this.bottom.onGameStart(startData, userData);
    this.at("btn_change_card").active = !this.isGuide;
    showSizeButton(this);
  }

  override readyGame(start?: GameStartData) {
    // A player who already has a place keeps his display: neither the base class nor the bar is
    // made ready.
    if (this.currRanking > 0) return;
    super.readyGame();
    if (start) this.bottom.readyGame(start, this.showPlayerInfoNode, this);
  }

  readyDouble(seconds: number) {
    showOptBtns(this, EGameState.eDouble);
    this.setClockIsActive(true, seconds);
  }

  /**
   * takeOver calls this too, with the seconds read from the clock's label, so a tribute goes on
   * with the time that is left.
   */
  readyJingong(seconds: number, state: TributeState) {
    showOptBtns(this, state);
    this.setClockIsActive(true, seconds);
  }

  override readyPlayCard(seconds: number) {
    closePlayerPanel();
    super.readyPlayCard(seconds);
    // Runs at the start of a turn and again when takeOver gives a running turn back, so beginTurn
    // has to cope with a turn that is partly over.
    beginTurn(this, seconds);
  }

  /** The server's word on the own play: nothing new, or another play in its place. */
  override showPlayCardResult(
    srcCards: readonly Card[],
    playCards: readonly Card[],
    cardType: number,
    maxNum: ECardNumber,
    leavesHand = true,
    isVoiced = true,
  ) {
    const pending = this.currPlayTipInfo;
    // Cleared before the comparison, so that a pending play is settled only once, whichever way
    // the method goes on.
    this.currPlayTipInfo = undefined;
    // If the pending play was 7 7 and the server reports the same values, the play already lies on
    // the table and nothing is left to do.
    if (pending && kl.CARD_UTILS.compareCardValues(pending.srcCards, srcCards)) return;
    // If the server reports a 9 instead, 7 7 first go back to the hand and then the base class
    // shows the 9. Without a pending play, as when the server plays for the player, this step is
    // skipped.
    if (pending) this.addCard(pending.srcCards);
    super.showPlayCardResult(srcCards, playCards, cardType, maxNum, leavesHand, isVoiced);
    showOptBtns(this, EGameState.eGameReady);
    this.onUnselectCards();
  }

  override onTributeResult(type: number, cardValue: number) {
    super.onTributeResult(type, cardValue);
    showOptBtns(this, EGameState.eGameReady);
    layTributeDown(this, cardValue);
  }

  override onDoubleResult(type: number) {
    super.onDoubleResult(type);
    showOptBtns(this, EGameState.eGameReady);
    if (this._userData) this.bottom.showDoubleFlag(this._userData);
  }

  override showRankImg(on: boolean, place = 0) {
    super.showRankImg(on, place);
    if (!on || place < 1 || place > LAST_PLACE) return;
    // Whoever has reached a place has nothing more to play, so automatic play ends with it.
    entrust(this);
    this.bottom.showRankIcon();
  }

  override onGameOver(entry: GuandanOverPlayer) {
    super.onGameOver(entry);
    showOptBtns(this, EGameState.eGameOver);
    if (this._userData) this.bottom.onGameOver(this._userData, entry);
    entrust(this);
    this.at("btn_change_card").active = false;
  }

  override onGameOverDuplicate(result: { addScore: number }) {
    // The base method is not called: the result goes to the bar alone.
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
    // The base method is not called here either. The amount goes out as an event in display form,
    // for whoever shows the money.
    EventMgr.emit(User.update_carry_money, exchangeMoneyNum(amount));
  }

  /** A won deal will bring the double. */
  onDoubleCardUseSuccess() {
    if (!this._userData) return;
    // Has to be set before the next call, which passes this same object to the bar.
    this._userData.winDblFlag = 2;
    this.bottom.showDoubleCardFlag(this._userData);
  }

  // The hand.

  override initWithCards(userData: GameUserData) {
    super.initWithCards(userData);
    if (!this.isGuide && this.currRanking === 0) showFirstSeqBomb(this);
  }

  override takeCard(card: Card, pokerFrameId: number) {
    const { cardLayout: layout } = this;
    // The card is only created and appended at the end; order and position come from
    // sortHandCardNodes.
    const slot = CardSprite.create(card, { size: layout.scale, pokerFrameId, layout });
    if (!card.isClickEnable) slot.setCardState(ECardState.eCardDisable);
    slot.node.hold = "bottom";
    this.handCardNode.addChild(slot.node);
    this.cardSpriteArray.push(slot);
    return slot;
  }

  override addCard(cards: readonly Card[], flies = false) {
    addToHand(this, cards, flies);
  }

  override removeCard(cards: readonly Card[], cardType: number, maxNum: ECardNumber) {
    takeFromHand(this, cards, cardType, maxNum);
  }

  override sortHandCardNodes() {
    // An empty hand is neither laid out nor are its suit buttons checked.
    if (this.cardSpriteArray.length === 0) return;
    layOutHand(this);
    if (!this._userData?.showFaceCard) checkSuitButtons(this);
  }

  setPlayCardBtnNodesetPosition(rows: number) {
    // Stored first because placeRow is given only the seat.
    this.rows = rows;
    placeRow(this);
  }

  /** High columns have to be in front of the buttons while a finger is on them. */
  raiseHand(on: boolean) {
    const isTribute = this.curState === EGameState.eTribute || this.curState === EGameState.eHuangong;
    // With 9 children a raised hand gets index 8, the last; otherwise it goes back to 1. In the
    // tribute states it stays behind even under a finger.
    const index = on && !isTribute ? this.node.children.length - 1 : BEHIND;
    if (this.handCardNode.siblingIndex !== index) this.handCardNode.siblingIndex = index;
  }

  onUnselectCards() {
    unselectCards(this);
  }

  selectCard(slots: readonly CardSprite[]) {
    selectOnly(this, slots);
  }

  /** The own player has finished and looks on. */
  showFaceCardTip() {
    showTip(this, PARTNERS_HAND);
    this.bottom.disableAllBtn();
  }

  sendSettleCard() {
    reportHand(this);
  }

  onGuandanSettleCard(settled: GuandanSettleCard) {
    takeSettledHand(this, settled);
  }

  resetPokerFrameId({ pokerFrameId }: GameUserData) {
    for (const slot of this.cardSpriteArray) {
      slot.initByCard(slot.getCard(), pokerFrameId, false, this.cardLayout);
    }
  }

  onChangeCardSize(index = 0) {
    setCardSize(this, index);
  }

  onChangeCardSuit(index = 0) {
    setCardSuit(this, index);
  }

  // Trusteeship.

  onAutoGame(on: boolean) {
    // For this flag endTrust only sends a request; the controls come back when this method is
    // called with false. The local counterpart below is called by endTrust directly.
    if (on) entrust(this, "isAutoGame");
    else takeOver(this);
  }

  onLocalAutoGame(on: boolean) {
    if (on) entrust(this, "isLocalAutoGame");
    else takeOver(this);
  }

  localAutoPlayCard() {
    playByItself(this);
  }

  protected override onTimeOut(state: EGameState, canPlay: boolean) {
    const { buddyRoomInfo, isInviteRoom, startData } = kl.DATACENTER.GAME_DATA;
    // In an invite room the seat waits for its player unless mandateFlag is 1; a missing roomRule
    // therefore also means waiting.
    const waits = isInviteRoom && !!buddyRoomInfo && buddyRoomInfo.roomRule?.mandateFlag !== 1;
    // When isAutoGame is set the server plays, so a play from here would be a second one. The
    // local flag doesn't stop the method.
    if (this.isGuide || startData?.isAutoGame || waits) return;
    // Running out of time counts as declining the double; the next line then ends the method.
    if (state === EGameState.eDouble) kl.NET.GUANDAN_PROXY.guandanNoticeReq(ENoticeType.eNoDouble);
    if (state !== EGameState.ePlayCard) return;
    // Local automatic play is switched on only if there was something to play. With canPlay false,
    // this one turn is settled and the player keeps control of the next.
    if (canPlay) this.onLocalAutoGame(true);
    this.localAutoPlayCard();
  }

  // What the buttons call.

  onClickPlayCards() {
    playSelectedCards(this);
  }
  onClickPassPlayCards() {
    pass(this);
  }
  onClickTipPlayCards() {
    selectHint(this);
  }
  onClickJingong() {
    payTribute(this);
  }
  onClickCancelAuto() {
    endTrust(this);
  }
  onClickSortCard() {
    arrangeSelection(this);
  }
  onClickSortCardSys() {
    arrangeBySystem(this);
  }
  onClickSameSuit(suit: string) {
    selectFlush(this, Number(suit));
  }
  onClickDouble(type: string) {
    // The button's data is a string. Whatever does not equal eDouble as a number, even NaN,
    // declines.
    const isDouble = Number(type) === ENoticeType.eDouble;
    kl.NET.GUANDAN_PROXY.guandanNoticeReq(isDouble ? ENoticeType.eDouble : ENoticeType.eNoDouble);
    if (isDouble) kl.REPORT_MGR.report("guandan.yx.kaiju.jiabei", [2]);
  }
  onClickSwitchBigSmall() {
    if (this.cardSpriteArray.length === 0) return;
    // Any size index other than 0 switches back to 0. The size is changed by the event's
    // listeners, onChangeCardSize among them; the report counts from 1, so index 0 is sent as 1.
    const index = this.cardLayout.cardSizeIdx === 0 ? BIG_CARDS : 0;
    EventMgr.emit(Global.change_cardsize_index, index);
    kl.REPORT_MGR.report("guandan.game.cardsize.select", [index + 1, 2]);
  }

  // What effects and the tutorial look for.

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
    return tablePoint(this.at("nd_bomb"));
  }
  findAllCardNodes() {
    // This is the hand's own array, not a copy, so callers must not change it; the filtering
    // methods below return new ones.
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
    return this.bottom.findBtnSortCardNode();
  }
  getMustPassCardBtn() {
    return this.at("opts/playCardBtnNode/btn_must_pass");
  }

  protected override get showsFrom() {
    return this.at("resultNode");
  }
  protected override get showsAt() {
    const { x, y } = this.played.node;
    // Turns the played cards' position into an offset from resultNode: cards at (100, -40) and
    // resultNode at (60, 10) give (40, -50). Both positions have to be measured from the same
    // origin.
    return { x: x - this.showsFrom.x, y: y - this.showsFrom.y };
  }
}
