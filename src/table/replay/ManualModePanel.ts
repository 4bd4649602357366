/*
 * Lets the viewer play on for one player in a review: the popup shows that player's hand, and the
 * cards chosen or a pass go to the review manager. updateUI has to run before anything that reads
 * the review or the player; half a second later begin finds out whether there is a play to make
 * and unlocks the cards. From then on onSelect matches the buttons to the selection. A new
 * arrangement is laid out here and also emitted as a settle_card event that names the player. Once
 * the review accepts a play, the panel destroys itself.
 */
import { Card } from "../../cards/Card";
import type { CardSlot } from "../../cards/CardSlot";
import { newCardLayout } from "../../cards/cardLayout";
import type { GameUserData } from "../../cards/GameUserData";
import { bytesOf } from "../../cards/slots";
import { putOver } from "../../common/game/putInto";
import { SeatDirection } from "../../common/players/SeatDirection";
import { ask } from "../../core/ask";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { PopComponent } from "../../core/popups/PopComponent";
import { getMinScale } from "../../core/utils/screen";
import { truncateString } from "../../core/utils/texts";
import { Button, Label, tween, visibleSize } from "../../engine";
import type { Hand } from "../hand/Hand";
import { HandTouch } from "../hand/HandTouch";
import { showPlayButtons, showSortButtons, showSysSort } from "../hand/handButtons";
import { isOneGroup } from "../hand/handColumns";
import { groupAll, loosen, tellColumns } from "../hand/handGroups";
import { fitHand, layOutHand, takeCard } from "../hand/handLayout";
import { regroup, selectCard, selectedIn } from "../hand/handSelection";
import type { ReviewManager } from "./ReviewManager";

const { Guandan, RePlay } = EventDefs;

/** Where each seat is, in halves of the screen. */
const SIDES: readonly (readonly [x: number, y: number])[] = [
  [0, -1],
  [1, 0],
  [0, 1],
  [-1, 0],
];

/**
 * The spring in comeFrom takes 0.2 + 0.4 = 0.6 seconds, so the cards can be chosen shortly before
 * it ends.
 */
const READY_SECONDS = 0.5;
/**
 * Without an answer from the server in this time, the hand stays as it is.
 */
const ANSWER_SECONDS = 3;
const NAME_LENGTH = 7;

interface PlayerChoice {
  review: ReviewManager;
  player: GameUserData;
  /** As it lies on the table. */
  hand: readonly CardSlot[];
}

/** In a review: the hand of the player whose turn it is, for the viewer to play from. */
export class ManualModePanel extends PopComponent implements Hand {
  readonly cardSpriteArray: Hand["cardSpriteArray"] = [];
  readonly cardLayout = newCardLayout();
  /** The cards stand still, and can be chosen. */
  isSelectable = false;

  private review!: ReviewManager;
  private player!: GameUserData;
  /**
   * False until begin has looked for a play; the first onSelect, called by updateUI, still runs
   * with that.
   */
  private canBeat = false;

  override onLoad() {
    const touches = new HandTouch(this);
    for (const node of [this.at("dim"), this.handCardNode]) {
      touches.listenTo(node);
      // Both ways a touch can end must undo onTouchBeside, or an interrupted touch would leave the
      // panel at opacity 0.
      node.on("touchEnd", () => this.lookThrough(false));
      node.on("touchCancel", () => this.lookThrough(false));
    }
    const onClick = (name: string, act: () => void) => this.part(`body/bar/${name}`, Button).onClick(act);
    for (const name of ["btn_sortCard", "btn_resumeCard"]) onClick(name, () => this.onClickSortCard());
    onClick("btn_sortCard_sys", () => this.onClickSortCardSys());
    this.fit();
    this.node.on("resized", () => this.fit(), this);
  }

  get handCardNode() {
    return this.at("body/handCardNode");
  }

  updateUI({ review, player, hand }: PlayerChoice) {
    this.review = review;
    this.player = player;
    const { userId, seatId, nickname, vipGrade } = player;
    const name = this.part("body/player/lb_username", Label);
    name.text = truncateString(nickname, NAME_LENGTH);
    name.color = kl.DATACENTER.USER_DATA.getUserVipNicknameColor(vipGrade, "#FFFFFF", userId);
    this.part("body/player/seat_direction", SeatDirection).init(seatId);
    for (const slot of hand) {
      // A new Card is made from the card value alone, so the changed value and, below, the sort
      // info have to be carried over one by one.
      const card = Object.assign(new Card(slot.cardValue), { laiziValue: slot.getCard().changeValue });
      takeCard(this, card, player.pokerFrameId).sortInfo = slot.sortInfo;
    }
    layOutHand(this);
    this.at("body/bar/btn_sortCard_sys").active = true;
    this.onSelect();
    this.comeFrom(player.playerPos);
    this.scheduleOnce(() => this.begin(), READY_SECONDS);
  }

