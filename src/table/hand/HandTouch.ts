import { type CardSprite, ECardState } from "../../cards/CardSprite";
import type { Node, Touch } from "../../engine";
import type { Hand } from "./Hand";
import { clearAniFire } from "./handFrames";
import { selectingIn, setCardsStateOnTouchEnd } from "./handSelection";

/** A fast finger jumps. Its way is gone over in steps that are shorter than any card is wide. */
const STRIDE = 24;

/** What a finger does on a hand: it marks cards while it is down, and lifts or lowers them when it leaves. */
export class HandTouch {
  #finger: number | undefined;
  #first: CardSprite | undefined;
  #latest: CardSprite | undefined;

  constructor(private readonly hand: Hand) {}

  /** Fingers may go down on the hand and beside it. */
  listenTo(node: Node) {
    node.on("touchStart", this.touchBegin, this);
    node.on("touchMove", this.touchMove, this);
    node.on("touchEnd", this.touchEnd, this);
    node.on("touchCancel", this.touchEnd, this);
  }

  touchBegin(touch: Touch) {
    const { hand } = this;
    const slot = hand.isSelectable ? this.#slotAt(touch) : undefined;
    if (this.#finger !== undefined) {
      if (!slot) return;
      // Two thumbs tap faster than each of them leaves.
      this.touchEnd({ id: this.#finger });
    }
    this.#finger = touch.id;
    if (!slot) return hand.onTouchBeside(touch);
    clearAniFire(hand.handCardNode);
    this.#mark(slot);
  }

  touchMove(touch: Touch) {
    const { id, position, delta } = touch;
    if (id !== this.#finger || !this.hand.isSelectable) return;
    const strides = Math.ceil(Math.hypot(delta.x, delta.y) / STRIDE);
    for (let left = strides - 1; left >= 0; left--) {
      const back = left / strides;
      const slot = this.#slotAt({
        position: { x: position.x - delta.x * back, y: position.y - delta.y * back },
      });
      if (slot && slot !== this.#latest) this.#mark(slot);
    }
  }

  touchEnd({ id }: Pick<Touch, "id">) {
    if (id !== this.#finger) return;
    this.#finger = undefined;
    if (!this.#first) return;
    if (this.#first !== this.#latest) this.#takeWholeColumn();
    this.#first = undefined;
    this.#latest = undefined;
    setCardsStateOnTouchEnd(this.hand);
  }

  #slotAt(touch: { position: Touch["position"] }) {
    const { cardLayout, cardSpriteArray } = this.hand;
    return cardSpriteArray.findLast(
      (slot) => slot.isEnable && slot.node.active && slot.isContainsTouch(touch, cardLayout),
    );
  }

  #mark(slot: CardSprite) {
    this.#first ??= slot;
    this.#latest = slot;
    slot.setCardState(ECardState.eCardSelecting);
  }

  /** A finger that moves up or down means the column. */
  #takeWholeColumn() {
    const [column, ...others] = new Set(selectingIn(this.hand).map(({ col }) => col));
    if (others.length > 0) return;
    for (const slot of this.hand.cardSpriteArray) {
      if (slot.col === column) slot.setCardState(ECardState.eCardSelecting);
    }
  }
}
