/*
 * Moves a picture, found by its path below the node, with a tween that repeats until the component
 * is disabled. When it starts, the direction decides between a one-way sweep, which jumps back to
 * its beginning, and a swing to and fro. moveTime, delayTime and endPosX count for the sweep
 * alone.
 */
import { Component, logError, type Node, stopTweens, tween, visibleSize } from "../../engine";

export const ScrollDirection = { LEFT_TO_RIGHT: 0, RIGHT_TO_LEFT: 1, BOTH: 2 } as const;
export type ScrollDirection = (typeof ScrollDirection)[keyof typeof ScrollDirection];

/** Past the far edge. */
const BEYOND = -1;

/** Sweeps a picture across the screen, again and again. */
export class HorizontalScrollAnimation extends Component {
  /** The path of what is swept. */
  targetSprite = "";
  scrollDirection: ScrollDirection = ScrollDirection.LEFT_TO_RIGHT;
  /**
   * The default -1 stands for the far edge, so it can't be used as a real position.
   */
  endPosX = BEYOND;
  moveTime = 8;
  delayTime = 0.5;

  override onEnable() {
    if (this.target) stopTweens(this.target);
    else logError("HorizontalScrollAnimation", "Target Sprite is not assigned.");
  }

  override start() {
    const { target } = this;
    if (!target) return;
    if (this.scrollDirection === ScrollDirection.BOTH) this.swing(target);
    else this.sweep(target, this.scrollDirection === ScrollDirection.LEFT_TO_RIGHT ? 1 : -1);
  }

  override onDisable() {
    if (this.target) stopTweens(this.target);
  }

  private get target() {
    return this.targetSprite ? this.node.find(this.targetSprite) : undefined;
  }

  private sweep(target: Node, direction: 1 | -1) {
    // Half the screen plus half the picture: with widths of 1280 and 200 that is 740, just out of
    // sight.
    const far = (direction * (visibleSize().width + target.width)) / 2;
    const end = this.endPosX === BEYOND ? far : this.endPosX;
    target.x = -far;
    tween(target).to(this.moveTime, { x: end }).to(0, { x: -far }).delay(this.delayTime).forever().start();
  }

  /** To and fro over "body". */
  private swing(target: Node) {
    const end = ((this.node.child("body")?.width ?? 0) + target.width) / 2;
    target.x = end;
    tween(target).to(4, { x: -end }).delay(0.5).to(4, { x: end }).delay(0.5).forever().start();
  }
}
