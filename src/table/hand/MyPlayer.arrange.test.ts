/*
 * Checks how the hand is laid out in columns and how groups come about, dissolve and reach the
 * partner. Tests press the real buttons or emit server events on a seat from sitDown, then compare
 * columns and selection as text. Requests are only recorded, so a test that needs the server's
 * answer emits it itself.
 */
import { create } from "@bufbuild/protobuf";
import { expect, test } from "vitest";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { Button, clock, press } from "../../engine";
import { fitStage } from "../../engine/stage";
import { ECardType } from "../../rules";
import { cards as bytes } from "../../rules/cards.fixture";
import { GuandanOverPlayerSchema, GuandanSettleCardSchema } from "../../wire/messages";
import { EGuandanPlayType } from "../../wire/table";
import { columnsOf } from "./handColumns";
import type { MyPlayer } from "./MyPlayer";
import { sitDown, tap, written } from "./ownSeat.fixture";

const columns = (seat: MyPlayer) => columnsOf(seat.cardSpriteArray).map(written);
const selected = (seat: MyPlayer) => written(seat.getSelectedCardNodes());
/**
 * A tap on a lifted card would lower it, so the old selection is emptied first. Cards are found by
 * name and the first match is taken, so naming twins would tap the same card twice.
 */
const select = (seat: MyPlayer, cards: string) => {
  seat.selectCard([]);
  clock.advance(0.2);
  for (const card of cards.split(" ")) tap(seat.cardSpriteArray.find((slot) => written([slot]) === card)!);
};
const pressBar = (seat: MyPlayer, name: string) => press(seat.bottom.at(`nd_btns/${name}`));

test("the hand stands in columns in the middle of the screen, and moves together when there are many", () => {
  const places = (hand: string) => {
    const { seat } = sitDown(hand);
    // Row 1 has one card in each column, so this gives one x per column.
    return seat.cardSpriteArray.filter(({ row }) => row === 1).map(({ node }) => node.x);
  };
  expect(places("5D 5C")).toEqual([0]);
  expect(places("5D 5C 4S 3S")).toEqual([-113, 0, 113]);
  const [first, second] = places("rj bj 2S AS KS QS JS TS 9S 8S 7S 6S 5S 4S 3S");
  // Fifteen columns have 14 gaps. 1405 / 14 is about 100.4, which is less than the 113 of a small
  // hand.
  expect(second! - first!).toBeCloseTo((1624 - 219) / 14);
});

test("what tells a card shows whole beside the next column, also in a wide hand on a square screen", () => {
  fitStage({ width: 1000, height: 750 });
  const { seat } = sitDown("rj bj 2S 2D AS AH AC AD KS KD QS JS TS 9S 8S 7S 6S 5S 4S 3S");
  const hand = seat.cardSpriteArray;
  for (const { col, node } of hand.filter(({ isNearCard }) => isNearCard)) {
    // Relies on no near card standing in the last column, where there is no next one to find.
    const next = hand.find((slot) => slot.col === col + 1)!.node.worldBox.x;
    const marks = ["suit_small", "flag_level", "cardTypeFlag"].map((part) => node.child(part));
    for (const mark of marks.filter((part) => part?.active))
      expect(mark!.worldBox.x + mark!.worldBox.width).toBeLessThan(next);
  }
});

test("four jokers are a bomb until one of them is played", () => {
  const { seat } = sitDown("bj bj rj rj 5D");
  expect(columns(seat)).toEqual(["bj bj rj rj", "5D"]);
  seat.removeCard([seat.cardSpriteArray[0]!.getCard()], ECardType.eONE, 17);
  // With one bj gone the three left are no bomb, and they fall apart by kind.
  expect(columns(seat)).toEqual(["rj rj", "bj", "5D"]);
});

test("a selection becomes a group, and a part of the group dissolves it", () => {
  const { seat, popLayer } = sitDown("KS 7D 7C 6S 5D 4H 3C");
  select(seat, "7D 6S 5D 4H 3C");
  pressBar(seat, "btn_sortCard");
  // The group moves behind the loose columns, is written upwards from 3C, and leaves nothing
  // selected. 7C stays alone, as the group took 7D.
  expect([columns(seat), selected(seat)]).toEqual([["KS", "7C", "3C 4H 5D 6S 7D"], ""]);
  select(seat, "5D 6S");
  pressBar(seat, "btn_resumeCard");
  expect(columns(seat)).toEqual(["KS", "7D 7C", "6S", "5D", "4H", "3C"]);
  select(seat, "7D 7C");
  // A pair is refused with a message instead of becoming a group.
  pressBar(seat, "btn_sortCard");
  expect(popLayer.showToast).toHaveBeenCalledWith("该牌型不支持理牌哦~");
});

test("a new group dissolves those that it takes cards from, and hints offer it as a whole", () => {
  const { seat, onTable } = sitDown("9S 9D 9C 9H 8S 7D 6S 5D 4H");
  onTable("3S 4S 5S 6D 7D");
  seat.readyPlayCard(15);
  select(seat, "9S 8S 7D 6S 5D");
  pressBar(seat, "btn_sortCard");
  expect(columns(seat)).toEqual(["9H 9D 9C", "4H", "5D 6S 7D 8S 9S"]);
  press(seat.at("opts/playCardBtnNode/btn_tip_card"));
  expect(selected(seat)).toBe("5D 6S 7D 8S 9S");
  // The four nines take 9S out of the straight, so its other four cards go back to columns of
  // their own.
  select(seat, "9S 9D 9C 9H");
  pressBar(seat, "btn_sortCard");
  expect(columns(seat)).toEqual(["9H 9S 9D 9C", "8S", "7D", "6S", "5D", "4H"]);
});

