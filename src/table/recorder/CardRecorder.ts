/*
 * Keeps the unseen cards in two forms, as counts by kind for the cells and as single cards for the
 * straight flushes, along with what each of the others has played. A deal starts with readyGame;
 * after that addCard, removeCard and onPlayCard change the records. Every change ends in draw,
 * which paints the open page alone and does nothing while the panel is hidden, so onEnable draws
 * again to catch up.
 */
import type { Card } from "../../cards/Card";
import { EPlayerPos } from "../../cards/GameEnums";
import type { GameStartData } from "../../cards/GameStartData";
import { StraightsCardTools } from "../../cards/StraightsCardTools";
import { cardValuesToCards } from "../../cards/slots";
import { PlayerHead } from "../../common/players/PlayerHead";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { listen } from "../../core/listen";
import { PrefabConf } from "../../core/PrefabConf";
import { EPopUpScene } from "../../core/TypeDefs";
import { isNoChargeFunction } from "../../core/utils/charging";
import { Component } from "../../engine";
import type { CardByte } from "../../rules";
import type { GuandanPlayCard } from "../../wire/messages";
import { showCount, showPlayed } from "./CardRecorder.look";
import { type KindCount, kindOf, unseenKinds } from "./unseenKinds";

/**
 * Counts the cards that the other three players hold, by what everybody sees, and shows what each of them has played. It
 * counts whether it is shown or not, so that it can be opened at any time.
 */
export class CardRecorder extends Component {
  /** By kinds, the highest first. */
  remainCardList: KindCount[] = [];
  /**
   * The same cards one by one, twins twice and in no special order. The counts know no suits,
   * which lightSuits needs.
   */
  remainCardSrcList: CardByte[] = [];
  /**
   * The rows below hold these very arrays, so they are emptied and filled in place and never
   * replaced.
   */
  readonly playerPrevCardList: Card[] = [];
  readonly playerNextCardList: Card[] = [];
  readonly playerFaceCardList: Card[] = [];
  /**
   * Has an effect only with a month card, and is kept from deal to deal.
   */
  isShowFlushBombDesc = false;

  /**
   * The names are those of the nodes in the prefab. This has to stand below the three lists, since
   * fields are set in order. The own seat has no row.
   */
  private readonly rows = [
    { name: "player_prev", pos: EPlayerPos.eLeftPlayer, played: this.playerPrevCardList },
    { name: "player_next", pos: EPlayerPos.eRightPlayer, played: this.playerNextCardList },
    { name: "player_face", pos: EPlayerPos.eFacePlayer, played: this.playerFaceCardList },
  ];

  /**
   * Brings the page up to date with what happened while it was hidden.
   */
  override onEnable() {
    listen(this, { [EventDefs.Charge.charge_month_card_succ]: () => this.draw() });
    this.draw();
  }

  /**
   * Needs a player at each of the three other places. The records are renewed before the counts
   * page is shown, as showing it draws them.
   */
  readyGame(start: GameStartData) {
    for (const { name, pos, played } of this.rows) {
      played.length = 0;
      const { userId, iconId, headFrameId, updateTime } = start.getUserDataByPos(pos)!;
      const head = this.part(`ndPanel2/player/${name}/head`, PlayerHead);
      head.updateHeadIcon({ userId, iconId, headFrameId, updateTime });
    }
    this.count(start);
    this.togglePanelShow();
  }

  /** Counts as the server does. */
  count({ startMsg: { remainCard, remainCardSrc }, myUserData }: GameStartData) {
    // Both lists are made anew, so that counting down leaves the start message as it was.
    this.remainCardList = unseenKinds(remainCard);
    this.remainCardSrcList = [...remainCardSrc];
    // The message still includes the own hand. With both red jokers in it, their count goes from 2
    // to 0.
    this.removeCard(myUserData.card);
  }

  /**
   * Meant for the others' plays. A play from the own seat finds no row but would still be taken
   * off, a second time after count, so the caller has to leave it out.
   */
  onPlayCard({ playSrcCard }: GuandanPlayCard, pos: EPlayerPos) {
    const row = this.rows.find((row) => row.pos === pos);
    row?.played.push(...cardValuesToCards(playSrcCard));
    this.removeCard(playSrcCard);
  }

  /** Cards go out of sight. */
  addCard(cards: Iterable<CardByte>) {
    for (const card of cardValuesToCards(cards)) {
      const kind = this.remainCardList.find(({ value }) => value === kindOf(card));
      if (kind) kind.num += 1;
      this.remainCardSrcList.push(card.cardValue);
    }
    this.draw();
  }

