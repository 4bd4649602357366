import type { Card } from "../../cards/Card";
import { CardSprite } from "../../cards/CardSprite";
import { type Node, type Point, stopTweens, tween } from "../../engine";
import { CardFan } from "./CardFan";

const ARRIVAL_SECONDS = 0.5;
const STAY_SECONDS = 2;
const DEPARTURE_SECONDS = 0.3;

interface Showing {
  pokerFrameId?: number;
  /** Points of the screen that the cards come from and go to. */
  from?: Point;
  to?: () => Point | undefined;
  /** Called when they are no longer shown, for whatever reason. */
  whenGone?: () => void;
}

/** Cards that a player holds up for a moment, so that all can see them. */
export class ShownCards extends CardFan {
  private whenGone: (() => void) | undefined;

  show(cards: readonly Card[], { pokerFrameId, from, to, whenGone }: Showing) {
    this.settle();
    this.whenGone = whenGone;
    const nodes = cards.map((card) => CardSprite.create(card, { size: CardSprite.SMALL, pokerFrameId }).node);
    this.lay([nodes]);
    if (from) for (const node of nodes) comeFrom(node, from);
    this.scheduleOnce(() => this.leave(nodes, to?.()), STAY_SECONDS + (from ? ARRIVAL_SECONDS : 0));
  }

  /** Their owner plays: they are in his hand at once. */
  settle() {
    this.unscheduleAll();
    this.clear();
    this.whenGone?.();
    this.whenGone = undefined;
  }

  private leave(nodes: readonly Node[], to: Point | undefined) {
    if (!to) return this.settle();
    for (const node of nodes) {
      const { x, y } = node.parent!.toLocal(to);
      stopTweens(node);
      tween(node).to(DEPARTURE_SECONDS, { x, y }, { ease: "quadInOut" }).start();
    }
    this.scheduleOnce(() => this.settle(), DEPARTURE_SECONDS);
  }
}

function comeFrom(node: Node, from: Point) {
  const { x, y } = node.parent!.toLocal(from);
  node.setPosition(x, y);
  tween(node).to(ARRIVAL_SECONDS, { x: 0, y: 0 }, { ease: "quadOut" }).start();
}
