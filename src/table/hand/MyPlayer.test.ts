/*
 * Drives the own seat the way a player and a server would. sitDown deals a hand written as text
 * and returns the seat, the mocked requests in sent, and onTable, which lays down the cards to
 * beat. The tests then tap cards, press buttons or advance the engine's clock by hand, and read
 * back the hand, the visible bars and the requests. No server answers by itself: a test plays its
 * part by calling methods such as showPlayCardResult or onTributeResult.
 */
import { create } from "@bufbuild/protobuf";
import { expect, test, vi } from "vitest";
import { provideScreens } from "../../../test/unit/screens";
import { CardSprite, ECardState } from "../../cards/CardSprite";
import { BIG_CARDS } from "../../cards/cardLayout";
import { played } from "../../cards/hand.fixture";
import { kl } from "../../core/kl";
import { Button, clock, press, touch } from "../../engine";
import { ECardNumber, ECardType } from "../../rules";
import { cards as bytes } from "../../rules/cards.fixture";
import { RspGDBuddyRoomInfoSchema } from "../../wire/messages";
import { EGameState, EGuandanPlayType } from "../../wire/table";
import { PlayedCards } from "../seats/PlayedCards";
import type { MyPlayer } from "./MyPlayer";
import { onChangeCardSize } from "./MyPlayer.look";
import { sitDown, tap, written } from "./ownSeat.fixture";

/**
 * A bar counts as shown only if its parents are active too. The names come back in the order of
 * this list, not of the node tree, so expectations have to follow it.
 */
const shownBars = (seat: MyPlayer) =>
  ["doubleBtnNode", "jingonBtnNode", "playCardBtnNode", "imgTipBg"].filter(
    (name) => seat.at(`opts/${name}`).activeInHierarchy,
  );
/**
 * These names follow the order of the children in the bar: pass, must pass, tip, play.
 */
const shownButtons = (seat: MyPlayer) =>
  seat
    .at("opts/playCardBtnNode")
    .children.filter((node) => node.activeInHierarchy)
    .map(({ name }) => name);
/**
 * Indexes count in the hand as the seat has sorted it, which may differ from the order in which it
 * was dealt. A second tap on a card puts it down again.
 */
const select = (seat: MyPlayer, ...indexes: number[]) => {
  for (const index of indexes) tap(seat.cardSpriteArray[index]!);
};
/**
 * A hidden node counts as an empty table, even if cards are still attached to it.
 */
const onTable = (seat: MyPlayer) => {
  const { node } = seat.part("playCardNode", PlayedCards);
  return node.activeInHierarchy ? node.children.length : 0;
};

// The request carries the cards twice: as they are held, 2H 5D 5C, and as they are read, three
// fives. The server needs the first to take them from the hand and the second to know what the
// wild 2H stands for.
test("a play goes to the server and to the table at once, wild cards as what they stand for", () => {
  const { seat, sent, onTable: lay } = sitDown("2H KS 5D 5C 4S");
  lay("3S 3D 3C");
  seat.readyPlayCard(15);
  expect(shownButtons(seat)).toEqual(["btn_pass_card", "btn_tip_card", "btn_play_card"]);
  select(seat, 0, 2, 3);
  press(seat.findBtnPlayCardNode());
  const cards = bytes("2H 5D 5C");
  const [srcCards, playCards, ...strength] = sent.playCardReq.mock.calls[0]!;
  expect([srcCards, strength]).toEqual([cards, [ECardType.eTHREE, 5]]);
  expect(kl.CARD_UTILS.cardValuesToCards(playCards).map(({ num }) => num)).toEqual([5, 5, 5]);
  // No answer has come yet: the hand, the table and the bars have changed on the client's word
  // alone.
  expect([written(seat.cardSpriteArray), onTable(seat), shownBars(seat)]).toEqual(["KS 4S", 3, []]);

  // The confirmation names the same cards in another order. It must neither take more out of the
  // hand nor lay the cards down a second time.
  seat.showPlayCardResult(played("5D 2H 5C", ECardType.eTHREE, 5, "5D 5H 5C"));
  expect([written(seat.cardSpriteArray), onTable(seat)]).toEqual(["KS 4S", 3]);
});

