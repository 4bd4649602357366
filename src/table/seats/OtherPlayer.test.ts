/*
 * These tests seat one opponent or the partner in a fresh deal, send the seat the calls a table
 * would make, and read the resulting nodes. Most go through sitDown, then change the shared deal
 * or room data before telling the seat about it, because the seat reads that data when it is
 * called. Where time matters the simulated clock is advanced. The last tests measure world boxes,
 * so they give the seat its places before the hand is laid open.
 */
import { create } from "@bufbuild/protobuf";
import { expect, test, vi } from "vitest";
import { startDeal } from "../../../test/unit/deal";
import { newSession } from "../../../test/unit/session";
import { CardSprite } from "../../cards/CardSprite";
import type { EPlayerPos } from "../../cards/GameEnums";
import { played, toCards } from "../../cards/hand.fixture";
import { tablePlaces } from "../../common/game/tablePlaces";
import { kl } from "../../core/kl";
import { HorizontalScrollLabel } from "../../core/widgets/HorizontalScrollLabel";
import { clock, Digits, Label, Sprite, scenes } from "../../engine";
import { overlap } from "../../engine/space";
import { ECardType, groupBy } from "../../rules";
import { cards as bytes } from "../../rules/cards.fixture";
import {
  GDBuddyRoomPlayerSchema,
  GuandanOverPlayerSchema,
  RspGDBuddyRoomInfoSchema,
} from "../../wire/messages";
import { EDoubling, EGameState } from "../../wire/table";
import { OtherPlayer } from "./OtherPlayer";
import otherPlayer from "./OtherPlayer.prefab";

/** An opponent or the partner in a deal that has just begun. */
function sitDown(pos: EPlayerPos = 1, fields: Parameters<typeof startDeal>[0] = {}) {
  newSession();
  const playBaodan = vi.fn();
  // The spy has to be in place before the first number of cards is set below.
  Object.assign(kl.AUDIO_MGR, { playBaodan });
  const start = startDeal(fields);
  const node = otherPlayer();
  scenes.show(node);
  const seat = node.get(OtherPlayer)!;
  // The seat keeps this very object, so a test that changes start.userDatas afterwards changes
  // what the seat sees.
  const userData = start.userDatas[pos]!;
  seat.initPlayerPos(pos);
  seat.onGameStart(userData);
  seat.setCardNum(userData.cardsLen);
  return { seat, start, playBaodan };
}

/**
 * Gives false while the count is hidden and its text otherwise, so one comparison checks both.
 */
const count = (seat: OtherPlayer) =>
  seat.at("items/ndCardNum").active && seat.part("items/ndCardNum/lb_num", Label).text;

test("few cards are counted, and said aloud once", () => {
  const { seat, playBaodan } = sitDown();
  seat.setCardNum(11);
  expect(count(seat)).toBe(false);
  // From 11 the hand goes to 9, 8 and 0. Only the 9 is announced; the later plays add no second
  // call.
  for (const cards of ["5D 5C", "4S", "3S 3D 3C 3H 6S 6D 6C 6H"]) seat.removeCard(toCards(cards));
  expect(playBaodan.mock.calls).toEqual([[9, 0]]);
  expect(count(seat)).toBe(false);
});

test("friends who have agreed to count all cards do so as soon as the room is known", () => {
  const { seat } = sitDown(1, { roomId: 9 });
  const guest = create(GDBuddyRoomPlayerSchema, { userId: 102, seatNo: 2 });
  const room = create(RspGDBuddyRoomInfoSchema, { roomRule: { waningCardNum: 1 }, roomPlayers: [guest] });
  Object.assign(kl.NET, { USER_PROXY: { guandanUserInfoReq: vi.fn() } });
  kl.DATACENTER.GAME_DATA.buddyRoomInfo = room;
  // Storing the room changes nothing by itself; the seat looks at the rule when it is told of the
  // room.
  expect(count(seat)).toBe(false);
  seat.onBuddyRoomPlayer(room, 0, guest);
  expect(count(seat)).toBe("27");
  seat.onGameOver(create(GuandanOverPlayerSchema, { result: { ranking: 4 } }));
  // The same room message comes again after the deal, and must not bring the count back.
  seat.onBuddyRoomPlayer(room, 0, guest);
  expect(count(seat)).toBe(false);
});

