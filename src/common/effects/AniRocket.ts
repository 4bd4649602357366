/*
 * Gives AniPlay the same show for each play, whatever the cards or the seat.
 */
import { AniPlay } from "./AniPlay";
import { rocket } from "./shows/bombs";

/** All four jokers. */
export class AniRocket extends AniPlay {
  protected override showOf() {
    return rocket;
  }
}