test("a play is offered only while cards are selected that beat the table", () => {
  const { seat, onTable: lay } = sitDown("KS 9C 4S");
  lay("8S");
  seat.readyPlayCard(15);
  const isOffered = () => seat.findBtnPlayCardNode().get(Button)!.interactable;
  expect(isOffered()).toBe(false);
  select(seat, 0);
  expect(isOffered()).toBe(true);
  // This point lies beside the cards, so the touch clears the selection, and canPlay has to
  // follow.
  touch.down(300, 420);
  touch.up();
  expect([isOffered(), seat.turn.canPlay]).toEqual([false, false]);
});

test("who has something open over the table is called to his turn, and once more before it is over", async () => {
  const { seat } = sitDown("KS 9C 4S");
  const showToast = vi.fn();
  Object.assign(kl.POPLAYER_MGR!, { showToast });
  seat.readyPlayCard(15);
  // Three of 15 seconds pass with nothing over the table, so no call is due.
  clock.advance(3);
  expect(showToast).not.toHaveBeenCalled();
  Object.assign(kl.POPLAYER_MGR!, { isSceneCovered: true });
  // The first call comes with 12 seconds left, as soon as the scene is covered, the second at 5.
  // The 20 seconds run past the end of the turn, which shows that no third call follows.
  clock.advance(20);
  expect(showToast.mock.calls).toEqual([
    ["轮到你了，还剩12秒", 3],
    ["轮到你了，还剩5秒", 3],
  ]);
});

test("the finger at the clock points only for a player who chooses himself", () => {
  const { seat } = sitDown("KS 9C 4S");
  const points = () => seat.clock.at("tipNode").activeInHierarchy;
  seat.readyPlayCard(15);
  expect(points()).toBe(true);
  // Trusteeship hides the finger but leaves the clock running, since the turn itself goes on.
  seat.onAutoGame(true);
  expect([points(), seat.clock.node.active]).toEqual([false, true]);
  seat.onAutoGame(false);
  expect(points()).toBe(true);
});

test("the server's version of a play replaces the own one", () => {
  const { seat, onTable: lay } = sitDown("KS 2H 5D 5C 4S");
  lay("3S");
  seat.readyPlayCard(15);
  // Sorted, the hand is 2H KS 5D 5C 4S: indexes 0 and 2 select 2H and 5D, and the second tap on 2
  // puts 5D down. So 2H is played alone.
  select(seat, 0, 2);
  select(seat, 2);
  press(seat.findBtnPlayCardNode());
  expect(written(seat.cardSpriteArray)).toBe("KS 5D 5C 4S");
  // The server says that KS was played instead. 2H has to come back into the hand, KS has to leave
  // it, and the table holds one card, not two.
  seat.showPlayCardResult(played("KS", ECardType.eONE, ECardNumber.eRK));
  expect([written(seat.cardSpriteArray), onTable(seat)]).toEqual(["2H 5D 5C 4S", 1]);
});

test("who cannot beat the table may only pass, and soon", () => {
  const { seat, onTable: lay } = sitDown("3D 4D 6C");
  lay("8S");
  seat.readyPlayCard(15);
  expect([shownButtons(seat), shownBars(seat)]).toEqual([["btn_must_pass"], ["playCardBtnNode", "imgTipBg"]]);
  // The turn was announced with 15 seconds, but a player without a choice gets 5.
  expect(seat.clock.secondsLeft).toBe(5);
  // With nothing to beat the same hand leads: all three buttons and the full 15 seconds are back,
  // but passing is disabled, as a leader has to play.
  lay("");
  seat.readyPlayCard(15);
  expect([shownButtons(seat).length, seat.clock.secondsLeft]).toEqual([3, 15]);
  expect(seat.part("opts/playCardBtnNode/btn_pass_card", Button).interactable).toBe(false);
});

