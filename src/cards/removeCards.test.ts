/*
 * Checks which slots `removeCards` takes out of a hand and what becomes of the groups they leave.
 * The first test follows one broken group and an untouched one; the second counts survivors where
 * several slots hold the same card.
 */
import { expect, test } from "vitest";
import { ECardType } from "../rules";
import { ESortCardType } from "./arrangement";
import { arranged, layOut, loose, toCards } from "./hand.fixture";
import { removeCards } from "./removeCards";

test("a group that loses a card falls apart, and its wild card stands for nothing", () => {
  const straight = arranged("3C 4H 5D 6C 2H", ESortCardType.eSEQ, 7);
  straight[4]!.getCard().laiziValue = 0x15;
  const pair = arranged("8D 8C 8S 8H", ESortCardType.eBOMB_4, 8);
  const hand = layOut(...straight, ...pair, ...loose("KD"));
  // The only 3C is in the straight, so a single takes it from there although the group is of
  // another type.
  const removed = removeCards([straight[0]!.getCard()], ECardType.eONE, 3, hand);

  expect(removed).toEqual([straight[0]]);
  // Ten slots were laid out, 5 + 4 + 1, and one is gone.
  expect(hand).toHaveLength(9);
  expect(straight.map((slot) => slot.isValid)).toEqual([false, true, true, true, true]);
  expect(straight.slice(1).every((slot) => slot.sortCardType === ESortCardType.eInvalid)).toBe(true);
  expect(straight[4]!.getCard().changeValue).toBe(0);
  // Only slots that share the removed card's `sortKey` are reset, so the bomb keeps its type.
  expect(pair.every((slot) => slot.sortCardType === ESortCardType.eBOMB_4)).toBe(true);
});

test("cards that only their bytes tell are taken from the group that was played, singles from the loose ones", () => {
  // Built anew for each call, since `removeCards` changes the hand and destroys nodes.
  const groups = () => [
    arranged("3C 4H 5D 6C 7S", ESortCardType.eSEQ, 7),
    arranged("4H 5D 6C 7S 8D", ESortCardType.eSEQ, 8),
  ];
  const left = (played: string, type: ECardType, value: number) => {
    const [low, high] = groups();
    const single = loose("4H 5D");
    const hand = layOut(...low!, ...high!, ...single);
    removeCards(toCards(played), type, value, hand);
    return [low!, high!, single].map((slots) => slots.filter((slot) => hand.includes(slot)).length);
  };
  // Both straights hold 4H to 7S; the top value 8 decides for the higher one, which is emptied.
  expect(left("4H 5D 6C 7S 8D", ECardType.eSEQ, 8)).toEqual([5, 0, 2]);
  expect(left("4H", ECardType.eONE, 4)).toEqual([5, 5, 1]);
  // No slot holds 9D, so it is skipped and nothing is removed.
  expect(left("9D", ECardType.eONE, 9)).toEqual([5, 5, 2]);
});
