import type { CardSlot } from "../../cards/CardSlot";
import { ECardType } from "../../rules";
import type { GuandanSelectCard, PlayCardTips } from "../../wire/messages";

/**
 * Which of a hand's columns are groups that its player has made. Groups stand first, then all else from the highest
 * rank down. A bomb may be either: it is taken for a group when it follows one, or stands first without being the
 * highest.
 */
export function groupsIn(columns: readonly PlayCardTips[]): PlayCardTips[] {
  const highest = Math.max(...columns.map(({ playCardValue }) => playCardValue));
  let isGroup = false;
  return columns.filter(({ playCardType, playCardValue }, i) => {
    const mayBeLoose = playCardType === ECardType.eBOMB;
    isGroup = mayBeLoose
      ? isGroup || (i === 0 && playCardValue !== highest)
      : playCardType > ECardType.eTHREE;
    return isGroup;
  });
}

/** The cards that the player has selected, by what they are and where they lie. */
export const selectedIn = (hand: readonly CardSlot[], { cards, cardIdx }: GuandanSelectCard) =>
  hand.filter(({ cardName, cardValue }) =>
    cardIdx.some((index, i) => cardName === `${index}` && cardValue === cards[i]),
  );