test("when the clock runs out, the client plays on alone until the player comes back", () => {
  const { seat, sent, onTable: lay, start } = sitDown("KS KD 9C 4S 4D");
  seat.readyPlayCard(3);
  // Just past the 3 seconds. The whole hand is no valid play and the table is empty, so
  // localAutoPlayCard takes the last column, the pair of fours.
  clock.advance(3.1);
  expect(sent.playCardReq.mock.calls.map(([cards]) => cards)).toEqual([bytes("4S 4D")]);
  expect([start.isLocalAutoGame, seat.at("autoTipBtn").active]).toEqual([true, true]);
  seat.showPlayCardResult(played("4S 4D", ECardType.ePAIR, 4));

  lay("8S");
  // Once the client plays for him, it answers without waiting for the clock. It passes although 9C
  // would beat 8S, because it tries nothing but the whole hand against cards on the table.
  seat.readyPlayCard(12);
  expect(sent.playCardReq.mock.lastCall).toEqual([[], []]);
  seat.showPlayCardResult(played(""));

  press(seat.at("autoTipBtn/tip_bg"));
  // Taking over shows no bar here, since his turn ended with the pass; the next readyPlayCard
  // brings it back.
  expect([start.isLocalAutoGame, shownBars(seat)]).toEqual([false, []]);
  seat.readyPlayCard(12);
  expect(shownBars(seat)).toEqual(["playCardBtnNode"]);
});

// localAutoPlayCard tries the whole hand before it thinks of passing. The pair of nines beats the
// eights, so both cards go at once.
test("the last cards are played together if they win", () => {
  const { seat, sent, onTable: lay } = sitDown("9C 9D");
  lay("8S 8D");
  seat.readyPlayCard(3);
  clock.advance(3.1);
  expect(sent.playCardReq.mock.lastCall?.[0]).toEqual(bytes("9D 9C"));
});

test("after trusteeship the player has back what he still owes, with the time that is left", () => {
  const { seat } = sitDown("KS 9C 4S");
  seat.readyJingong(20, EGameState.eTribute);
  seat.onAutoGame(true);
  expect(shownBars(seat)).toEqual([]);
  // The clock keeps running under trusteeship: 20 seconds less 6 leave the 14 that takeOver hands
  // back.
  clock.advance(6);
  seat.onAutoGame(false);
  expect([shownBars(seat), seat.clock.secondsLeft]).toEqual([["jingonBtnNode", "imgTipBg"], 14]);
  // Once the tribute is accepted nothing is owed, so ending trusteeship again must not bring the
  // bar back.
  seat.onTributeResult(EGameState.eTribute, bytes("KS")[0]!);
  seat.onAutoGame(false);
  expect(shownBars(seat)).toEqual([]);
});

test("for a player who is done there is nothing to be played", () => {
  const { seat, start } = sitDown("KS 9C 4S");
  // A ranking above 0 means that the player has finished, and takeOver stops at the same
  // condition.
  start.myUserData.currRanking = 1;
  seat.onAutoGame(true);
  expect(seat.at("autoTipBtn").active).toBe(false);
});

test("an empty table starts no turn", () => {
  const { seat, start } = sitDown("KS 9C 4S");
  seat.readyPlayCard(15);
  seat.onAutoGame(true);
  // Clearing has to end trusteeship as well as the turn, or the next game would start with
  // isAutoGame still set.
  seat.clear();
  expect([shownBars(seat), seat.at("clockNode").active, seat.curState]).toEqual([[], false, 0]);
  expect(start.isAutoGame).toBe(false);
});

// Each row gives the phase, the cards to select and the refusal, with undefined where the card may
// go. In the hand 2H 2S KS 9C the 2H is wild and can't be given; 2S is worth more than KS, so KS
// is refused as a tribute, and both are above ten when a card is given back.
test.each([
  [EGameState.eTribute, "", "请选择一张牌"],
  [EGameState.eTribute, "KS 9C", "只能选一张牌"],
  [EGameState.eTribute, "2H", "不能选逢人配"],
  [EGameState.eTribute, "KS", "必须选最大的牌"],
  [EGameState.eTribute, "2S", undefined],
  [EGameState.eHuangong, "KS", "不能选大于10的牌"],
  [EGameState.eHuangong, "2S", "不能选大于10的牌"],
  [EGameState.eHuangong, "9C", undefined],
] as const)("in phase %i the cards %j may go unless: %s", (state, cards, refusal) => {
  const { seat, sent, popLayer } = sitDown("2H 2S KS 9C");
  seat.readyJingong(20, state);
  // Splitting the empty string gives one empty name, which matches no slot, so the first row
  // selects nothing.
  for (const card of cards.split(" ")) {
    const slot = seat.cardSpriteArray.find((slot) => written([slot]) === card);
    if (slot) tap(slot);
  }
  press(seat.at("opts/jingonBtnNode/btn_jinggong"));
  if (refusal) expect(popLayer.showToast).toHaveBeenCalledWith(refusal);
  // A refusal must keep the request from being sent; otherwise exactly one goes out, with the
  // phase and the byte of the card.
  expect(sent.guandanTributeReq.mock.calls).toEqual(refusal ? [] : [[state, bytes(cards)[0]]]);
});

