/*
 * Checks what the hint button offers, first on written hands with exact lists, then on random
 * deals. The random tests tie hints to recognise and beats: each hint must win, and a hint must
 * exist exactly when some selection wins. They share one generator of deals with a fixed seed, so
 * a failure can be repeated.
 */
import { describe, expect, test } from "vitest";
import { brief, cards, dealAt, draw, heart, randomFrom } from "./cards.fixture";
import type { DealRules } from "./deal";
import { beats, DECK, hints, isWild, type Play, rankOf, recognise, recogniseTable } from "./index";

/**
 * An empty table text means that the player leads. Without a layout, hints takes each rank as a
 * column.
 */
const offered = (hand: string, table = "", layout?: Parameters<typeof hints>[3]) =>
  hints(cards(hand), recogniseTable(cards(table), dealAt(2)), dealAt(2), layout).map(
    (play) => brief(play)!.split(": ")[1],
  );

describe("a hand of loose cards", () => {
  const HAND = "2H 2H 2S AD KD QD 6S 6S 6C 6C 5D 4H 3C";
  // On 5S the whole singles Q, K, A and 2 are merged with the ready bomb and sorted by strength.
  // Plays that take wild cards follow in the finders' order, which is why 2* comes after 6 6 6 6.
  test.each([
    ["leads with whole ranks", "", ["3", "4", "5", "Q", "K", "A", "2 2* 2*", "6 6 6 6"]],
    [
      "answers a single",
      "5S",
      ["Q", "K", "A", "2", "6 6 6 6", "2*", "6 6 6 6 6*", "6 6 6 6 6* 6*", "T* J* Q K A"],
    ],
    [
      "answers a straight",
      "2D 3S 4S 5S 6D",
      ["6 6 6 6", "3 4 5 6 7*", "4 5 6 7* 8*", "T* J* Q K A", "6 6 6 6 6*", "6 6 6 6 6* 6*"],
    ],
    ["answers a bomb", "5D 5C 5S 5H", ["6 6 6 6", "6 6 6 6 6*", "6 6 6 6 6* 6*", "T* J* Q K A"]],
  ])("%s", (_what, table, plays) => {
    expect(offered(HAND, table)).toEqual(plays);
  });
});

describe("an arranged straight beside loose cards", () => {
  const HAND = "AD AC AS AH KC 9S 9D 3C 4H 5D 6C 7S";
  // Indexes into HAND: 7 to 11 are the arranged straight from 3C to 7S, and the columns hold the
  // aces, the king and the nines.
  const layout = { groups: [[7, 8, 9, 10, 11]], columns: [[0, 1, 2, 3], [4], [5, 6]] };
  // On 3S the king and the bomb of aces lie ready, then a nine is split off its pair, and only
  // then do 4 to 7 leave the straight.
  test.each([
    ["leads with what lies ready", "", ["K", "9 9", "3 4 5 6 7", "A A A A"]],
    ["answers as a whole", "2D 3S 4S 5S 6D", ["3 4 5 6 7", "A A A A"]],
    ["stays whole while loose cards answer", "8S 8D", ["9 9", "A A A A"]],
    ["is broken up last", "3S", ["K", "A A A A", "9", "4", "5", "6", "7"]],
  ])("%s", (_what, table, plays) => {
    expect(offered(HAND, table, layout)).toEqual(plays);
  });
});

test("a hand that goes in one play is the only hint", () => {
  // The early return for a hand that goes out at once skips every other play.
  expect(offered("9S 9D", "5S 5D")).toEqual(["9 9"]);
});

const FULL = 27;

