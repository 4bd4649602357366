import { EPlayerPos } from "../../cards/GameEnums";
import { kl } from "../../core/kl";
import { getAdaptScale } from "../../core/utils/screen";
import { AniPlay } from "./AniPlay";
import { lead } from "./shows/ends";

const { eSelfPlayer, eRightPlayer, eFacePlayer, eLeftPlayer } = EPlayerPos;

const SIZE = 0.75;
/** From the place of the next player's first card: beside his clock, and above the own buttons. */
const BESIDE: Partial<Record<EPlayerPos, { x: number; y: number }>> = {
  [eRightPlayer]: { x: -205, y: 0 },
  [eFacePlayer]: { x: 190, y: 0 },
  [eLeftPlayer]: { x: 205, y: 0 },
  [eSelfPlayer]: { x: 0, y: 126 },
};

/** The lead passes on: a player has finished, and nobody beat his last play. */
export class AniJieFeng extends AniPlay {
  protected override showOf() {
    const { nextPlayerPos: pos, nextPlayeVec: place } = this;
    const { adaptScale } = getAdaptScale();
    const { x, y } = BESIDE[pos] ?? { x: 0, y: 0 };
    this.node.setPosition(pos === eSelfPlayer ? 0 : place.x + x * adaptScale, place.y + y * adaptScale);
    this.node.scale = SIZE * adaptScale;
    kl.AUDIO_MGR.playJieFeng();
    return lead(pos === eRightPlayer || pos === eSelfPlayer ? 1 : -1);
  }
}