test("a tribute lies on the table until cards are exchanged, and the one that comes back flies in", () => {
  const { seat } = sitDown("KS 9C 4S");
  seat.readyJingong(20, EGameState.eTribute);
  seat.onTributeResult(EGameState.eTribute, bytes("KS")[0]!);
  expect([written(seat.cardSpriteArray), onTable(seat)]).toEqual(["9C 4S", 1]);
  // The 5D takes its sorted place between 9C and 4S at once, and the tribute is cleared from the
  // table.
  seat.onTributecCompleted(bytes("5D")[0]!, 102);
  expect([written(seat.cardSpriteArray), onTable(seat)]).toEqual(["9C 5D 4S", 0]);
  const shown = () => written(seat.shown.node.inChildren(CardSprite));
  // Leaves out the cards in state eCardArriving: they have their place in the hand already but are
  // still on show.
  const inHand = () =>
    written(seat.cardSpriteArray.filter(({ cardState }) => cardState !== ECardState.eCardArriving));
  expect([shown(), inHand()]).toEqual(["5D", "9C 4S"]);
  clock.advance(2.5);
  expect([shown(), inHand()]).toEqual(["", "9C 5D 4S"]);
});

test("a card that is selected before it comes to the hand stays selected", () => {
  const { seat } = sitDown("9C 4S");
  seat.onTributecCompleted(bytes("5D")[0]!, 102);
  // Index 1 is the 5D, still arriving. Selecting it changes its state, and whenGone resets just
  // those slots that are still eCardArriving, so the selection outlasts the flight.
  seat.selectCard([seat.cardSpriteArray[1]!]);
  clock.advance(2.5);
  expect(written(seat.getSelectedCardNodes())).toBe("5D");
});

test("who leads at once is hinted at the card that he has just got, and no card slips from under his finger", () => {
  const { seat } = sitDown("9C 5S 4S");
  seat.onTributecCompleted(bytes("7D")[0]!, 102);
  seat.readyPlayCard(15);
  const places = () => seat.cardSpriteArray.map(({ node }) => node.x);
  // Half a second lets the hand settle around the new card. From then until the card has landed no
  // place may shift, or a tap would hit a neighbour.
  clock.advance(0.5);
  const before = places();
  clock.advance(2);
  expect(places()).toEqual(before);
  // Each press moves on from the cards that are selected, from the lowest upwards, and the new 7D
  // has its turn like the others.
  const hints = [1, 2, 3, 4].map(() => {
    press(seat.at("opts/playCardBtnNode/btn_tip_card"));
    return written(seat.getSelectedCardNodes());
  });
  expect(hints).toEqual(["4S", "5S", "7D", "9C"]);
});

test("a selected card that has gone while the player was away can't be arranged any more", () => {
  const { seat, start } = sitDown("KS 9C 4S");
  const canArrange = () => seat.bottom.part("nd_btns/btn_sortCard", Button).interactable;
  select(seat, 0);
  expect(canArrange()).toBe(true);
  start.myUserData.card = Uint8Array.from(bytes("9C 4S"));
  // The new hand lacks the selected KS. With it the selection goes, and the button must notice
  // this without another tap.
  seat.initWithCards(start.myUserData);
  expect(canArrange()).toBe(false);
});

test("doubling takes twice the zone's least gold, and not to answer is to decline", () => {
  // Doubling here takes 12000, twice 6000, which this player doesn't have; declining stays open to
  // him.
  const { seat, sent } = sitDown("", { gameZoneInfo: { fortuneMin: 6000 } });
  seat.readyDouble(5);
  const isOffered = (name: string) => seat.part(`opts/doubleBtnNode/${name}`, Button).interactable;
  expect([isOffered("btn_double"), isOffered("btn_nodouble")]).toEqual([false, true]);
  clock.advance(5.1);
  expect(sent.guandanNoticeReq.mock.calls).toEqual([[4]]);
});