/** Hands with both wild cards, half of them of few ranks, so that plays of every kind turn up. */
function* randomDeals(count: number, handSize: number) {
  // The callers draw from this same sequence between deals, so an extra draw anywhere changes all
  // the deals after it.
  const random = randomFrom(7);
  for (let i = 0; i < count; i++) {
    const level = 2 + Math.floor(random() * 13);
    const deal = dealAt(level, random() < 0.5);
    const lowest = 2 + Math.floor(random() * 8);
    const tame = DECK.filter((card) => !isWild(card, deal));
    // Six ranks at most, starting between 2 and 9, so the highest is 14 and jokers stay out. Even
    // without the two wild cards 46 cards remain, enough for the 25 drawn.
    const few = tame.filter((card) => rankOf(card) >= lowest && rankOf(card) < lowest + 6);
    const hand = (size: number) => [
      heart(level),
      heart(level),
      ...draw(size - 2, random, random() < 0.5 ? tame : few),
    ];
    yield { deal, hand: hand(handSize), theirs: hand(FULL), random };
  }
}

/** Some play of the hand, of any kind. */
function anyPlay(hand: number[], deal: DealRules, random: () => number): Play {
  const kinds = [
    "3D",
    "3D 3C",
    "3D 3C 3S",
    "3D 3C 3S 4D 4C",
    "3D 3C 4D 4C 5D 5C",
    "3D 3C 3S 4D 4C 4S",
    "3D 4D 5D 6D 7S",
  ];
  // A leader is offered only what lies ready, so a low play of a random kind is put down to bring
  // out the other finders. It is also the result when nothing beats it.
  const low = recognise(cards(kinds[Math.floor(random() * kinds.length)]!), deal)!;
  const plays = hints(hand, low, deal);
  return plays[Math.floor(random() * plays.length)] ?? low;
}

test("every hint is a play that beats the table", () => {
  for (const { deal, hand, theirs, random } of randomDeals(400, FULL)) {
    const table = anyPlay(theirs, deal, random);
    for (const hint of hints(hand, table, deal)) {
      const selected = hint.cards.map(({ at }) => hand[at]!);
      // The hint's indexes are turned back into the real cards, wild ones included. The table's
      // type goes along because wild cards can let one selection be read in several ways.
      const play = recognise(selected, deal, table.type);
      // Fewer distinct indexes than cards would mean that a card was used twice.
      expect(new Set(hint.cards.map(({ at }) => at)).size).toBe(hint.size);
      expect(play && beats(play, table), `${brief(hint)} on ${brief(table)}`).toBe(true);
    }
  }
});

test("there is a hint whenever some selection beats the table", () => {
  // Nine cards keep the search small: 512 selections for each deal.
  for (const { deal, hand, theirs, random } of randomDeals(150, 9)) {
    const table = random() < 0.1 ? undefined : anyPlay(theirs, deal, random);
    // Each number is a mask over the hand: 5, binary 101, selects cards 0 and 2.
    const selections = Array.from({ length: 2 ** hand.length }, (_, bits) =>
      hand.filter((_, i) => bits & (1 << i)),
    );
    const winner = selections.find((selected) => {
      const play = recognise(selected, deal, table?.type);
      return play && beats(play, table);
    });
    expect(hints(hand, table, deal).length > 0, `${hand} on ${brief(table)}`).toBe(winner !== undefined);
  }
});

test("a play on the table is recognised as what it was played as", () => {
  for (const { deal, hand, theirs, random } of randomDeals(200, FULL)) {
    const plays = hints(hand, anyPlay(theirs, deal, random), deal);
    for (const { type, value, cards } of plays) {
      // Wild cards are handed over as the cards they stand for, so type and value must be found
      // again without knowing which were wild.
      const counted = cards.map(({ card }) => card);
      expect(recogniseTable(counted, deal)).toMatchObject({ type, value });
    }
  }
});

test("bad hands get no hints", () => {
  expect(hints([], undefined, dealAt(2))).toEqual([]);
  // None of these bytes is a card: 0 and -1 have no valid suit, and 0x1e has place 14 where 13 is
  // the last. One such byte empties the whole hand.
  expect(hints([0, 0x1e, -1], undefined, dealAt(2))).toEqual([]);
  // The deck's 108 cards are more than the 27 a hand may hold.
  expect(hints(DECK, undefined, dealAt(2))).toEqual([]);
});
