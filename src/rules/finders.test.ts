/*
 * Runs each finder on a written hand and compares the plays it lists, order included. The hands
 * are picked up at level 2, so 2H is wild and the other twos are level cards that rank above the
 * aces.
 */
import { expect, test } from "vitest";
import { bombs } from "./bombs";
import { brief, cards, dealAt } from "./cards.fixture";
import { fullHouses } from "./fullHouses";
import { type Finder, pickUp } from "./hand";
import { pairs, singles, triples } from "./ofAKind";
import { consecutiveBombs, flushes, flushesBySuit, plates, straights, threePairs } from "./runs";

const holding = (text: string) => pickUp(cards(text), dealAt(2, true));
/**
 * Two wild cards, one plain level card and a bomb of sixes, which the finders for singles and
 * pairs must leave alone.
 */
const MIXED = "QD KD AD 2S 2H 2H 3C 6C 6C 6S 6S 5D 4H";
/**
 * No card is wild here, so every play has to come from the cards held.
 */
const TWOS_AND_ACES = "AH AD AS 2D 2D 2D 8H 8H";

// Stars mark wild cards. In the pairs of the mixed hand, 2* 2* leads because wild cards played
// alone count as an exact fit, while every other rank there holds one card and needs help. Full
// houses follow their pair: both triples with 8 8 come before the aces and twos lend cards to each
// other.
test.each<[string, Finder, string, string[]]>([
  ["singles spare the bomb", singles, MIXED, ["3", "4", "5", "Q", "K", "A", "2", "2*"]],
  [
    "pairs first need no help",
    pairs,
    MIXED,
    ["2* 2*", "3 3*", "4 4*", "5 5*", "Q Q*", "K K*", "A A*", "2 2*"],
  ],
  ["pairs out of triples come last", pairs, TWOS_AND_ACES, ["8 8", "A A", "2 2"]],
  ["triples", triples, TWOS_AND_ACES, ["A A A", "2 2 2"]],
  ["wild cards complete no jokers", triples, "rj rj bj 2H 2H", []],
  ["one joker of a colour is no pair", pairs, "rj rj bj", ["r r"]],
  [
    "full houses by their pair",
    fullHouses,
    TWOS_AND_ACES,
    ["A A A 8 8", "2 2 2 8 8", "2 2 2 A A", "A A A 2 2"],
  ],
  ["full houses with a wild card in the triple", fullHouses, "AS AD 2H 5C 5S", ["A A A* 5 5", "5 5 5* A A"]],
  [
    "straights by their start, natural ones first",
    straights,
    "QD KD AD 2S 2H 2H 3C 5D 4H 6C",
    ["2 3 4 5 6", "A 2 3 4 5", "3 4 5 6 7*", "4 5 6 7* 8*", "T* J* Q K A"],
  ],
  ["no straight starts below the cards held", straights, "6D 7S 8D 9D 2H", ["6 7 8 9 T*"]],
  ["but for the one that ends with the ace", straights, "JD QS KD AD 2H", ["T* J Q K A"]],
  ["three pairs leave a bomb alone", threePairs, "5D 5C 6D 6C 6S 6H 7D 7C 2H 2H", ["5 5 6* 6* 7 7"]],
  ["plates", plates, TWOS_AND_ACES, ["A A A 2 2 2"]],
  [
    "bombs go whole, with each number of wild cards",
    bombs,
    "5D 5C 5S 5H 9D 9C 9S 9H 9D 2H 2H bj bj rj rj",
    ["5 5 5 5", "9 9 9 9 9", "5 5 5 5 5*", "5 5 5 5 5* 5*", "9 9 9 9 9 9*", "9 9 9 9 9 9* 9*", "b b r r"],
  ],
  ["a hand of one rank is one bomb", bombs, "5D 5C 5S 5H 2H", ["5 5 5 5 5*"]],
  [
    "consecutive bombs, the strongest first",
    consecutiveBombs,
    "AD AC AS AH 2D 2C 2S 3D 3C 3S 3H 2H",
    ["A A A A 2 2 2 2* 3 3 3 3", "2 2 2 2* 3 3 3 3", "A A A A 2 2 2 2*"],
  ],
])("%s", (_what, find, hand, found) => {
  // Only the cards after the colon are compared, so a wrong type or value would not show here.
  expect(find(holding(hand)).map((play) => brief(play)!.split(": ")[1])).toEqual(found);
});

test("straight flushes by suit take the wild cards into the suit", () => {
  const found = flushesBySuit(holding("3S 4S 5S 6S 7S QD KD AD 3C 4C 5C 9C 2H 2H 8H"));
  // Suits come in the order they first turn up in the hand: spades, diamonds, clubs. Spades reach
  // 9 as 5 6 7 8* 9*. The lone 8H is too short even with both wild cards, so hearts have no entry.
  expect([...found].map(([suit, plays]) => [suit, plays.map((play) => play.value)])).toEqual([
    [4, [7, 8, 9]],
    [1, [14]],
    [2, [7]],
  ]);
  // Here the clubs come first, by their lower top rank, although the diamonds lead the hand.
  expect(flushes(holding("QD KD AD 3C 4C 5C 2H 2H")).map(brief)).toEqual([
    "eFLUSH_BOMB 7: 3 4 5 6* 7*",
    "eFLUSH_BOMB 14: T* J* Q K A",
  ]);
});
