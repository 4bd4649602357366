/*
 * Checks the finders against one hand with a wild card, and then the comparison of two plays. Each
 * finder gets the same cards, and both the plays and their order have to match.
 */
import { expect, test } from "vitest";
import { BombsCardTools } from "./BombsCardTools";
import type { Card } from "./Card";
import { CardUtilsNew } from "./CardUtilsNew";
import { ConsecBombsCardTools } from "./ConsecBombsCardTools";
import { setCurrentDeal } from "./deal";
import { FullHousesCardTools } from "./FullHousesCardTools";
import { ranks, toCards } from "./hand.fixture";
import { PlatesCardTools } from "./PlatesCardTools";
import type { PlayTipInfo } from "./PlayTipInfo";
import { SinglePairTripleTools } from "./SinglePairTripleTools";
import { StraightsCardTools } from "./StraightsCardTools";
import { TubesCardTools } from "./TubesCardTools";

/** The seven of hearts is wild. */
const HAND = "3S 3D 3H 4S 4D 4C 4H 5S 5D 5C 5H 6S 7H";

// The wild seven fills gaps: with 6S it makes 66, with three threes 3333, and with 3S 4S 5S 6S the
// flush 34567.
test.each<[string, (cards: readonly Card[]) => PlayTipInfo[], string[]]>([
  ["singles", SinglePairTripleTools.findAllSingles, ["6", "7", "3"]],
  ["pairs", SinglePairTripleTools.findAllPairs, ["66", "33"]],
  ["triples", SinglePairTripleTools.findAllTriples, ["333"]],
  ["full houses", FullHousesCardTools.findAllFullHousesCard, ["33366"]],
  ["three pairs", TubesCardTools.findAllTubesCard, []],
  ["plates", PlatesCardTools.findAllPlates, []],
  ["straights", StraightsCardTools.findAllOnlyRegularStraights, ["34567"]],
  ["flushes", StraightsCardTools.findAllFlushStraights, ["34567"]],
  ["bombs", BombsCardTools.findAllBombSuggestions, ["4444", "5555", "3333", "44444", "55555"]],
  ["consecutive bombs", ConsecBombsCardTools.findAllSeqBomb, ["333344445555", "44445555", "33334444"]],
])("%s of the current deal, told in the hand's own cards", (_kind, find, found) => {
  // Comes before the cards are made, since the deal at the table decides which of them are wild.
  setCurrentDeal({ level: 7, bombSequence: true });
  const hand = toCards(HAND);
  const tips = find(hand);
  expect(tips.map(({ cards }) => ranks(cards))).toEqual(found);
  // Checks `srcCards` and not `cards`, where a wild card is replaced by the card it counts as.
  for (const { srcCards } of tips) expect(hand).toEqual(expect.arrayContaining([...srcCards]));
});

// The deal set above may still be in force, but no card here is a seven or a two.
test("one play is held against another", () => {
  const utils = new CardUtilsNew();
  const tip = (cards: string) => utils.getOtherTipInfo(toCards(cards));
  expect(utils.canBeatOtherCard(tip("3D 3C 3S 3H"), tip("AD AS"))).toBe(true);
  expect(utils.canBeatOtherCard(tip("KD KS"), tip("AD AS"))).toBe(false);
  // With nothing to beat, any valid play will do, but 3D 4D is none.
  expect(utils.canBeatOtherCard(tip("3D"))).toBe(true);
  expect(utils.canBeatOtherCard(tip("3D 4D"))).toBe(false);
});
