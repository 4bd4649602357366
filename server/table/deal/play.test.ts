/*
 * Drives `play` through short deals written down by hand, with seat 0 to lead at level 2. `play`
 * changes the deal it is given, so successive calls within a test continue the same deal, and the
 * tests check both the turn returned and the state left behind.
 */
import { describe, expect, test } from "vitest";
import { cards } from "../../../src/rules/cards.fixture";
import { dealOf } from "./deal.fixture";
import { play } from "./play";

/** Plays turn after turn: "5D" plays a card, "" passes. */
function playAll(deal: ReturnType<typeof dealOf>, ...turns: string[]) {
  // Only the last turn's result comes back, and a refused move in between would go unnoticed
  // except through its effect on what follows.
  return turns.map((text) => play(deal, deal.turn, cards(text))).at(-1);
}

describe("the lead", () => {
  const HANDS = ["3D 9S 9C", "4D 9D 9H", "5D 8S", "6D 7S"];

  test("returns to whose play is passed round", () => {
    const deal = dealOf(HANDS);
    expect(playAll(deal, "3D", "4D", "", "")).toMatchObject({ next: 0, catchesWind: false });
    expect(playAll(deal, "")).toMatchObject({ next: 1, catchesWind: false });
    expect(deal.top).toBeUndefined();
  });

  test("goes to the partner of who has finished, once his last play is passed round", () => {
    const deal = dealOf(["8D", "9D 9H", "5D 8S", "6D 7S"]);
    expect(playAll(deal, "8D", "", "")).toMatchObject({ next: 3, catchesWind: false });
    // Seat 0 has no cards left, but the search for the next player still stops there because his
    // 8D is on top. The lead then passes to seat 2.
    expect(playAll(deal, "")).toMatchObject({ next: 2, catchesWind: true });
    expect(playAll(deal, "5D")).toMatchObject({ next: 3 });
  });

  test("stays with who beats the last play of a player who has finished", () => {
    const deal = dealOf(["8D", "9D 9H", "5D 8S", "6D 7S"]);
    // Once seat 1's 9D is on top, nothing holds the turn at seat 0 any more: he has a place and is
    // skipped.
    expect(playAll(deal, "8D", "9D", "", "")).toMatchObject({ next: 1, catchesWind: false });
  });
});

describe("what a player may not do", () => {
  const deal = () => dealOf(["3D 9S 9C", "4D 4C", "5D 8S", "6D 7S"]);

  test.each([
    ["to pass when he leads", 0, ""],
    ["to play out of turn", 1, "4D"],
    ["to play a card that he doesn't hold", 0, "3C"],
    ["to play a card twice", 0, "3D 3D"],
    ["to play cards that make no play", 0, "3D 9S"],
  ])("%s", (_, seat, text) => {
    const before = deal();
    expect(play(before, seat, cards(text))).toBeUndefined();
    // A refused move must leave the deal untouched, so it is compared with a freshly built one.
    expect(before).toEqual(deal());
  });

  test("to answer with something weaker or of another kind", () => {
    const before = deal();
    play(before, 0, cards("9S"));
    expect(play(before, 1, cards("4D"))).toBeUndefined();
    expect(play(before, 1, cards("4D 4C"))).toBeUndefined();
  });
});

describe("a deal is over", () => {
  test("when two partners have finished; of the others who has fewer cards is third", () => {
    const deal = dealOf(["3D", "4D 4C", "5D", "7S"], { places: [0, 0, 0, 0] });
    // Seats 0 and 2 are out, which decides the deal. Seat 3 holds one card and seat 1 two, so they
    // take places 3 and 4.
    expect(playAll(deal, "3D", "", "5D")).toMatchObject({ place: 2, next: undefined });
    expect([deal.phase, deal.places]).toEqual(["over", [1, 4, 2, 3]]);
  });

  test("when only one player has cards left", () => {
    const deal = dealOf(["3D", "4D", "5D", "7S 7C"]);
    expect(playAll(deal, "3D", "4D", "5D")).toMatchObject({ place: 3, next: undefined });
    expect(deal.places).toEqual([1, 2, 3, 4]);
  });
});

test("bombs raise the stake until somebody has finished, his partner's even then", () => {
  const six = (rank: string) => [..."DDCCHH"].map((suit) => rank + suit).join(" ");
  // The spare threes keep seats 1 to 3 in play after their bombs. Seat 0's bomb counts although it
  // empties his hand, as his place is set afterwards: 1 becomes 2. Seats 1 and 3 then add nothing,
  // while his partner, seat 2, doubles it to 4.
  const deal = dealOf([six("5"), `${six("6")} 3D`, `${six("7")} 3C`, `${six("8")} 3S`]);
  const bombs: number[] = [];
  for (const hand of [six("5"), six("6"), six("7"), six("8")]) {
    playAll(deal, hand);
    bombs.push(deal.bombs);
  }
  expect(bombs).toEqual([2, 2, 4, 4]);
});
