/*
 * Turns touches on and beside the own hand into a selection of cards. One finger is followed from
 * start to end: cards it passes are marked, and on release setCardsStateOnTouchEnd flips each
 * marked card between selected and normal. A touch that starts on no card clears the selection and
 * may end automatic play or pass. The private fields hold the finger and its first and latest card
 * between events.
 */
import { type CardSprite, ECardState } from "../cards/CardSprite";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import type { Node, Touch } from "../engine";
import { clearAniFire } from "./handFrames";
import type { MyPlayer } from "./MyPlayer";
import { onClickPassPlayCards } from "./MyPlayer.play";
import { selectCard, setCardsStateOnTouchEnd } from "./MyPlayer.selection";
import { onClickCancelAuto } from "./MyPlayer.trust";
import { closePlayerPanel } from "./playerPanel";

/**
 * Adds the event to the shared type of arguments, so that emit and its listeners agree on the
 * optional touch.
 */
declare module "../core/EventDefs" {
  interface EventArgs {
    "Global.touch_blank_screen": [touch?: Touch];
  }
}

/** A fast finger jumps; between two of its places no card is narrower than this. */
const STRIDE = 24;

/** What a finger does on the own hand: it marks cards while it is down, and lifts or lowers them when it leaves. */
export class HandTouch {
  #finger: number | undefined;
  #first: CardSprite | undefined;
  #latest: CardSprite | undefined;

  constructor(private readonly seat: MyPlayer) {}

  /** Fingers may go down on the hand and beside it. */
  listenTo(node: Node) {
    node.on("touchStart", this.touchBegin, this);
    node.on("touchMove", this.touchMove, this);
    node.on("touchEnd", this.touchEnd, this);
    // A cancelled touch ends like a lifted one; otherwise #finger would stay set and block all
    // later touches.
    node.on("touchCancel", this.touchEnd, this);
  }

  touchBegin(touch: Touch) {
    const { seat } = this;
    if (seat.isGuide || this.#finger !== undefined) return;
    this.#finger = touch.id;
    clearAniFire(seat.handCardNode);
    // While the seat is trusted no card is looked up, so a touch on the hand also counts as blank
    // and ends automatic play.
    const slot = seat.isPlaying && !seat.isTrusted ? this.#slotAt(touch) : undefined;
    if (slot) this.#mark(slot);
    else this.#touchBlank(touch);
  }

  touchMove(touch: Touch) {
    const { id, position, delta } = touch;
    if (id !== this.#finger || !this.seat.isPlaying || this.seat.isTrusted) return;
    // A move of 60 gives 3 strides, checked 40, 20 and 0 behind the finger, oldest first. A move
    // of 0 gives none, so nothing is divided by zero.
    const strides = Math.ceil(Math.hypot(delta.x, delta.y) / STRIDE);
    for (let left = strides - 1; left >= 0; left--) {
      const back = left / strides;
      const slot = this.#slotAt({
        position: { x: position.x - delta.x * back, y: position.y - delta.y * back },
      });
      if (slot && slot !== this.#latest) this.#mark(slot);
    }
  }

  touchEnd({ id }: Touch) {
    if (id !== this.#finger) return;
    this.#finger = undefined;
    if (!this.#first) return;
    // A tap has the same first and latest card and takes just that one. The column has to be
    // marked before the states are settled below.
    if (this.#first !== this.#latest) this.#takeWholeColumn();
    this.#first = undefined;
    this.#latest = undefined;
    setCardsStateOnTouchEnd(this.seat);
  }

  #slotAt(touch: { position: Touch["position"] }) {
    // Where cards overlap, the one latest in the array gets the touch.
    return this.seat.cardSpriteArray.findLast(
      (slot) => slot.isEnable && slot.node.active && slot.isContainsTouch(touch),
    );
  }

  #mark(slot: CardSprite) {
    this.#first ??= slot;
    this.#latest = slot;
    slot.setCardState(ECardState.eCardSelecting);
  }

  /** A finger that moves up or down means the column. */
  #takeWholeColumn() {
    const { seat } = this;
    const [column, ...others] = new Set(seat.getSelectingCardNodes().map(({ col }) => col));
    // A finger that crossed several columns keeps just the cards it touched.
    if (others.length > 0) return;
    for (const slot of seat.cardSpriteArray) {
      if (slot.col === column) slot.setCardState(ECardState.eCardSelecting);
    }
  }

  #touchBlank(touch: Touch) {
    const { seat } = this;
    // The next hint starts from the beginning again, as the selection it belonged to is cleared.
    kl.CARD_UTILS.resetTipsIdx();
    selectCard(seat, []);
    if (seat.isTrusted) onClickCancelAuto(seat);
    else if (seat.isChoosing && !seat.turn.canBeat) onClickPassPlayCards(seat);
    closePlayerPanel();
    EventMgr.emit(EventDefs.Global.touch_blank_screen, touch);
  }
}
