import { beats, byPower } from "./beats";
import { bombs } from "./bombs";
import { type CardByte, rankOf } from "./cards";
import type { DealRules } from "./deal";
import { fullHouses } from "./fullHouses";
import { groupBy } from "./groupBy";
import { type Finder, FULL_HAND, type Hand, handOf, playCardsOf } from "./hand";
import { pairs, singles, triples } from "./ofAKind";
import { ECardType, type Play, type PlayCard, type Strength } from "./play";
import { readWhole } from "./recognise";
import { consecutiveBombs, flushes, plates, straights, threePairs } from "./runs";

/** How a hand is laid out, as indexes of its cards. */
export interface Layout {
  /** The combinations that the player has arranged. */
  groups: readonly (readonly number[])[];
  /** The other cards, a column for each rank. */
  columns: readonly (readonly number[])[];
}

const SAME_TYPE: Readonly<Partial<Record<ECardType, Finder>>> = {
  [ECardType.eONE]: singles,
  [ECardType.ePAIR]: pairs,
  [ECardType.eTHREE]: triples,
  [ECardType.ePAIRS]: threePairs,
  [ECardType.eTHREES]: plates,
  [ECardType.eTHREE_PAIR]: fullHouses,
  [ECardType.eSEQ]: straights,
};

/** A hand in which nothing is arranged. */
function columnsByRank(cards: readonly CardByte[]): Layout {
  return { groups: [], columns: [...groupBy(cards.keys(), (at) => rankOf(cards[at]!)).values()] };
}

/**
 * What the hand offers on the table's play, in the order of the hint button: what lies ready as a group or a column
 * first, then what the loose cards make, then what would break up a group. A leader is offered only what lies ready.
 */
export function hints(
  cards: readonly CardByte[],
  table: Strength | undefined,
  deal: DealRules,
  { groups, columns }: Layout = columnsByRank(cards),
): Play[] {
  const held = playCardsOf(cards, deal);
  if (held.length === 0 || held.length > FULL_HAND) return [];
  const toHand = (some: readonly PlayCard[]) => handOf(some, deal);

  const allAtOnce = inOnePlay(toHand(held), table);
  if (allAtOnce.length > 0) return allAtOnce;

  const piles = [...groups, ...columns].map((pile) => pile.map((at) => held[at]!));
  const plays = piles.flatMap((pile) => inOnePlay(toHand(pile), table));
  if (!table) return plays.sort(cheapestFirst);

  const arranged = new Set(groups.flat());
  const loose = answers(toHand(held.filter(({ at }) => !arranged.has(at))), table);
  const fitting = loose.filter(({ type, split }) => type === table.type && !split);
  addNew(plays, fitting);
  plays.sort(cheapestFirst);
  addNew(plays, loose);
  if (arranged.size > 0) addNew(plays, answers(toHand(held), table));
  return plays;
}

/** Of equal plays the one with a wild card comes first. */
const cheapestFirst = (a: Play, b: Play) => byPower(a, b) || Number(b.wild) - Number(a.wild);

/** The play that all the cards make, if it beats the table's. */
function inOnePlay(hand: Hand, table: Strength | undefined): Play[] {
  const play = readWhole(hand, table?.type);
  return play && beats(play, table) ? [play] : [];
}

/** Every play of the hand that beats the table's. */
function answers(hand: Hand, table: Strength): Play[] {
  const sameType = SAME_TYPE[table.type];
  const finders = sameType
    ? [sameType, bombs, consecutiveBombs, flushes]
    : [bombs, flushes, consecutiveBombs];
  return finders.flatMap((find) => find(hand)).filter((play) => beats(play, table));
}

function addNew(plays: Play[], more: readonly Play[]) {
  for (const play of more) {
    if (!plays.some((other) => looksLike(other, play))) plays.push(play);
  }
}

/** The same ranks and wild cards in the same order, whatever the suits. */
const looksLike = (a: Play, b: Play) =>
  a.type === b.type &&
  a.value === b.value &&
  a.size === b.size &&
  a.cards.every(({ card, wild }, i) => {
    const other = b.cards[i]!;
    return wild === other.wild && (wild || rankOf(card) === rankOf(other.card));
  });