test("wild cards that lie there show what they stand for as soon as the room is known to want it", () => {
  const { seat } = sitDown(1, { roomId: 9 });
  const ranks = () =>
    seat.played.node.inChildren(CardSprite).map(({ node }) => node.child("num")!.get(Sprite)!.picture);
  seat.showPlayCardResult(played("5D 2H", ECardType.ePAIR, 5));
  const room = create(RspGDBuddyRoomInfoSchema, { roomRule: { playLevelShow: 1 } });
  // The seat passes no room on to the played cards when it tells them of the rule, so the room is
  // stored first.
  kl.DATACENTER.GAME_DATA.buddyRoomInfo = room;
  expect(ranks()).toEqual(["cards/rank-5", "cards/rank-2"]);
  seat.onBuddyRoomPlayer(room);
  // Only the 2H changes its picture, because the play was laid down as a pair of 5.
  expect(ranks()).toEqual(["cards/rank-5", "cards/rank-5"]);
});

test("a place takes that of the number of cards, also of who has some left", () => {
  const { seat } = sitDown();
  seat.setCardNum(3);
  expect(count(seat)).toBe("3");
  seat.onGameOver(create(GuandanOverPlayerSchema, { result: { ranking: 4 } }));
  expect([count(seat), seat.getRankIcon().active]).toEqual([false, true]);
});

test("nobody still doubles or pays tribute in a deal that has ended meanwhile", () => {
  const { seat, start } = sitDown();
  const marks = () => ["flag_double", "flag_jingonging"].map((mark) => seat.at(`items/${mark}`).active);
  // The flag must be set first, since showDoubleFlag picks its picture by it.
  start.userDatas[1]!.doubleFlag = EDoubling.eOpen;
  seat.showDoubleFlag();
  seat.showTributeStatus(EGameState.eTribute);
  expect(marks()).toEqual([true, true]);
  seat.onGameOver(create(GuandanOverPlayerSchema, { result: { ranking: 4 } }));
  expect(marks()).toEqual([false, false]);
});

test("a longer word takes no more room than the one before", () => {
  const { seat, start } = sitDown();
  const places = tablePlaces({ width: 1624, phase: "double" }).seats[1];
  // The place has to be known before a mark is shown: each new picture is fitted into it again,
  // and without a place that step is skipped.
  seat.takePlaces(places, 1);
  for (const doubleFlag of [EDoubling.eOpen, EDoubling.eDeclined]) {
    start.userDatas[1]!.doubleFlag = doubleFlag;
    seat.showDoubleFlag();
    expect(Math.round(seat.at("items/flag_double").worldBox.width)).toBeLessThanOrEqual(places.mark.width);
  }
});

test("the last pass of a round is seen a moment longer, and the next one as long as any", () => {
  const { seat } = sitDown();
  const isSeen = () => seat.at("items/flag_pass").active;
  seat.showPlayCardResult(played(""));
  seat.endRound();
  clock.advance(0.9);
  expect(isSeen()).toBe(true);
  clock.advance(0.2);
  expect(isSeen()).toBe(false);
  // This hides the pass in 1 second. The new pass comes after 0.5 and must cancel that, or it
  // would vanish half a second later.
  seat.endRound();
  clock.advance(0.5);
  seat.showPlayCardResult(played(""));
  clock.advance(1);
  expect(isSeen()).toBe(true);
});

test("the first player is shown before his clock starts, which never starts once he has played", () => {
  const { seat } = sitDown();
  const seen = () => [seat.at("seat/flagFirstPlay").active, seat.at("items/clockNode").active];
  seat.readyPlayCard(15);
  expect(seen()).toEqual([true, false]);
  // The first player's badge takes 3 of the 15 seconds, so the clock appears with 12.
  clock.advance(3.1);
  expect([...seen(), seat.part("items/clockNode/lb_num", Digits).text]).toEqual([false, true, "12"]);

  seat.readyPlayCard(15);
  seat.showPlayCardResult(played("5D", ECardType.eONE, 5));
  // Waits past those 3 seconds, to prove that the play has cancelled the clock's delayed start.
  clock.advance(4);
  expect(seen()).toEqual([false, false]);
  // He has played by now, so the clock starts at once and no badge is shown.
  seat.readyPlayCard(15);
  expect(seen()).toEqual([false, true]);
});

