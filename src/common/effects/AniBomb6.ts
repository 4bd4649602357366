import { AniPlay } from "./AniPlay";
import { bigBomb } from "./shows/bombs";

/** A bomb of six cards and more. */
export class AniBomb6 extends AniPlay {
  protected override showOf() {
    return bigBomb;
  }
}
