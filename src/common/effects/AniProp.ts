import { EPlayerPos } from "../../cards/GameEnums";
import { type Point, visibleSize } from "../../engine";
import type { InteracMagicMsg } from "../../wire/messages";
import { AniBase } from "./AniBase";
import { hurtsOf, propOf, propShow } from "./shows/props";

const { eSelfPlayer, eFacePlayer, eLeftPlayer } = EPlayerPos;

/** How high a throw goes above the higher one of the two heads. */
const ARC = 150;
/** What is seen of an arrival above, below and beside its middle. */
const ROOM = { above: 135, below: 76, beside: 90 };
/** Where there is less room, or cards to be read beside the head. */
const SMALLER: Partial<Record<EPlayerPos, number>> = { [eSelfPlayer]: 0.6, [eFacePlayer]: 0.8 };

/** Something that one player throws at another. */
export class AniProp extends AniBase {
  override playAniEffectByInteractive(notice: InteracMagicMsg): boolean {
    const prop = propOf(notice.fid);
    if (!prop || !super.playAniEffectByInteractive(notice)) {
      this.node.destroy();
      return false;
    }
    const { attackVec: from, beAttackHeadVec: head, playerPos, nextPlayerPos } = this;
    const scale = this.baseScale * (SMALLER[nextPlayerPos] ?? 1);
    const aim = { x: head.x + prop.aim.x * scale, y: head.y + prop.aim.y * scale };
    const to = inSight(aim, scale, prop.below);
    const bend = { x: (from.x + to.x) / 2, y: bendOf(playerPos, nextPlayerPos, from, head) };
    const seen = ({ x, y }: Point): Point => ({ x: (x - to.x) / scale, y: (y - to.y) / scale });
    this.node.setPosition(to.x, to.y);
    this.node.scale = scale;
    this.run(
      propShow(prop, {
        path: [seen(from), seen(bend), seen(to)],
        isStraight: playerPos === eSelfPlayer && nextPlayerPos === eLeftPlayer,
        inwards: to.x < 0 ? 1 : -1,
      }),
    );
    for (const at of hurtsOf(prop)) this.scheduleOnce(() => this.shakeHead(), at);
    return true;
  }
}

/** The partner sits at the upper edge: nothing flies higher than his head. */
function bendOf(thrower: EPlayerPos, target: EPlayerPos, from: Point, to: Point): number {
  if (target === eFacePlayer) return Math.max(from.y, to.y);
  if (thrower === eFacePlayer && target !== eSelfPlayer) return Math.min(from.y, to.y) + ARC;
  return Math.max(from.y, to.y) + ARC;
}

/** The heads at the upper and lower edges leave little room. */
function inSight({ x, y }: Point, scale: number, below = ROOM.below): Point {
  const { width, height } = visibleSize();
  const side = width / 2 - ROOM.beside * scale;
  return {
    x: Math.min(Math.max(x, -side), side),
    y: Math.min(Math.max(y, below * scale - height / 2), height / 2 - ROOM.above * scale),
  };
}
