/*
 * Checks which play beats which at level 2 with consecutive bombs allowed. Card texts become plays
 * through recognise, and beats then compares them.
 */
import { expect, test } from "vitest";
import { cards, dealAt } from "./cards.fixture";
import { beats, recognise } from "./index";

const play = (text: string) => recognise(cards(text), dealAt(2, true))!;

test("each bomb beats those before it, whatever the ranks, and all beat an ordinary play", () => {
  // From top to bottom the rungs are 0, 4, 5, 5.5, 6, 10, 20, 27, 27 and 28. The two at 27 are
  // both pairs of adjacent bombs, so their sizes, 8 and 10, decide.
  const ladder = [
    "TS JS QD KD AD",
    "AD AC AS AH",
    "5D 5C 5S 5H 5D",
    "3D 4D 5D 6D 7D",
    "4D 4C 4S 4H 4D 4C",
    "3D 3D 3C 3C 3S 3S 3H 3H 2H 2H",
    "bj bj rj rj",
    "9D 9C 9S 9H TD TC TS TH",
    "3D 3C 3S 3H 3D 4D 4C 4S 4H 4D",
    "5D 5C 5S 5H 6D 6C 6S 6H 7D 7C 7S 7H",
  ].map(play);
  // Every pair is tried both ways round, and each play against itself, where a tie must lose.
  ladder.forEach((mine, i) => {
    ladder.forEach((table, j) => {
      expect(beats(mine, table), `${i} on ${j}`).toBe(i > j);
    });
  });
});

test.each([
  ["a higher straight", "TD JS QD KD AD", "9D TS JD QD KD", true],
  ["an equal straight", "TD JS QD KD AD", "TS JD QD KD AD", false],
  ["a level card on an ace", "2S", "AD", true],
  ["a joker on a level card", "bj", "2H", true],
  ["a pair on a single", "AD AC", "3D", false],
  ["three pairs on a plate", "9D 9C TD TC JD JC", "3D 3C 3S 4D 4C 4S", false],
  ["a full house counts its triple", "4D 4C 4S 3D 3C", "3S 3C 3D AD AC", true],
  [
    "a longer run of smaller bombs",
    "5D 5C 5S 5H 6D 6C 6S 6H 7D 7C 7S 7H",
    "KD KC KS KH KD KC AD AC AS AH AD AC",
    true,
  ],
])("%s", (_what, mine, table, expected) => {
  expect(beats(play(mine), play(table))).toBe(expected);
});

test("any play may lead", () => {
  expect(beats(play("3D"), undefined)).toBe(true);
});
