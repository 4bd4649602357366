import { ECardNumber, ECardSuit } from "./cards";
import { compose } from "./compose";
import { worth } from "./deal";
import { type Hand, ranksByWorth } from "./hand";
import { ECardType, type Play, SMALLEST_BOMB } from "./play";

export const singles = (hand: Hand) => ofAKind(hand, ECardType.eONE, 1);
export const pairs = (hand: Hand) => ofAKind(hand, ECardType.ePAIR, 2);
export const triples = (hand: Hand) => ofAKind(hand, ECardType.eTHREE, 3);

/** Plays of one rank, those first that spoil the least: ranks of just that size, then ranks made up by wild cards. */
function ofAKind(hand: Hand, type: ECardType, size: number): Play[] {
  const exact: Play[] = [];
  const madeUp: Play[] = [];
  const oneOver: Play[] = [];
  const moreOver: Play[] = [];

  for (const [rank, held] of ranksByWorth(hand)) {
    if (held.length >= SMALLEST_BOMB) continue;
    const play = compose(hand, type, worth(rank, hand.deal), [{ rank, size, held }]);
    if (!play) continue;
    if (play.wild) madeUp.push(play);
    else if (held.length === size) exact.push(play);
    else if (held.length === size + 1) oneOver.push(play);
    else moreOver.push(play);
  }

  const alone = wildAlone(hand, type, size);
  if (alone) exact.push(alone);
  return [...exact, ...madeUp, ...oneOver, ...moreOver];
}

/** Wild cards without company stand for the level cards that they are. */
function wildAlone(hand: Hand, type: ECardType, size: number): Play | undefined {
  const place = { rank: hand.deal.level, size, held: [] };
  return compose(hand, type, ECardNumber.eRLevel, [place], ECardSuit.eHeart);
}
