/*
 * Picks what is shown for a play by its card type alone. A type without an entry gives undefined,
 * on which AniPlay destroys the node and reports false.
 */
import { ECardType } from "../../rules";
import type { GuandanPlayCard } from "../../wire/messages";
import { AniPlay } from "./AniPlay";
import { full, pairs, plate, straight } from "./shows/onCards";
import type { Show } from "./shows/Show";

const SHOWS: Partial<Record<number, Show>> = {
  [ECardType.ePAIRS]: pairs,
  [ECardType.eTHREES]: plate,
  [ECardType.eTHREE_PAIR]: full,
  [ECardType.eSEQ]: straight,
};

/** Names a play of five or six cards, below their ranks. */
export class AniCardType extends AniPlay {
  protected override showOf({ playCardType }: GuandanPlayCard) {
    return SHOWS[playCardType];
  }
}
