import { EPlayerPos } from "../../cards/GameEnums";
import { kl } from "../../core/kl";
import { getAspectRatio } from "../../core/utils/screen";
import type { Point } from "../../engine";
import { AniPlay } from "./AniPlay";
import { lead } from "./shows/ends";

const { eSelfPlayer, eRightPlayer, eFacePlayer, eLeftPlayer } = EPlayerPos;

/** From the next player's cards to the effect beside them. */
const BESIDE: Partial<Record<EPlayerPos, Point>> = {
  [eRightPlayer]: { x: -110, y: 30 },
  [eLeftPlayer]: { x: 110, y: 30 },
  [eFacePlayer]: { x: 300, y: 100 },
  [eSelfPlayer]: { x: 20, y: -70 },
};
/** On squarer screens the partner's cards lie further away from the edge. */
const SQUARE = 1.77;
const BESIDE_FACE: Point = { x: 160, y: 70 };

/** The lead passes on: a player has finished, and nobody beat his last play. */
export class AniJieFeng extends AniPlay {
  protected override showOf() {
    const { nextPlayerPos: pos, nextPlayeVec: cards } = this;
    const isSquare = pos === eFacePlayer && getAspectRatio() <= SQUARE;
    const { x, y } = (isSquare ? BESIDE_FACE : BESIDE[pos]) ?? { x: 0, y: 0 };
    this.node.setPosition(cards.x + x, cards.y + y);
    kl.AUDIO_MGR.playJieFeng();
    return lead(pos === eRightPlayer ? 1 : -1);
  }
}