  /** Cards come into sight. */
  removeCard(cards: Iterable<CardByte>) {
    for (const card of cardValuesToCards(cards)) {
      const kind = this.remainCardList.find(({ value }) => value === kindOf(card));
      // A count stops at 0, and a card that is not on the list changes nothing there.
      if (kind && kind.num > 0) kind.num -= 1;
      // Takes out one card only: when one of two equal kings is played, the other stays unseen.
      const at = this.remainCardSrcList.indexOf(card.cardValue);
      if (at >= 0) this.remainCardSrcList.splice(at, 1);
    }
    this.draw();
  }

  /** The counts, or what has been played. */
  togglePanelShow(showsCounts = true) {
    this.at("ndPanel1").active = showsCounts;
    this.at("ndPanel2").active = !showsCounts;
    // The panel takes the size of the open page. MovablePanel listens for that and moves it back
    // if the larger page would stick out of the screen.
    const { width, height } = this.at(showsCounts ? "ndPanel1" : "ndPanel2");
    this.node.setSize(width, height);
    this.draw();
  }
  clickBtnShowPanel1() {
    this.togglePanelShow();
  }
  clickBtnShowPanel2() {
    this.togglePanelShow(false);
  }

  /**
   * With a month card the click explains the lit suits; without one it offers the card.
   */
  clickTextTonghuas() {
    if (kl.DATACENTER.USER_DATA.hasPrivilegeCard()) this.clickBtnFlushBombRemark();
    else this.clickBtnIconLock();
  }
  /**
   * Serves both ways, as the explanation itself is a button that calls this too.
   */
  clickBtnFlushBombRemark() {
    this.isShowFlushBombDesc = !this.isShowFlushBombDesc;
    this.draw();
  }
  /** Not every edition sells month cards. */
  clickBtnIconLock() {
    if (kl.CONFIG.isNoctar || isNoChargeFunction()) return;
    kl.POPLAYER_MGR?.open(PrefabConf.Hall.month_card, { from: EPopUpScene.eGameIng });
  }

  /** Shows the page that is open as it stands now. */
  private draw() {
    if (!this.node.activeInHierarchy) return;
    // Asked at every draw, so that a card bought or run out counts from the next one.
    const hasMonthCard = kl.DATACENTER.USER_DATA.hasPrivilegeCard();
    if (this.at("ndPanel1").active) this.drawCounts(hasMonthCard);
    else this.drawPlayed(hasMonthCard);
  }

  private drawCounts(hasMonthCard: boolean) {
    const cells = this.at("ndPanel1/record_layout").children;
    // The list runs from the highest kind down, so the first cell shows the highest.
    for (const [i, kind] of this.remainCardList.entries()) showCount(cells[i]!, kind);
    this.at("ndPanel1/flush_bomb/icon_lock").active = !hasMonthCard;
    this.at("ndPanel1/flush_bomb/suit").active = hasMonthCard;
    // The explanation lies over the counts, so one of the two has to be hidden.
    const explains = hasMonthCard && this.isShowFlushBombDesc;
    this.at("ndPanel1/flush_bomb_desc").active = explains;
    this.at("ndPanel1/record_layout").active = !explains;
    if (hasMonthCard) this.lightSuits();
  }

  /** A suit is lit as long as the unseen cards allow a straight flush of it. */
  private lightSuits() {
    const cards = cardValuesToCards(this.remainCardSrcList);
    const flushes = StraightsCardTools.findFlushStraightsGroupBySuit(cards);
    for (const suit of [1, 2, 3, 4]) {
      // A suit without an entry and one with an empty entry are both dimmed.
      const isLit = !!flushes.get(suit)?.length;
      const sign = this.at(`ndPanel1/flush_bomb/suit/suit${suit}`);
      sign.opacity = isLit ? 255 : 90;
      sign.child("light")!.active = isLit;
    }
  }

  private drawPlayed(hasMonthCard: boolean) {
    this.at("ndPanel2/null").active = !hasMonthCard;
    this.at("ndPanel2/player").active = hasMonthCard;
    // The plays stay recorded behind the lock, so the first draw with a month card lays out all of
    // them.
    if (!hasMonthCard) return;
    for (const { name, played } of this.rows) showPlayed(this.at(`ndPanel2/player/${name}/cards`), played);
  }
}
