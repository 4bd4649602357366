/*
 * Follows the cards that losers owe winners, from working out who owes, through which cards may be
 * chosen, to the exchange itself. `give` needs every payment before the phase turns to "return",
 * and every return before play begins, so the order of calls in the exchange tests matters.
 */
import { describe, expect, test } from "vitest";
import { cards } from "../../../src/rules/cards.fixture";
import { dealOf } from "./deal.fixture";
import { cardsToGive, give, tributeAfter } from "./tribute";
import { viewOf } from "./view";

/**
 * Seats in the order in which they finished, not places by seat: here seat 3 is last and pays
 * alone, while below seats 3 and 1 both pay.
 */
const SINGLE_WIN = [0, 1, 2, 3];
const DOUBLE_WIN = [0, 2, 3, 1];

describe("after a deal", () => {
  test.each([
    ["the last pays the first", SINGLE_WIN, ["", "rj", "", "5D"], { owing: [3], winners: [0] }],
    ["the last pays his own partner", [0, 1, 3, 2], ["", "", "5D", ""], { owing: [2], winners: [0] }],
    ["both losers pay", DOUBLE_WIN, ["", "rj", "", "5D"], { owing: [3, 1], winners: [0, 2] }],
    ["both red jokers of the last resist", SINGLE_WIN, ["", "", "", "rj rj"], { owing: [], resistedBy: [3] }],
    [
      "one red joker of each loser resists",
      DOUBLE_WIN,
      ["", "rj", "", "rj"],
      { owing: [], resistedBy: [3, 1] },
    ],
    ["a partner who pays nothing can't help", SINGLE_WIN, ["", "rj", "", "rj"], { owing: [3] }],
  ])("%s", (_, finished, hands, owed) => {
    expect(tributeAfter(finished, hands.map(cards))).toMatchObject(owed);
  });
});

describe("a player", () => {
  const choices = (phase: "tribute" | "return", hand: string) =>
    cardsToGive(viewOf(dealOf([hand, "", "", ""], { phase }), 0));

  // At level 2 the twos rank above the aces, so 2D is paid before AS and is too high to return.
  // Where no card is low enough, the limit rises to the lowest one held, here both queens.
  test.each([
    ["pays his highest card", "tribute", "AD 5C KS", "AD"],
    ["may choose between equal ones", "tribute", "2D 2C AS", "2D 2C"],
    ["never pays a wild card", "tribute", "2H KS 9D", "KS"],
    ["returns any card up to ten, but no level card", "return", "2D 3C TS JD", "3C TS"],
    ["without a low card returns his lowest", "return", "KS QD QC 2H", "QD QC"],
  ] as const)("%s", (_, phase, hand, expected) => {
    expect(choices(phase, hand)).toEqual(cards(expected));
  });
});

describe("after a double win", () => {
  const start = (left: string, right: string) =>
    dealOf(["3D", right, "4D", left], {
      phase: "tribute",
      tribute: tributeAfter(DOUBLE_WIN, [[], [], [], []]),
    });

  test("the higher card goes to the first, and its payer leads", () => {
    const deal = start("KS 5S", "AD 5D");
    // An empty list means the card was accepted but another is still owed; a refusal would be
    // undefined.
    expect(give(deal, 3, cards("KS")[0]!)).toEqual([]);
    expect(give(deal, 1, cards("AD")[0]!)).toEqual([
      { from: 1, to: 0, card: cards("AD")[0] },
      { from: 3, to: 2, card: cards("KS")[0] },
    ]);
    expect(give(deal, 2, cards("4D")[0]!)).toEqual([]);
    expect(give(deal, 0, cards("3D")[0]!)).toHaveLength(2);
    // Seat 1 leads because his ace went to the first.
    expect(deal).toMatchObject({ phase: "play", turn: 1 });
    expect(deal.hands.map((hand) => [...hand])).toEqual(["AD", "5D 3D", "KS", "5S 4D"].map(cards));
  });

  test("of equal cards the first gets the next player's", () => {
    const deal = start("AS", "AD");
    // Seat 3 gives first, but that doesn't count: from seat 0, seat 1 is one step away and seat 3
    // three.
    give(deal, 3, cards("AS")[0]!);
    expect(give(deal, 1, cards("AD")[0]!)?.[0]).toMatchObject({ from: 1, to: 0 });
  });

  test("who owes nothing gives nothing", () => {
    expect(give(start("AS", "AD"), 0, cards("3D")[0]!)).toBeUndefined();
  });
});
