/*
 * Checks recognition, comparison and hints by naming cards as text and looking at the ranks and
 * tip fields that come out. The level reaches the rules through the shared current deal: cards
 * take their marks from it when they are made, and the utilities read it again at each judgement.
 * Hints are first prepared and then taken one by one from a round that the utilities object keeps.
 */
import { beforeEach, expect, test } from "vitest";
import { ECardNumber, ECardType } from "../rules";
import { ESortCardType } from "./arrangement";
import { Card } from "./Card";
import { CardUtilsNew } from "./CardUtilsNew";
import { setCurrentDeal } from "./deal";
import { arranged, layOut, loose, ranks, toCards } from "./hand.fixture";

let utils: CardUtilsNew;
/**
 * The level has to be set before the cards are made, since existing cards do not follow a later
 * change.
 */
const atLevel = (level: number) => setCurrentDeal({ level, bombSequence: false });
beforeEach(() => {
  utils = new CardUtilsNew();
});

test("cards carry the level marks of the deal they were made in", () => {
  const marks = (byte: number) => {
    const { num, isLevelCard, isLaizi } = new Card(byte);
    return [num, isLevelCard, isLaizi];
  };
  // Made at level 2 and looked at again after the change to 14, where a new card of the same byte
  // is no longer wild.
  const old = new Card(0x3d);
  expect(marks(0x3d)).toEqual([2, true, true]);
  expect(marks(0x1d)).toEqual([2, true, false]);
  expect(marks(0x52)).toEqual([ECardNumber.eRedJoker, false, false]);
  atLevel(14);
  expect(marks(0x3c)).toEqual([14, true, true]);
  expect(marks(0x3d)).toEqual([2, false, false]);
  expect(old.isLaizi).toBe(true);
});

test("a wild card of the hand learns what it stands for when its play is made, not while it is looked at", () => {
  const [five, wild] = toCards("5D 2H");
  const tip = utils.getOtherTipInfo([five!, wild!]);
  expect(wild!.changeNum).toBe(2);
  // The tip lists the wild card as `eLaizi`, not as the 5 it completes, and the card itself still
  // says 2.
  expect(tip.cardNums).toEqual([5, ECardNumber.eLaizi]);

  utils.getCardsPlayTipInfo([five!, wild!]);
  // The wild card now stands for the five of diamonds, 0x13, while its own `num` stays 2.
  expect([wild!.changeValue, wild!.changeNum, wild!.num]).toEqual([0x13, 5, 2]);
});

test("six cards with wild ones answer the play on the table as it was played", () => {
  atLevel(7);
  // At level 7 both 7H are wild, so these cards could also fill up 555666. The type on the table
  // decides for 556677, hence `maxNum` 7.
  const played = utils.checkSelectedCard(toCards("5D 5C 6D 6C 7H 7H"), toCards("3D 3C 4D 4C 5D 5C"));
  expect(played.selectedTipInfo).toMatchObject({ cardType: ECardType.ePAIRS, maxNum: 7 });

  // Goes through bytes and back, so the table must be recognised afresh. Read as 555666, it could
  // not be answered with 8899TT.
  const onTable = utils.cardValuesToCards(played.selectedTipInfo.cards.map((card) => card.cardValue));
  expect(utils.checkSelectedCard(toCards("8D 8C 9D 9C TD TC"), onTable).canPlay).toBe(true);
});

test("an unrecognised selection never plays, an unrecognised table is led on", () => {
  const check = (mine: string, table: string) =>
    utils.checkSelectedCard(toCards(mine), toCards(table)).canPlay;
  expect(check("3D 4D", "")).toBe(false);
  // The three table cards form no play, so there is nothing to beat and even a single 3 may be
  // played.
  expect(check("3D", "4D 9S KD")).toBe(true);
  expect(check("", "")).toBe(false);
});

test("hints name the hand's cards, wild ones included, and start again after the last", () => {
  const hand = layOut(...loose("9S 9D KC 3D 2H"));
  const tips = utils.preparePlayTipsNew(hand, toCards("8D 8S"));
  // KK is the one king with the wild 2H, shown by the rank it stands for.
  expect(tips.map((tip) => ranks(tip.cards))).toEqual(["99", "KK"]);
  for (const { cards } of tips) {
    expect(new Set(cards.map(({ name }) => name)).size).toBe(2);
  }
  // A hint's card carries the name of its slot, also where the wild card plays as a king.
  const wild = hand.find((slot) => slot.getCard().isLaizi)!;
  expect(tips[1]!.cards[1]!.name).toBe(wild.cardName);

  const offered = [1, 2, 3].map(() => utils.playTipsNew());
  expect(offered).toEqual([...tips, tips[0]]);
  // Three calls have given hints 0, 1 and 0, so without the restart hint 1 would follow.
  utils.resetTipsIdx();
  expect(utils.playTipsNew()).toBe(tips[0]);

  utils.preparePlayTipsNew([]);
  expect(utils.playTipsNew()).toBeUndefined();
});

test("an arranged group is offered as a whole", () => {
  const hand = layOut(...arranged("3C 4H 5D 6C 7S", ESortCardType.eSEQ, 7), ...loose("9S 9D KC AD AC AS AH"));
  const offered = (table: string) =>
    utils.preparePlayTipsNew(hand, toCards(table)).map((tip) => ranks(tip.cards));
  // No hint takes a card out of the straight or splits the nines or aces.
  expect(offered("")).toEqual(["K", "99", "34567", "AAAA"]);
  // The 2 counts low here, so this straight ends at 6 and the one ending at 7 beats it. Against a
  // queen only the bomb is left.
  expect(offered("2D 3S 4S 5S 6D")).toEqual(["34567", "AAAA"]);
  expect(offered("8D 9D TS JS QD")).toEqual(["AAAA"]);
});

test("the server's hints come in turn as copies", () => {
  expect(utils.playTips2()).toEqual([]);
  const sent = [Uint8Array.of(0x11), Uint8Array.of(0x12, 0x22)];
  utils.preparePlayTips2(sent);
  // Overwrites the returned array only; the first hint must still read 0x11 when its turn comes
  // round again.
  utils.playTips2()[0] = 0;
  expect([utils.playTips2(), utils.playTips2()]).toEqual([[0x12, 0x22], [0x11]]);
});

test("lists of bytes, cards and slots are compared as cards", () => {
  expect(utils.cardValuesToCards([0x13, 0, 0x52]).map((card) => card.cardValue)).toEqual([0x13, 0x52]);
  expect(utils.compareCardValues([0x13, 0x52], toCards("rj 5D"))).toBe(true);
  // Copies count: two fives do not equal one. The order does not matter, as the line before shows.
  expect(utils.compareCardValues([0x13, 0x13], loose("5D"))).toBe(false);
});
