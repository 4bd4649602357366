import { gleam } from "../common/shine";
import { idle } from "../core/idle";
import { Component, tween } from "../engine";

const GENTLY = { ease: "sineInOut" } as const;

/** The themed edition's dragons lie in wait until their turn comes, and float from then on. */
export class Dragon extends Component {
  private isAfloat = false;

  /** Ends when the gleam has passed. */
  async glow() {
    const { node } = this;
    const passing = gleam(this.at("gleam"), node.width / 3);
    idle(node, passing);
    await passing.done;
    if (this.isAfloat || !this.isValid) return;
    this.isAfloat = true;
    const { y } = node;
    idle(
      node,
      tween(node)
        .to(1.4, { y: y + 8 }, GENTLY)
        .to(1.4, { y }, GENTLY)
        .forever(),
    );
  }
}