test("friends may have agreed to wait for each other", () => {
  const { seat, sent } = sitDown("3D", { roomId: 5 });
  // With this room rule the clock may run out, here after 5 of 6 seconds, and the client still
  // doesn't play for him.
  kl.DATACENTER.GAME_DATA.buddyRoomInfo = create(RspGDBuddyRoomInfoSchema, { roomRule: { mandateFlag: 0 } });
  seat.readyPlayCard(5);
  clock.advance(6);
  expect(sent.playCardReq).not.toHaveBeenCalled();
});

test("the clock takes the buttons along when it is pushed, and both come back", () => {
  const { seat } = sitDown("KS 9C 4S");
  seat.readyPlayCard(15);
  // Places are compared in world coordinates because the play button moves with its parent opts,
  // while its own position stays the same.
  const places = () =>
    [seat.clock.node, seat.findBtnPlayCardNode()].map((node) => node.toWorld({ x: 0, y: 0 }).y);
  const [clockY, buttonY] = places() as [number, number];
  const { x, y } = seat.clock.node.toWorld({ x: 0, y: 0 });
  touch.down(x, y);
  touch.move(x, y + 90);
  expect(places()).toEqual([clockY + 90, buttonY + 90]);
  // Letting go moves opts back by its own offset and the clock by the same amount, so both land
  // where they started.
  touch.up();
  expect(places()).toEqual([clockY, buttonY]);
});

test("fire burns around a bomb that is selected twice before it has come", async () => {
  provideScreens();
  const { seat } = sitDown("3D 3C 3H 3S 5D 6D 7D 8D 9D");
  // Keeps errors off the console but records them, so that a failure while the effect loads can't
  // go unnoticed.
  const complaints = vi.spyOn(console, "error").mockReturnValue();
  const bomb = seat.cardSpriteArray.filter(({ cardNum }) => cardNum === 3);
  // Both selections happen before the effect's dynamic import has settled, so two requests for the
  // same fire overlap.
  for (let taps = 0; taps < 2; taps++) seat.selectCard(bomb);
  await vi.dynamicImportSettled();
  expect(seat.handCardNode.child("ani_fire")).toBeDefined();
  expect(complaints.mock.calls).toEqual([]);
});

test("fire stays around a selected bomb when another card comes into the hand", async () => {
  provideScreens();
  const { seat } = sitDown("3D 3C 3H 3S 5D 6D");
  const bomb = seat.cardSpriteArray.filter(({ cardNum }) => cardNum === 3);
  seat.selectCard(bomb);
  await vi.dynamicImportSettled();
  // KS sorts before the threes and shifts their column; the fire has to move along with it.
  seat.onTributecCompleted(bytes("KS")[0]!, 102);
  await vi.dynamicImportSettled();
  clock.advance(0.2);
  expect(seat.handCardNode.child("ani_fire")!.x).toBeCloseTo(bomb[0]!.node.x);
});

test("the frame around consecutive bombs holds the cards of all of its columns", async () => {
  provideScreens();
  const bombs = "6S 6D 6C 6H 6D 6C 5S 5D 5C 5H";
  const { seat } = sitDown(`${bombs} KD`, { gameZoneInfo: { playType: EGuandanPlayType.eBombSeq } });
  // No screen lies over it.
  kl.POPLAYER_MGR = undefined;
  await vi.dynamicImportSettled();
  // The frame's far edge must reach at least as far as that of the furthest five, so the column of
  // fives may not stick out.
  const expectRoom = () => {
    const { y, height } = seat.handCardNode.child("ani_seqbomb_tip")!.worldBox;
    const fives = seat.cardSpriteArray
      .filter(({ cardNum }) => cardNum === 5)
      .map(({ node }) => node.worldBox);
    expect(y + height).toBeGreaterThanOrEqual(Math.max(...fives.map((five) => five.y + five.height)));
  };
  expectRoom();
  // Big cards have another vertical spacing, so a frame measured for the small ones would no
  // longer fit.
  onChangeCardSize(seat, BIG_CARDS);
  await vi.dynamicImportSettled();
  clock.advance(0.2);
  expectRoom();
  // Who leads reads it, too.
  seat.readyPlayCard(15);
  expect(seat.handCardNode.child("ani_seqbomb_tip")).toBeDefined();
  // The start of a turn leaves the frame standing; the first selection removes it.
  seat.selectCard(seat.cardSpriteArray.slice(0, 1));
  expect(seat.handCardNode.child("ani_seqbomb_tip")).toBeUndefined();
});