test.each([
  ["gold", {}, "1.01万", "1万"],
  ["the points of a match", { gdMatchId: 9 }, "0", "0"],
  ["the points of a friends' room", { roomId: 9 }, "0", "0"],
])("beside who throws something for gold stands %s, as before", (_, fields, before, after) => {
  const { seat } = sitDown(1, fields);
  const amount = () => seat.part("seat/lb_score", Label).text;
  expect(amount()).toBe(before);
  // 1.01万 is 10100, and 100 less leaves 10000, or 1万. Points are not gold and stay at 0.
  seat.updatePlayerGold(100);
  expect(amount()).toBe(after);
});

test("a match hides its players until it is known to name them", () => {
  const { seat } = sitDown(2, { gdMatchId: 9 });
  const name = () => seat.part("seat/lb_name", HorizontalScrollLabel).getCurrentContent();
  expect(name()).toBe("玩家2");
  seat.onInstMatchDetail({ matchInfo: { matchId: 9, individual: 1 } } as never);
  expect(name()).toBe("player 103");
});

test.each([1, 2, 3] as const)("what is left in the hand of seat %i lies open in its place", (pos) => {
  const { seat, start } = sitDown(pos, { roomId: 9 });
  const places = tablePlaces({ width: 1334, phase: "over", isPartnerOpen: pos === 2 }).seats[pos];
  seat.takePlaces(places, 1);
  // Twenty cards: six ranks of three, and two nines. Split into two rows they make 10 and 10.
  const cards = "3S 3D 3C 4S 4D 4C 5S 5D 5C 6S 6D 6C 7S 7D 7C 8S 8D 8C 9S 9D";
  seat.onGameOver(
    create(GuandanOverPlayerSchema, { cards: Uint8Array.from(bytes(cards)), result: { ranking: 4 } }),
  );
  const boxes = seat.cardSpriteArray.map(({ node }) => node.worldBox);
  const rows = groupBy(boxes, ({ y }) => Math.round(y));
  expect([...rows.values()].map((row) => row.length)).toEqual([10, 10]);
  for (const { x, y, width, height } of boxes) {
    // The part shared with the place for the hand must be as large as the card itself, so no card
    // sticks out.
    const shared = overlap({ x, y, width, height }, places.hand);
    expect([shared.width, shared.height].map(Math.round)).toEqual([width, height].map(Math.round));
  }
  expect(seat.cardSpriteArray.some(({ isEnable }) => isEnable)).toBe(false);
  expect(seat.currRanking).toBe(4);

  // Nor does anything cover it when the player gets ready for the next deal.
  start.status = EGameState.eGameOver;
  Object.assign(kl.NET, { USER_PROXY: { guandanUserInfoReq: vi.fn() } });
  const guest = create(GDBuddyRoomPlayerSchema, { userId: 101 + pos, seatNo: 1 + pos, readyStatus: 1 });
  seat.onBuddyRoomPlayer(create(RspGDBuddyRoomInfoSchema, { roomPlayers: [guest] }), 0, guest);
  const mark = seat.at("items/flag_ready");
  const covered = boxes.filter((box) => overlap(mark.worldBox, box).height > 0);
  // The partner's ready mark stays hidden while his hand lies open. An opponent's may show, but
  // must not touch a card.
  expect(mark.active ? covered : []).toEqual([]);
  // Clearing the seat takes the open hand away, so the mark has its place again at all three
  // positions.
  seat.clear();
  seat.onBuddyRoomPlayer(create(RspGDBuddyRoomInfoSchema, { roomPlayers: [guest] }), 0, guest);
  expect(mark.active).toBe(true);
});

test("the cards of an open hand stand below each other, also in a last row that is shorter", () => {
  const { seat } = sitDown(2, { roomId: 9 });
  seat.takePlaces(tablePlaces({ width: 1000, phase: "over", isPartnerOpen: true }).seats[2], 1);
  // Thirteen cards in three rows are cut at 5, 5 and 3. The last row is given the room of the
  // first, so its cards fall into the first three columns.
  const cards = Uint8Array.from(bytes("KH KC JC 9S 8D 8C 8S 5S 5D 5C 3H 3S 3D"));
  seat.onGameOver(create(GuandanOverPlayerSchema, { cards, result: { ranking: 4 } }));
  const columns = groupBy(seat.cardSpriteArray, ({ node }) => Math.round(node.worldBox.x));
  expect([...columns.values()].map((column) => column.length)).toEqual([3, 3, 3, 2, 2]);
});
