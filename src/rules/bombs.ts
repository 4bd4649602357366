import { ECardNumber } from "./cards";
import { compose } from "./compose";
import { worth } from "./deal";
import { type Hand, ranksByWorth } from "./hand";
import { ECardType, type Play, SMALLEST_BOMB } from "./play";

/** Bombs of one rank, the small ones first, then those with wild cards, then the four jokers. */
export function bombs(hand: Hand): Play[] {
  const plays: Play[] = [];
  const oneRank = hand.ranks.size === 1;

  for (const [rank, held] of ranksByWorth(hand)) {
    const most = held.length + hand.wild.length;
    // A rank goes whole; with nothing else in the hand, so do the wild cards.
    const least = oneRank ? most : held.length;
    for (let size = Math.max(SMALLEST_BOMB, least); size <= most; size++) {
      const bomb = compose(hand, ECardType.eBOMB, worth(rank, hand.deal), [{ rank, size, held }]);
      if (bomb) plays.push(oneRank ? { ...bomb, split: false } : bomb);
    }
  }

  plays.sort((a, b) => Number(a.wild) - Number(b.wild) || a.size - b.size || a.value - b.value);
  const jokers = fourJokers(hand);
  return jokers ? [...plays, jokers] : plays;
}

const JOKERS = [ECardNumber.eBlackJoker, ECardNumber.eRedJoker];

function fourJokers(hand: Hand): Play | undefined {
  const places = JOKERS.map((rank) => ({ rank, size: 2, held: hand.ranks.get(rank) ?? [] }));
  return compose(hand, ECardType.eROCKET_BOMB, ECardNumber.eRedJoker, places);
}