test("each touch of the hint button shows other cards, though some can be read in two ways", () => {
  const { seat, onTable } = sitDown("2H AS AD 7S 7D 7C 7H 5C 5S");
  onTable("3S 3D 3C 4D 4C");
  seat.readyPlayCard(15);
  const hint = () => {
    press(seat.at("opts/playCardBtnNode/btn_tip_card"));
    return selected(seat);
  };
  // 2H stands in for other cards. With two aces and two fives it can make three of either, yet
  // these five cards come up once. In the third hint it is a fifth seven, and the fourth press
  // starts again from the first.
  expect([hint(), hint(), hint(), hint()]).toEqual([
    "7H 7S 7D 7C",
    "2H AS AD 5S 5C",
    "2H 7H 7S 7D 7C",
    "7H 7S 7D 7C",
  ]);
});

test("the suit buttons step through the straight flushes, arranged ones first", () => {
  const { seat } = sitDown("KS 9H 8H 7H 6H 5H 4H 3D 3C");
  const hearts = seat.bottom.part("nd_btns/ndSameSuit/btnSuit3", Button);
  const step = () => {
    press(hearts.node);
    return selected(seat);
  };
  expect(seat.bottom.part("nd_btns/ndSameSuit/btnSuit4", Button).interactable).toBe(false);
  // Six hearts from 9 to 4 hold two runs of five, so the third step is back at the first.
  expect([step(), step(), step()]).toEqual(["9H 8H 7H 6H 5H", "8H 7H 6H 5H 4H", "9H 8H 7H 6H 5H"]);
  // A fourth step selects 8H to 4H again, which is the run that becomes the group.
  step();
  pressBar(seat, "btn_sortCard");
  expect(columns(seat)[0]).toBe("4H 5H 6H 7H 8H");
  expect([step(), step()]).toEqual(["4H 5H 6H 7H 8H", "5H 6H 7H 8H 9H"]);
});

// The first hand has four fives and four sixes. The second has only three sixes, and 2H is not
// counted as the fourth.
test.each([
  ["5S 5D 5C 5H 6S 6D 6C 6H 7S 7D 7C KD 2H", true],
  ["5S 5D 5C 5H 6S 6D 6C KD 2H", false],
])("a new player is shown a consecutive bomb that stands in his hand as it is: %s", (hand, isShown) => {
  const { seat, start } = sitDown(hand, { gameZoneInfo: { playType: EGuandanPlayType.eBombSeq } });
  const tip = seat.bottom.at("nd_btns/flag_tip_seqbomb");
  expect(tip.active).toBe(isShown);
  // The same cards are dealt once more, and this time the tip stays off though the bomb is still
  // there.
  seat.selectCard([]);
  seat.initWithCards(start.myUserData);
  expect(tip.active).toBe(false);
});

test("the server arranges the hand; the partner who has finished is told how it lies", () => {
  const { seat, sent, start } = sitDown("KS 7D 6S 5D 4H 3C 3D 3S 3H");
  // The answer does not mention the threes, so they stand as an ordinary column beside the
  // arranged cards.
  const settled = create(GuandanSettleCardSchema, {
    playUserId: 101,
    playCardTips: [
      { playCardType: ECardType.eONE, playCardValue: 13, playSrcCard: Uint8Array.from(bytes("KS")) },
      {
        playCardType: ECardType.eSEQ,
        playCardValue: 7,
        playSrcCard: Uint8Array.from(bytes("3C 4H 5D 6S 7D")),
      },
    ],
  });
  pressBar(seat, "btn_sortCard_sys");
  expect(sent.sysSortCardReq).toHaveBeenCalledOnce();
  EventMgr.emit(EventDefs.Guandan.settle_card, settled);
  expect(columns(seat)).toEqual(["KS", "3H 3S 3D", "3C 4H 5D 6S 7D"]);
  // The partner still plays, so there is nobody to tell.
  expect(sent.settleCardReq).not.toHaveBeenCalled();

  start.faceUserData.currRanking = 1;
  // The hand is marked as arranged by now, so this press undoes that without asking the server,
  // and tells the partner.
  pressBar(seat, "btn_sortCard_sys");
  expect(columns(seat)).toEqual(["KS", "7D", "6S", "5D", "4H", "3H 3S 3D 3C"]);
  const [cards, tips] = sent.settleCardReq.mock.lastCall!;
  // Nine cards lie in six columns: five single ones, then the four threes, which are told as a
  // bomb.
  expect([cards.length, tips.length, tips.at(-1)?.playCardType]).toEqual([9, 6, ECardType.eBOMB]);
});

test("who has finished sees his partner's hand, which nobody can touch, until the deal is over", () => {
  const { seat, start } = sitDown("KS");
  const hand = create(GuandanSettleCardSchema, { playUserId: 103, cards: Uint8Array.from(bytes("9S 9D")) });
  // Comes while the own player still has cards, so it is ignored and his KS stays.
  EventMgr.emit(EventDefs.Guandan.settle_card, hand);
  expect(columns(seat)).toEqual(["KS"]);
  start.myUserData.currRanking = 1;
  start.myUserData.showFaceCard = true;
  EventMgr.emit(EventDefs.Guandan.settle_card, hand);
  tap(seat.cardSpriteArray[0]!);
  expect([columns(seat), selected(seat)]).toEqual([["9S 9D"], ""]);
  seat.onGameOver(create(GuandanOverPlayerSchema, { result: { ranking: 1 } }));
  expect(columns(seat)).toEqual([]);
});
