import { EPlayerPos } from "../../cards/GameEnums";
import { AniPlay } from "./AniPlay";
import { flush } from "./shows/onCards";

/** A straight flush. */
export class AniFlush extends AniPlay {
  protected override showOf() {
    if (this.playerPos !== EPlayerPos.eRightPlayer) return flush;
    // There the player sits at the other side.
    return { ...flush, multiple: { ...flush.multiple, x: -flush.multiple.x } };
  }
}
