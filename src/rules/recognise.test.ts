/*
 * Short card texts go through `recognise`, and the play that comes back is compared as text: type,
 * value and cards, with a star where a wild card stands in. The cases are grouped by deal level,
 * since the level decides which card is wild and how high a level card counts. Later cases add the
 * type to be beaten, the bomb-sequence play type and `recogniseTable`.
 */
import { describe, expect, test } from "vitest";
import { brief, cards, dealAt } from "./cards.fixture";
import { ECardType, recognise, recogniseTable } from "./index";

const read = (text: string, level = 2, against?: ECardType) =>
  brief(recognise(cards(text), dealAt(level), against));

describe("at level 2, where the two of hearts is wild", () => {
  // Within one kind of play the highest value wins, so 5 5 6 6 and a wild card make sixes over
  // fives. A run too high to fit is moved down to end with the ace: from Q it starts at min(12,
  // 10) = 10, and the wild cards become T and J.
  test.each([
    ["2H", "eONE 15: 2*"],
    ["2H 2H", "ePAIR 15: 2* 2*"],
    ["2S 2H", "ePAIR 15: 2 2*"],
    ["5D 2H", "ePAIR 5: 5 5*"],
    ["rj rj", "ePAIR 17: r r"],
    ["5D 2H 2H", "eTHREE 5: 5 5* 5*"],
    ["bj bj rj rj", "eROCKET_BOMB 17: b b r r"],
    ["2H 5D 5C 5S 5H", "eBOMB 5: 5 5 5 5 5*"],
    ["5D 5C 6D 6C 2H", "eTHREE_PAIR 6: 6 6 6* 5 5"],
    ["5D 5C 6D 2H 2H", "eTHREE_PAIR 6: 6 6* 6* 5 5"],
    ["5D 5C 5S 6D 6S", "eTHREE_PAIR 5: 5 5 5 6 6"],
    ["bj bj 5D 5C 5S", "eTHREE_PAIR 5: 5 5 5 b b"],
    ["3H 4H 6H 7H 2H", "eFLUSH_BOMB 7: 3 4 5* 6 7"],
    ["AD 2S 3S 4S 5S", "eSEQ 5: A 2 3 4 5"],
    ["TD JD QD KD 2H", "eFLUSH_BOMB 14: T J Q K A*"],
    ["9D TD JD QD 2H", "eFLUSH_BOMB 13: 9 T J Q K*"],
    ["QD KD AD 2H 2H", "eFLUSH_BOMB 14: T* J* Q K A"],
    ["AD AC 2S 2C 3D 3C", "ePAIRS 3: A A 2 2 3 3"],
    ["AD AC AS 2S 2C 2D", "eTHREES 2: A A A 2 2 2"],
    ["5D 5C 6D 6C 2H 2H", "eTHREES 6: 5 5 5* 6 6 6*"],
  ])("%s is %s", (selection, play) => {
    expect(read(selection)).toBe(play);
  });

  test.each([
    ["a joker has no stand-in", "bj 2H"],
    ["jokers of two colours are no pair", "bj rj"],
    ["nor the pair of a full house", "bj rj 5D 5C 5S"],
    ["a wild card completes no four jokers", "bj rj rj 2H"],
    ["nothing joins the four jokers", "bj bj rj rj 2H"],
    ["a bomb has no kicker", "5D 5C 5S 5H 6D 6S"],
    ["a run does not pass the ace", "KD AD 2S 3S 4S"],
    ["two wild cards do not bridge three ranks", "AD 5D 6D 2H 2H"],
    ["consecutive bombs belong to their own play type", "5D 5C 5S 5H 6D 6C 6S 6H"],
  ])("%s: %s", (_why, selection) => {
    expect(read(selection)).toBeUndefined();
  });
});

// In the last case A 2 lacks 3, 4 and 5, and K A lacks T, J and Q: three gaps for two wild cards.
test.each([
  ["7S", "eONE 15: 7"],
  ["5S 6S 7S 8D 9D", "eSEQ 9: 5 6 7 8 9"],
  ["5H 6S 7H 8S 9S", "eSEQ 9: 5 6 7* 8 9"],
  ["5S 6S 7H 8S 9S", "eFLUSH_BOMB 9: 5 6 7* 8 9"],
  ["rj rj 7S 7C 7D", "eTHREE_PAIR 15: 7 7 7 r r"],
  ["AD 2D KD 7H 7H", undefined],
])("at level 7 a level card keeps its natural rank in runs only: %s is %s", (selection, play) => {
  expect(read(selection, 7)).toBe(play);
});

test("six cards are what the table asks for", () => {
  const both = "KD KC AD AC 7H 7H";
  expect(read(both, 7)).toBe("eTHREES 14: K K K* A A A*");
  expect(read(both, 7, ECardType.eTHREES)).toBe("eTHREES 14: K K K* A A A*");
  expect(read(both, 7, ECardType.ePAIRS)).toBe("ePAIRS 14: Q* Q* K K A A");
  // Triples are not split into pairs: the run from K starts at min(13, 12) = 12, and no card can
  // fill the queens.
  expect(read("KD KC KS AD AC AS", 7, ECardType.ePAIRS)).toBeUndefined();
});

test.each([
  ["5D 5C 5S 5H 6D 6C 6S 6H", "eBOMB_S2 6: 5 5 5 5 6 6 6 6"],
  ["AD AC AS AH 2D 2C 2S 2H 3D 3C 3S 3H", "eBOMB_S3 3: A A A A 2 2 2 2* 3 3 3 3"],
  ["5D 5C 5S 5H 6D 6C 6S 6H 7D", undefined],
])("in the bomb-sequence play type %s is %s", (selection, play) => {
  // Without the `true`, `consecutiveBombs` returns nothing and these hands are no play.
  expect(brief(recognise(cards(selection), dealAt(2, true)))).toBe(play);
});

test("a play on the table stays what it was played as", () => {
  const deal = dealAt(7);
  const played = recognise(cards("5D 5C 6D 6C 7H 7H"), deal, ECardType.ePAIRS)!;
  expect(brief(played)).toBe("ePAIRS 7: 5 5 6 6 7* 7*");
  // Here the heart sevens count as plain sevens. Taken for wild again they would give the plate 5
  // 5 5 6 6 6, which is tried before three pairs.
  expect(recogniseTable(cards("5D 5C 6D 6C 7H 7H"), deal)).toMatchObject({
    type: ECardType.ePAIRS,
    value: 7,
  });
});

test.each([
  ["no cards", []],
  ["bytes that are no cards", [0, 0x1e, 0x61, -1, Number.NaN]],
  ["a card and no card", [0x11, 0]],
  ["more cards than a hand", Array.from({ length: 28 }, () => 0x11)],
])("%s are no play", (_what, bytes) => {
  // One bad byte spoils the whole selection: 0x11 beside 0 is not read as a single.
  expect(recognise(bytes, dealAt(2))).toBeUndefined();
  expect(recogniseTable(bytes, dealAt(2))).toBeUndefined();
});
