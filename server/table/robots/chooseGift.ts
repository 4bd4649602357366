import { cardsToGive, type View } from "../deal";
import { arrange } from "./arrange";

/** What a player would miss least of the cards that he may give as tribute, or in return for one. */
export function chooseGift(view: View): number {
  const choices = cardsToGive(view);
  const groups = arrange(view.hand, view).sort((a, b) => a.size - b.size || a.value - b.value);
  return groups.flatMap(({ cards }) => cards).find((card) => choices.includes(card))!;
}
