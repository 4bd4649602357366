/*
 * Moves simulated fingers over a seat and checks which cards are selected, which requests go out
 * and what the play button allows. Each test seats a player with sitDown and touches the stage by
 * position, so HandTouch is tested together with the selection behind it.
 */
import { create } from "@bufbuild/protobuf";
import { expect, test } from "vitest";
import { Button, touch } from "../../engine";
import { cards as bytes } from "../../rules/cards.fixture";
import { GuandanOverPlayerSchema } from "../../wire/messages";
import { EGameState } from "../../wire/table";
import { drag, sitDown, tap, written } from "./ownSeat.fixture";

/**
 * Tests take AS, AD and KH by their index 0, 1 and 2, and need the three queens as a column of
 * more than two.
 */
const HAND = "AS AD KH QS QH QD JC TS TH 9S 9D 7H 6D 5H 4S";
const BESIDE = { x: 300, y: 420 };

const touchBeside = () => {
  touch.down(BESIDE.x, BESIDE.y);
  touch.up();
};

test("a tap lifts a card, another one puts it down, and one beside the hand puts all down", () => {
  const { seat } = sitDown(HAND);
  const [ace, , king] = seat.cardSpriteArray;
  tap(ace!);
  tap(king!);
  expect(written(seat.getSelectedCardNodes())).toBe("AS KH");
  tap(ace!);
  expect(written(seat.getSelectedCardNodes())).toBe("KH");
  touchBeside();
  expect(seat.getSelectedCardNodes()).toEqual([]);
});

test("a finger lifts all that it passes, however fast it is, and a whole column when it moves along one", () => {
  const { seat } = sitDown(HAND);
  // Finds the card in row 1 of a rank. A way along that row meets one card of each column, so only
  // QH of the three queens is lifted.
  const foot = (rank: number) =>
    seat.cardSpriteArray.find(({ cardNum, row }) => cardNum === rank && row === 1)!;
  drag(foot(13), foot(9));
  expect(written(seat.getSelectedCardNodes())).toBe("KH QH JC TH 9S");
  // The same way again lowers the five: a drag turns the selection over just as a tap does.
  drag(foot(13), foot(9));
  expect(seat.getSelectedCardNodes()).toEqual([]);

  const queens = seat.cardSpriteArray.filter(({ cardNum }) => cardNum === 12);
  // The finger goes from QD to QS and does not touch QH. It rises too, because all marked cards
  // share one col.
  drag(queens[2]!, queens[1]!);
  expect(written(seat.getSelectedCardNodes())).toBe("QH QS QD");
});

test("a card that is still shown to its new owner belongs to no column", () => {
  const { seat } = sitDown("AS AD 9S");
  const [ace, other] = seat.cardSpriteArray;
  // The new 4H must not share the col of the aces, or taking the whole column would lift it as
  // well.
  seat.onTributecCompleted(bytes("4H")[0]!, 102);
  drag(other!, ace!);
  expect(written(seat.getSelectedCardNodes())).toBe("AS AD");
});

test("a second finger may tap a card before the first one leaves, and does nothing beside the hand", () => {
  const { seat } = sitDown(HAND);
  const [ace, , king] = seat.cardSpriteArray.map(({ node }) => node.toWorld({ x: 0, y: 0 }));
  // All three are down before one leaves. The second touch ends the first, which lifts AS; the
  // third finds no card while a finger is down and is ignored, or it would put everything down.
  for (const [finger, { x, y }] of [ace!, king!, BESIDE].entries()) touch.down(x, y, finger);
  for (const finger of [0, 1, 2]) touch.up(finger);
  expect(written(seat.getSelectedCardNodes())).toBe("AS KH");
});

test("the play button follows the selection", () => {
  const { seat, onTable } = sitDown(HAND);
  onTable("8S");
  seat.readyPlayCard(15);
  const play = seat.findBtnPlayCardNode().get(Button)!;
  expect(play.interactable).toBe(false);
  tap(seat.cardSpriteArray[0]!);
  expect(play.interactable).toBe(true);
  // AS alone beats 8S, but AS with KH is no combination.
  tap(seat.cardSpriteArray[2]!);
  expect(play.interactable).toBe(false);
});

test("a touch beside the hand passes when nothing else is possible, and ends trusteeship", () => {
  const { seat, onTable, sent, start } = sitDown("3D 4D 6C");
  onTable("8S");
  seat.readyPlayCard(15);
  expect(seat.turn).toMatchObject({ phase: EGameState.ePlayCard, canBeat: false });
  touchBeside();
  // A pass is sent as a play of no cards, hence the two empty lists.
  expect(sent.playCardReq.mock.calls).toEqual([[[], []]]);

  seat.onAutoGame(true);
  tap(seat.cardSpriteArray[0]!);
  expect(seat.getSelectedCardNodes()).toEqual([]);
  expect(sent.gameZoneMandateReq).toHaveBeenCalledWith(2);
  // The tap has only sent the request, so isAutoGame is still true.
  expect([start.isAutoGame, seat.turn.phase]).toEqual([true, EGameState.eGameReady]);
});

test("after the deal the hand cannot be touched, and nothing offers to arrange it", () => {
  const { seat } = sitDown(HAND);
  seat.onGameOver(create(GuandanOverPlayerSchema, { cards: seat.userData!.card }));
  tap(seat.cardSpriteArray[0]!);
  touchBeside();
  expect(seat.getSelectedCardNodes()).toEqual([]);
  expect(seat.bottom.at("nd_btns/btn_sortCard").active).toBe(false);
});
