/*
 * Lists full houses by trying each rank as the pair against each other rank as the triple. Ranks
 * of four or more cards are left out, so no bomb is broken.
 */
import { ECardNumber } from "./cards";
import { compose } from "./compose";
import { worth } from "./deal";
import { type Hand, ranksByWorth } from "./hand";
import { ECardType, type Play, SMALLEST_BOMB } from "./play";

/** Triples with a pair, the lowest pair first; those whose triple needs a wild card come last. */
export function fullHouses(hand: Hand): Play[] {
  const ranks = ranksByWorth(hand).filter(([, held]) => held.length < SMALLEST_BOMB);
  const natural: Play[] = [];
  const madeUp: Play[] = [];

  for (const [pair, pairHeld] of ranks) {
    for (const [triple, tripleHeld] of ranks) {
      // Jokers may serve as the pair but not as the triple.
      if (triple === pair || triple > ECardNumber.eRA) continue;
      const play = compose(hand, ECardType.eTHREE_PAIR, worth(triple, hand.deal), [
        { rank: triple, size: 3, held: tripleHeld },
        { rank: pair, size: 2, held: pairHeld },
      ]);
      if (!play) continue;
      // Only the triple decides: three held cards count as natural even when the pair takes a wild
      // card.
      (tripleHeld.length === 3 ? natural : madeUp).push(play);
    }
  }
  return [...natural, ...madeUp];
}
