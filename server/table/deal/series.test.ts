/*
 * Checks what happens between deals: how levels climb, who pays what, how the cards fall and who
 * becomes whose partner. Levels and stakes start from a deal that is already over, described by
 * its places alone. Seeded or constant random sources keep the results repeatable.
 */
import { describe, expect, test } from "vitest";
import { DECK, groupBy, rankOf } from "../../../src/rules";
import { seeded } from "../../random";
import type { TrumpCard } from "./Deal";
import { classic, dealOf } from "./deal.fixture";
import { climb } from "./levels";
import { dealAsItFell, dealShuffled, usedPack } from "./pack";
import { newSeries, nextLevelOf, type Series } from "./Series";
import { partnerOf, SEATS, type Seat } from "./seats";
import { settle } from "./stakes";
import { changeSeats, turnUp } from "./trumpCard";

const A = 14;

/** Places by seat. The winners are seats 0 and 2 unless it says otherwise. */
const FIRST_AND_SECOND = [1, 3, 2, 4];
const FIRST_AND_THIRD = [1, 2, 3, 4];
const FIRST_AND_LAST = [1, 2, 4, 3];
/**
 * Seat 1 is first and seat 3 third, so the other side climbs two, from 9 to 11 in the cases below.
 */
const LOST = [2, 1, 4, 3];

const over = (places: number[]) => dealOf(["", "", "", ""], { phase: "over", places });

describe("levels", () => {
  const series = newSeries(classic, seeded(1));

  test.each<[string, Partial<Series>, number[], Partial<Series> & { next: number }]>([
    ["first and second climb three", {}, FIRST_AND_SECOND, { levels: [5, 2], gained: 3, next: 5 }],
    ["first and third climb two", {}, FIRST_AND_THIRD, { levels: [4, 2], gained: 2, next: 4 }],
    ["first and last climb one", {}, FIRST_AND_LAST, { levels: [3, 2], gained: 1, next: 3 }],
    ["nobody climbs past A", { levels: [13, 9] }, FIRST_AND_SECOND, { levels: [A, 9], gained: 1, next: A }],
    [
      "who passes A begins again at 2",
      { levels: [A, 9] },
      FIRST_AND_THIRD,
      { levels: [2, 2], finished: [], next: 2 },
    ],
    [
      "a last partner fails at A",
      { levels: [A, 9] },
      FIRST_AND_LAST,
      { levels: [A, 9], triesAtA: [1, 0], next: A },
    ],
    ["a lost deal fails at A", { levels: [A, 9] }, LOST, { levels: [A, 11], triesAtA: [1, 0], next: 11 }],
    [
      "the third failure leads back to 2",
      { levels: [A, 9], triesAtA: [2, 0] },
      LOST,
      { levels: [2, 11], triesAtA: [0, 0], next: 11 },
    ],
    [
      "A is not passed at the others' level",
      { levels: [A, 9], finished: [1, 0, 3, 2] },
      FIRST_AND_SECOND,
      { levels: [A, 9], gained: 0, next: A },
    ],
  ])("%s", (_, before, places, { next, ...after }) => {
    // With seat 0 first in the previous deal, side 0's level is the one being played. The case
    // that puts seat 1 first makes it side 1's 9 instead, so side 0, though it stands at A,
    // neither passes it nor uses up a try.
    const climbed = climb({ ...series, finished: [0, 1, 2, 3], ...before }, over(places));
    expect(climbed).toMatchObject(after);
    // The level follows the winners of the deal just climbed from, so after a loss at A the next
    // deal is played at the other side's 11.
    expect(nextLevelOf(climbed)).toBe(next);
  });
});

describe("the stakes", () => {
  const RICH = [9000, 9000, 9000, 9000];

  // In the last case each loser owes 400, half to each winner. Seat 1 has only 101: the partner's
  // share is rounded down to 50 and the first gets the other 51, so nothing is lost, and with 200
  // each from seat 3 they end at 251 and 250.
  test.each([
    ["first and second win four times the stake", FIRST_AND_SECOND, {}, RICH, [400, -400, 400, -400]],
    ["first and last win it once", FIRST_AND_LAST, {}, RICH, [100, -100, 100, -100]],
    ["bombs multiply it", FIRST_AND_THIRD, { bombs: 8 }, RICH, [1600, -1600, 1600, -1600]],
    ["who doubles wins double", FIRST_AND_LAST, { doubled: [true] }, RICH, [200, -150, 100, -150]],
    ["who doubles loses double", FIRST_AND_LAST, { doubled: [false, true] }, RICH, [150, -200, 150, -100]],
    ["nobody loses more than he has", FIRST_AND_SECOND, {}, [0, 101, 0, 9000], [251, -101, 250, -400]],
  ] as const)("%s", (_, places, changes, purses, expected) => {
    expect(settle({ ...over([...places]), ...changes } as never, 100, purses)).toEqual(expected);
  });
});

test("cards that are put back as they fell bring more bombs", () => {
  const random = seeded(2);
  // Counts the ranks of which a hand holds four or more; further cards of the same rank add
  // nothing.
  const bombsIn = (hands: readonly (readonly number[])[]) =>
    hands.flatMap((hand) => [...groupBy(hand, rankOf).values()].filter(({ length }) => length >= 4)).length;
  let [shuffled, asTheyFell] = [0, 0];
  for (let deals = 0; deals < 200; deals++) {
    shuffled += bombsIn(dealShuffled(random));
    asTheyFell += bombsIn(dealAsItFell(usedPack(random), random));
  }
  expect(asTheyFell).toBeGreaterThan(1.5 * shuffled);
});

describe("the two holders of the card turned up become partners", () => {
  test.each<[string, Seat[], TrumpCard["moved"]]>([
    ["opposite each other they stay", [1, 3], undefined],
    ["with both copies a player keeps his partner", [2, 2], undefined],
    ["the second changes seats with his next player", [0, 1], { seat: 1, with: 2 }],
    ["unless that is the first", [0, 3], { seat: 3, with: 2 }],
  ])("%s", (_, holders, moved) => {
    const [card] = DECK;
    // A seat named twice gets both copies, a seat not named gets an empty hand.
    const hands = SEATS.map((seat) => holders.filter((holder) => holder === seat).map(() => card!));
    const trump = turnUp(hands, () => 0);
    // `turnUp` lists seats, not copies, so a double holder appears once. `toEqual` lets an
    // undefined `moved` match a result without that field.
    expect(trump).toEqual({ card, holders: [...new Set(holders)], moved });
    const seated = changeSeats(SEATS, trump);
    if (holders[0] !== holders[1]) {
      // `seated` tells who sits where, so `indexOf` finds a player's new seat. For holders 0 and 3
      // it is [0, 1, 3, 2]: player 3 now sits at seat 2, opposite player 0.
      expect(partnerOf(seated.indexOf(holders[0]!))).toBe(seated.indexOf(holders[1]!));
    }
  });
});
