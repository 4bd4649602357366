import type { CardLayout } from "../../cards/cardLayout";
import { Component, type Node, tween } from "../../engine";
import { AniFrame } from "./AniFrame";

/** From the card's edge to the turning points of the lights. */
const CORNER = 60;

/** Burns around a bomb that is selected in the own hand. */
export class AniFire2 extends Component {
  /** The block of cards, and the layout of the hand that it stands in. */
  restUISize(width: number, height: number, { cardHorizSpacing: step }: CardLayout) {
    this.node.setSize(width, height);
    const columns = Math.max(1, Math.floor(width / step));
    for (const [edge, y] of [
      ["top", height / 2],
      ["bottom", -height / 2],
    ] as const) {
      for (let column = 0; column < columns; column++) {
        this.light(edge, (column - (columns - 1) / 2) * step, y);
      }
    }
    this.sweep(this.at("light_left"), 2 - width / 2, height);
    this.sweep(this.at("light_right"), width / 2 - 2, height);
  }

  private light(edge: "top" | "bottom", x: number, y: number) {
    const flame = this.node.addChild(this.template(edge));
    flame.setPosition(x, y);
    flame.get(AniFrame)?.startEffect(true);
  }

  /** A light runs up the edge again and again. */
  private sweep(light: Node, x: number, height: number) {
    const foot = CORNER - height / 2;
    light.setPosition(x, foot);
    tween(light)
      .to(0, { y: foot })
      .to((height / 400) * 0.6, { y: -foot })
      .forever()
      .start();
  }
}
