/*
 * Tests robots at two scales: single choices and sorted hands against written expectations, then
 * long series of deals for each play type that has rules. Cards are compared as sorted numbers,
 * since the order in which a play or the fallen cards are listed doesn't matter. The series test
 * carries its levels from one deal to the next, so later deals start where earlier ones led.
 */
import { describe, expect, test } from "vitest";
import { DECK, recognise } from "../../../src/rules";
import { cards } from "../../../src/rules/cards.fixture";
import { EGuandanPlayType } from "../../../src/wire/table";
import { seeded } from "../../random";
import { climb, newSeries, settle, startDeal, type Top, viewOf } from "../deal";
import { dealOf } from "../deal/deal.fixture";
import { playTypeRules } from "../rules";
import { arrange } from "./arrange";
import { choosePlay } from "./choosePlay";
import { playOut } from "./move";

/**
 * Copies first, so a deal's own arrays keep their order. Without the comparison function numbers
 * would sort as text, 100 before 9.
 */
const sorted = (cards: readonly number[]) => [...cards].sort((a, b) => a - b);

describe("a robot", () => {
  const MANY = "3D 3C 4D 4C 5D 5C 6S 7S 9D 9C JS KS";
  const FOUR_TENS = "TD TC TH TS";
  const HANDFUL = "3S 4S 6C 7C";

  // The text must be a valid play: the `!` hides a failed `recognise`, and the top would then have
  // no play.
  const topOf = (seat: number, text: string): Top => {
    const played = cards(text);
    return { seat, play: recognise(played, dealOf([]))!, cards: played };
  };

  test.each<[string, string, Top | undefined, string, string]>([
    ["goes out when it can", "8D 8C", topOf(1, "7D 7C"), MANY, "8D 8C"],
    ["goes out with a bomb", FOUR_TENS, topOf(1, "3D"), MANY, FOUR_TENS],
    ["answers with what costs it least", "9S QD QC AS", topOf(1, "8D"), MANY, "9S"],
    ["leaves the lead to its partner", `QD ${MANY}`, topOf(2, "JD"), MANY, ""],
    ["keeps a bomb for later", `${FOUR_TENS} ${MANY}`, topOf(1, "AD AC"), MANY, ""],
    ["stops an opponent who is about to finish", `${FOUR_TENS} ${MANY}`, topOf(1, "AD AC"), "3S", FOUR_TENS],
    ["leads what it wants to get rid of", "3D 8S 8C AS KD", undefined, MANY, "3D"],
    ["leads no card that lets an opponent finish", "3D 8S 8C AS KD", undefined, "5D", "8S 8C"],
  ])("%s", (_, hand, top, opponents, expected) => {
    // The robot sits at seat 0, so the second and fourth hands are its opponents' and HANDFUL is
    // its partner's. A top from seat 1 must be beaten, one from seat 2 is the partner's.
    const deal = dealOf([hand, opponents, HANDFUL, opponents], { top });
    expect(sorted(choosePlay(viewOf(deal, 0)))).toEqual(sorted(cards(expected)));
  });

  test.each([
    ["bombs and jokers stay together", "5D 5C 5H 5S 6S bj bj rj rj", ["5D 5C 5H 5S", "bj bj rj rj", "6S"]],
    ["lonely cards make a straight", "3D 4C 5S 6D 7D 7S", ["3D 4C 5S 6D 7S", "7D"]],
    ["a wild card makes a triple a bomb", "2H 9D 9C 9S 4D", ["2H 9D 9C 9S", "4D"]],
    ["a triple takes the smallest pair", "9D 9C 9S 4D 4C KD KC", ["9D 9C 9S 4D 4C", "KD KC"]],
  ])("sorts a hand: %s", (_, hand, groups) => {
    // Each group becomes one string, so that both lists can be sorted and `arrange` may return its
    // groups in whatever order it likes.
    const arranged = arrange(cards(hand), dealOf([])).map((group) => sorted(group.cards).join());
    expect(arranged.sort()).toEqual(groups.map((group) => sorted(cards(group)).join()).sort());
  });
});

const playTypes = Object.entries(EGuandanPlayType).filter(([, type]) => playTypeRules[type]);

test.each(playTypes)(
  "hundreds of deals of %s end, with every card in its place and no gold lost",
  (_, type) => {
    const random = seeded(type);
    let series = newSeries(playTypeRules[type]!, random);
    // The coin toss lets both values of `startDeal`'s second argument occur within one series.
    for (let count = 0; count < 400; count++) {
      const deal = startDeal(series, random() < 0.5, random);
      playOut(deal, random);
      // Fallen cards and those left in the hands must make up the whole deck, so a card lost or
      // played twice shows here.
      expect(sorted([...deal.fallen, ...deal.hands.flat()])).toEqual(sorted(DECK));
      expect(sorted(deal.places)).toEqual([1, 2, 3, 4]);

      // Purses run from 0 to 4999 against a stake of 100, so some losers may be unable to pay in
      // full. Even then the changes must add up to 0 and leave nobody below 0.
      const purses = deal.hands.map(() => Math.floor(random() * 5000));
      const changes = settle(deal, 100, purses);
      expect(changes.reduce((sum, change) => sum + change)).toBe(0);
      expect(changes.every((change, seat) => purses[seat]! + change >= 0)).toBe(true);
      series = climb(series, deal);
    }
  },
);