  /** The panel springs from the seat whose hand it shows. */
  private comeFrom(pos: GameUserData["playerPos"]) {
    const { width, height } = visibleSize();
    // For position 1 on a screen 1600 wide this gives (1, 0), so the body starts at (800, 0) and
    // moves to the middle.
    const [x, y] = SIDES[pos]!;
    const body = this.at("body");
    body.setPosition((x * width) / 2, (y * height) / 2);
    body.scale = 0.3;
    tween(body).to(0.2, { x: 0, y: 0 }).to(0.4, { scale: 1 }, { ease: "sineIn" }).start();
  }

  private begin() {
    const { cardSpriteArray: hand, review } = this;
    // Settled once, as choosing cards doesn't change what must be beaten. The onSelect below is
    // needed to show the buttons with the new value.
    this.canBeat = kl.CARD_UTILS.preparePlayTipsNew(hand, review.cardsToBeat).length > 0;
    this.isSelectable = true;
    this.at("body/playCardBtnNode").active = true;
    this.onSelect();
  }

  private fit() {
    putOver(this.at("body/bar"), { x: 0, y: 0, ...visibleSize() }, getMinScale());
    fitHand(this);
    // onLoad calls this too, when there may be no cards yet to lay out.
    if (this.cardSpriteArray.length > 0) layOutHand(this);
  }

  // What fingers do.

  onSelect() {
    const { canBeat } = this;
    const { cardsToBeat } = this.review;
    const selected = selectedIn(this);
    const cards = kl.CARD_UTILS.cardNodesToCards(selected);
    const { canPlay } = kl.CARD_UTILS.checkSelectedCard(cards, cardsToBeat);
    showPlayButtons(this, "body/playCardBtnNode", { canBeat, canPlay }, cardsToBeat.length === 0);
    showSortButtons(this, "body/bar", selected.length, !isOneGroup(selected));
    showSysSort(this, "body/bar", this.player.isSysSortCard);
  }

  /** While a finger is down beside the cards, the table shows. */
  onTouchBeside() {
    // It is false before begin and again once closing has started, so a touch can't make the panel
    // vanish during either movement.
    if (!this.isSelectable) return;
    selectCard(this, []);
    this.lookThrough(true);
  }

  private lookThrough(on: boolean) {
    this.node.opacity = on ? 0 : 255;
  }

  // What the buttons call.

  onClickPlayCards() {
    const cards = kl.CARD_UTILS.cardNodesToCards(selectedIn(this));
    // An empty list must not reach review.play from here: there it means a pass, as
    // onClickPassPlayCards uses it.
    if (cards.length === 0) kl.POPLAYER_MGR?.showToast("没有选中牌");
    else if (this.review.play(this.player.userId, cards)) this.hide();
  }
  onClickPassPlayCards() {
    if (this.review.play(this.player.userId, [])) this.hide();
  }

  onClickSortCard() {
    if (regroup(this)) this.rearrange();
  }

  /** Lets the server arrange the whole hand, or undoes that. */
  async onClickSortCardSys() {
    const { cardSpriteArray: hand, player, review } = this;
    if (player.isSysSortCard) {
      player.isSysSortCard = false;
      loosen(hand);
      this.rearrange();
      return;
    }
    const { gamePlayID, level } = review.startData;
    const { answer } = await ask({
      send: () => kl.NET.GUANDAN_PROXY.sysSortCardReq2(gamePlayID, player.userId, level, bytesOf(hand)),
      answer: [Guandan.settle_card, RePlay.settle_card],
      // The event names the player whose hand it arranges; one for somebody else is no answer to
      // this request.
      fits: ({ playUserId }) => playUserId === player.userId,
      seconds: ANSWER_SECONDS,
    });
    // The viewer may have closed the panel while the answer was on its way, and then there is no
    // hand left to arrange.
    if (!answer || !this.isValid) return;
    player.isSysSortCard = true;
    loosen(hand);
    groupAll(hand, answer[0].playCardTips);
    this.rearrange();
  }

  /** On the table the hand lies in the same way. */
  private rearrange() {
    const { cardSpriteArray: hand, player } = this;
    layOutHand(this);
    selectCard(this, []);
    const settled = kl.NET.GUANDAN_PROXY.buildSettleCard(bytesOf(hand), tellColumns(hand));
    EventMgr.emit(RePlay.settle_card, Object.assign(settled, { playUserId: player.userId }));
  }

  onClickBtnClose() {
    // The panel lives on for the 0.3 seconds of the movement, so choosing has to be stopped first.
    this.isSelectable = false;
    tween(this.at("dim")).to(0.3, { opacity: 0 }).start();
    tween(this.at("body"))
      .to(0.3, { scale: 0 }, { ease: "backOut" })
      .call(() => this.hide())
      .start();
  }
  hide() {
    this.node.destroy();
  }
}
