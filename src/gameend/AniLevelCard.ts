/*
 * Plays the card's turning, uncovers its face, then shrinks and flies the whole node to the
 * target, destroys it and emits the finish event. Two tweens run side by side and meet by time
 * alone: the card's turns must last as long as the node's first delay.
 */
import { RANKS } from "../cards/cardLook";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { PopComponent } from "../core/PopComponent";
import { adaptNode } from "../core/utils/screen";
import { type Point, Sprite, tween } from "../engine";

const TURNS = 4;
const TURNING = 1.34;
const SHOWN = 0.7;
const FLIGHT = 0.3;

/** Turns the card over whose rank the deal is played at, and takes it to the table's levels. */
export class AniLevelCard extends PopComponent {
  override onLoad() {
    adaptNode(this.node);
  }

  initUI(level: number, target: Point) {
    const { node } = this;
    const card = this.at("card");
    // A turn narrows the card and widens it again: 1.34 / 4 / 2 = 0.1675 for either half, so four
    // turns fill `TURNING`.
    const half = TURNING / TURNS / 2;
    this.part("card/face/rank", Sprite).picture = RANKS[level];
    kl.AUDIO_MGR.playLevelCard();
    tween(card).to(half, { scaleX: 0 }).to(half, { scaleX: 1 }).repeat(TURNS).start();
    tween(node)
      .delay(TURNING)
      .call(() => this.reveal())
      .delay(SHOWN)
      .to(FLIGHT, { x: target.x, y: target.y, scale: 0.5 * node.scale }, { ease: "smoother" })
      .call(() => {
        node.destroy();
        EventMgr.emit(EventDefs.Guandan.ani_level_card_finish);
      })
      .start();
  }

  private reveal() {
    const rays = this.at("rays");
    this.at("card/face").active = true;
    rays.active = true;
    // A duration of 1 equals `SHOWN` plus `FLIGHT`, so the rays keep turning until the node goes.
    tween(rays).by(1, { angle: 30 }).start();
  }
}
