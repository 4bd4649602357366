/*
 * Checks the left-to-right order of a hand and the order in which a play is shown. Both go through
 * string hands: `layOut` yields the sorted slots, `sortOutCard` the sorted cards, and `ranks`
 * turns either into text to compare.
 */
import { expect, test } from "vitest";
import { ECardType } from "../rules";
import { ESortCardType } from "./arrangement";
import { arranged, layOut, loose, ranks, toCards } from "./hand.fixture";
import { sortOutCard } from "./handOrder";

/**
 * A suit's number is the index of its letter, so hearts are 3 and spades 4; the blank fills index
 * 0.
 */
const SUITS = " DCHS";

test("loose cards fall by rank, then wild cards, hearts, spades, diamonds, clubs", () => {
  const hand = layOut(...loose("QD KD AD 2S 2H 2H 3C 6C 6C 6S 6S 5D 4H bj rj"));
  expect(ranks(hand.map((slot) => slot.getCard()))).toBe("rb222AKQ6666543");
  expect(hand.slice(2, 5).map((slot) => SUITS[slot.cardSuit])).toEqual(["H", "H", "S"]);
});

test("groups stand by their kind, bombs left and others right of the loose cards", () => {
  const hand = layOut(
    ...arranged("9S 9D 9C JS JD", ESortCardType.eTHREE_PAIR, 9),
    ...arranged("AD 2S 3S 4S 5S", ESortCardType.eSEQ, 5),
    ...loose("KD 7C"),
    ...arranged("5S 5D 5C 5H 6S 6D 6C 6H", ESortCardType.eBOMB_S2, 6),
    ...arranged("3S 3D 3C 3H", ESortCardType.eBOMB_4, 3),
    ...arranged("4D 5D 6D 7D 8D", ESortCardType.eFLUSH, 8),
  );
  // Of the five and ace straight, the ace comes first because the top rank 5 equals the run's
  // length. In `JJ999` the nines count 9 and the jacks 0, so the triple rises to the right.
  expect(ranks(hand.map((slot) => slot.getCard()))).toBe(
    "66665555" + "45678" + "3333" + "K7" + "A2345" + "JJ999",
  );
});

// With the top value 15 the twos count 15 and the aces 0, and the reversed direction puts the
// triple first. An invalid play goes by worth alone, where the two is above the ace.
test.each([
  ["9D 5S 5D 9S 5C", ECardType.eTHREE_PAIR, 5, "55599"],
  ["AS AD 2D 2S 2C", ECardType.eTHREE_PAIR, 15, "222AA"],
  ["2S 3S AD 5S 4S", ECardType.eSEQ, 5, "A2345"],
  ["KS QD AD TS JS", ECardType.eSEQ, 14, "TJQKA"],
  ["2S AD 3S", ECardType.eInvalid, 0, "3A2"],
])("the play %s of type %i is shown in its order", (cards, type, value, shown) => {
  expect(ranks(sortOutCard(toCards(cards), type, value))).toBe(shown);
});
