/*
 * Checks that consecutive bombs depend on the deal's `bombSequence`, and how their size is worked
 * out.
 */
import { afterEach, expect, test } from "vitest";
import { ECardType } from "../rules";
import { ConsecBombsCardTools } from "./ConsecBombsCardTools";
import { setCurrentDeal } from "./deal";
import { layOut, loose, ranks } from "./hand.fixture";

afterEach(() => setCurrentDeal());

test("the best consecutive bomb may have to stand in whole columns already", () => {
  // Built anew for each search, because cards take their level marks when made.
  const hand = () => layOut(...loose("5S 5D 5C 5H 6S 6D 6C 6H 7S 7D 7C KD 2H")).map((slot) => slot.getCard());
  expect(ConsecBombsCardTools.findBestSeqBomb(hand())).toBeUndefined();

  setCurrentDeal({ level: 2, bombSequence: true });
  expect(ranks(ConsecBombsCardTools.findBestSeqBomb(hand())!.cards)).toBe("555566667777");
  // The wild 2H completes the sevens but lies in another column, so only fives and sixes remain.
  expect(ranks(ConsecBombsCardTools.findBestSeqBomb(hand(), true)!.cards)).toBe("55556666");
});

test("its cards are counted by rank", () => {
  // 15 cards over three ranks make 5 each.
  expect(ConsecBombsCardTools.getBombSize(ECardType.eBOMB_S3, 15)).toBe(5);
  expect(ConsecBombsCardTools.getBombSize(ECardType.eBOMB, 8)).toBe(0);
});
