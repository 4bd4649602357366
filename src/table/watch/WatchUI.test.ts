/*
 * Tests the watch screen from outside: events go through EventMgr as the server's news would, and
 * the tests read nodes, labels and the requests sent. watch opens a table with a deal, enterRoom
 * one with a friends' room, and a test that needs both enters the room first. play and endDeal
 * then carry the deal on. The engine's clock moves only as far as a test advances it, while
 * vi.waitFor bridges what opens asynchronously.
 */
import { create, type MessageInitShape } from "@bufbuild/protobuf";
import { beforeEach, describe, expect, test, vi } from "vitest";
import { PLAYERS, startMessage } from "../../../test/unit/deal";
import { dialog } from "../../../test/unit/dialog";
import { newPopLayer } from "../../../test/unit/popLayer";
import { EReplayFromWay } from "../../cards/GameEnums";
import { GameOverData } from "../../cards/GameOverData";
import { GameStartData } from "../../cards/GameStartData";
import { ReplayData } from "../../cards/ReplayData";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { MultiCategoryResourceManager } from "../../core/MultiCategoryResourceManager";
import { clock, Label, press } from "../../engine";
import { middle } from "../../engine/hit";
import { cards } from "../../rules/cards.fixture";
import { EMatchNoticeType } from "../../wire/matches";
import {
  GamePlayDataMsgSchema,
  GuandanGameOverMsgSchema,
  GuandanPlayCardSchema,
  MatchPlayInfoSchema,
  RspGDBuddyRoomDismissInfoSchema,
  RspGDBuddyRoomInfoSchema,
  RspGDBuddyRoomPlayerSchema,
  RspGDMatchNoticeSchema,
} from "../../wire/messages";
import { EDismissType, EInviteRoomAction, EPlayStatus, ERoomPlayerActionType } from "../../wire/rooms";
import { written } from "../hand/ownSeat.fixture";
import { WatchUI } from "./WatchUI";

const { Guandan, Invite, Match, RePlay } = EventDefs;
const [east, north, west, south] = PLAYERS;
/**
 * One hand for each of PLAYERS, in the same order, which is also that of seats 1 to 4. The three
 * cards are few enough to write out what is left.
 */
const HANDS = ["3S 3H 4D", "5S 5H 6C", "7S 7H 8C", "9S 9H TC"];
const ROOM = 123456;

const roomActionReq = vi.fn();
const leavesMatch = vi.fn();
beforeEach(async () => {
  const { USER_DATA } = await newPopLayer();
  USER_DATA.userID = 7;
  EventMgr.on(Match.click_leave_watch, leavesMatch, leavesMatch);
  // Requests to the room end in this mock, so its calls tell what the server would have heard.
  Object.assign(kl.NET, { GUANDAN_INVITE_PROXY: { roomActionReq } });
});

const findTable = () => kl.POPLAYER_MGR?.node.inChildren(WatchUI)[0];
/**
 * The rejection makes vi.waitFor try again until the screen is in the pop layer.
 */
const table = () => vi.waitFor(() => findTable() ?? Promise.reject());

/** A deal of others, where the player in the east is to lead. */
async function watch(fields: Parameters<typeof startMessage>[0] = {}) {
  const players = PLAYERS.map((userId, i) => ({
    userId,
    seatId: i + 1,
    cards: Uint8Array.from(cards(HANDS[i]!)),
  }));
  // The fields come last, so a test can replace the players as well.
  const start = new GameStartData(startMessage({ players, ...(fields as object) }));
  kl.DATACENTER.GAME_DATA.startData = start;
  // No test builds the screen itself; this event has to bring it up, or bring the new deal to the
  // one already open.
  EventMgr.emit(Guandan.watch_game_start, start);
  return table();
}

/** Played cards, or a pass. */
function play(playUserId: number, nextPlayUseId: number, text = "", more = {}) {
  const playCard = Uint8Array.from(cards(text));
  // The 15 seconds are the clock of the next player; a later test subtracts from them.
  const played = { playUserId, nextPlayUseId, playCard, playSrcCard: playCard, nextTimeout: 15 };
  EventMgr.emit(RePlay.play_card, create(GuandanPlayCardSchema, { ...played, ...more }));
}

/**
 * Hands in the order of playerList, which starts with the watched player. Each is written from the
 * highest card down, so 7S 7H 8C reads 8C 7H 7S.
 */
const handsOf = ({ playerList }: WatchUI) =>
  playerList.map(({ cardSpriteArray }) => written(cardSpriteArray));
/**
 * Writes each seat's field as its active marks and the number of cards lying there: "clock 0" is a
 * player whose turn it is, "2" a pair that was played, "0" an empty field.
 */
const fieldsOf = ({ playerList }: WatchUI) =>
  playerList.map((seat) => {
    const marks = seat.at("marks").children.filter(({ active }) => active);
    return [...marks.map(({ name }) => name), seat.played.node.children.length].join(" ");
  });

test("what the players' cards wear is fetched before they play them", async () => {
  // Replaced by a mock, so nothing is loaded and the arguments can be compared.
  const prepare = vi.spyOn(MultiCategoryResourceManager.instance, "prepare").mockResolvedValue();
  await watch({ userInfo: [{ userInfo: { userID: west, cardFrameId: 3001 } }] });
  // Four players sit down, but one wears a frame, so there is one call with that frame alone.
  expect(prepare.mock.calls).toEqual([[3001]]);
});

test("plays leave the hands, and whoever nobody beats leads again", async () => {
  const ui = await watch();
  expect(fieldsOf(ui)).toEqual(["clock 0", "0", "0", "0"]);
  play(east, north, "3S 3H", { playCardType: 2, playCardValue: 3 });
  play(north, west, "5S 5H", { playCardType: 2, playCardValue: 5 });
  play(west, south);
  // East's beaten pair still lies beside north's; fading takes no cards away. West's pass shows as
  // a flag and leaves his hand whole.
  expect(fieldsOf(ui)).toEqual(["2", "2", "flag_pass 0", "clock 0"]);
  expect(handsOf(ui)).toEqual(["4D", "6C", "8C 7H 7S", "TC 9H 9S"]);
  play(south, east);
  // North made the last play, so this pass hands the turn back to the leader, and endRound clears
  // the fields and lastPlayData.
  play(east, north);
  expect([fieldsOf(ui)[1], ui.startData?.lastPlayData]).toEqual(["clock 0", undefined]);
});

test("who was away when others ended their deal sees what they had left", async () => {
  const ui = await watch();
  // Nobody has played in this test, so the seats still hold three cards each. The message has to
  // overrule them: east and west end empty, and north keeps a pair.
  const left = ["", "5S 5H", "", "9S 9H TC"];
  const players = PLAYERS.map((userId, i) => ({ userId, cards: Uint8Array.from(cards(left[i]!)) }));
  EventMgr.emit(RePlay.game_over, new GameOverData(create(GuandanGameOverMsgSchema, { players })));
  expect(handsOf(ui)).toEqual(["", "5H 5S", "", "TC 9H 9S"]);
});

test("from another player's seat the table shows the same deal", async () => {
  const ui = await watch();
  play(east, north, "3S 3H", { playCardType: 2, playCardValue: 3 });
  // Four of the fifteen seconds pass before the seat is changed, so the clock drawn anew has to
  // stand at 11 and not start over.
  kl.DATACENTER.COMMON_DATA.nowTime += 4000;
  clock.advance(0.2);
  // Position 3 is south's. Once the dialog is confirmed he becomes the first in playerList, and
  // the others follow in their old order.
  press(ui.at("body/player_3/name/btn_change_3"));
  (await dialog()).tap("right");
  expect(ui.playerList.map(({ userId }) => userId)).toEqual([south, east, north, west]);
  expect(fieldsOf(ui)).toEqual(["0", "2", "clock 0", "0"]);
  expect(ui.getPlayerByUserId(north)!.clock.secondsLeft).toBe(11);
  // East's hand lacks the pair he has played, so the new view draws the deal as it stands and not
  // as it was dealt.
  expect(handsOf(ui)).toEqual(["TC 9H 9S", "4D", "6C 5H 5S", "8C 7H 7S"]);
});

/**
 * Eight deals by default. A roomRule among the fields replaces this one as a whole.
 */
const room = (fields: MessageInitShape<typeof RspGDBuddyRoomInfoSchema> = {}) =>
  create(RspGDBuddyRoomInfoSchema, { roomNo: ROOM, roomRule: { playNum: 8 }, ...(fields as object) });

/** As the proxy tells it to who has no seat. */
async function enterRoom(fields?: Parameters<typeof room>[0]) {
  const info = room(fields);
  // Stored before the event, because news of guests and the farewell read the room from here. Its
  // mySeatNo stays 0, which marks the user as a spectator.
  kl.DATACENTER.GAME_DATA.buddyRoomInfo = info;
  EventMgr.emit(Invite.watch_room_info, info);
  return table();
}

test("who is ready for the first deal says so beside his own name", async () => {
  const roomPlayers = PLAYERS.map((userId, i) => ({ userId, seatNo: i + 1, readyStatus: 1 }));
  const { playerList } = await enterRoom({ roomPlayers });
  const middles = (path: string) => playerList.map((seat) => middle(seat.at(path)));
  const names = middles("name");
  // For each seat the distances from its marks to all four names are measured. The smallest has to
  // be at the seat's own index, so a mark can't be taken for a neighbour's.
  for (const [i, { x, y }] of middles("marks").entries()) {
    const distances = names.map((name) => Math.hypot(name.x - x, name.y - y));
    expect(distances.indexOf(Math.min(...distances))).toBe(i);
  }
});

test("who leaves says so, also before the first deal of a room, and hears nothing of other matches", async () => {
  // No deal has begun, so there is no startData and the farewell has to go by the room alone.
  (await enterRoom()).onClickBtnBack();
  expect(roomActionReq.mock.calls).toEqual([[EInviteRoomAction.eLeaveRoom, ROOM]]);

  const matchPlayInfo = create(MatchPlayInfoSchema, { allPlayNum: 3 });
  const ui = await watch({ gdMatchId: 5, matchPlayInfo });
  const isOver = (matchId: number) =>
    EventMgr.emit(Match.notice, create(RspGDMatchNoticeSchema, { type: EMatchNoticeType.eIM_Over, matchId }));
  // A notice for match 6 leaves a table of match 5 open and silent. The same notice for match 5
  // destroys it, and that sends the event for leaving once.
  isOver(6);
  expect([ui.isValid, leavesMatch.mock.calls.length]).toEqual([true, 0]);
  isOver(5);
  expect([ui.isValid, leavesMatch.mock.calls.length]).toEqual([false, 1]);
  // Closing the table also has to forget the deal that was stored for it.
  expect(kl.DATACENTER.GAME_DATA.startData).toBeUndefined();
});

test("a replay ends without a word to anybody, and is no end of the player's own deal", async () => {
  const ui = await watch();
  // The match number matters: a farewell for this record would emit the event that leavesMatch
  // counts, so its silence shows that none was said.
  const replay = new GameStartData(startMessage({ gdMatchId: 5 }), true);
  EventMgr.emit(RePlay.game_start, replay);
  EventMgr.emit(RePlay.game_over, new GameOverData(create(GuandanGameOverMsgSchema), true));
  ui.onClickBtnBack();
  expect([roomActionReq.mock.calls, leavesMatch.mock.calls]).toEqual([[], []]);
  // onGameOver stores overData for live deals only.
  expect(kl.DATACENTER.GAME_DATA.overData).toBeUndefined();
});

test("who opens a recorded deal leaves the room that he watches", async () => {
  // The room is entered without a deal, and the replay starts on the same screen, so the request
  // to leave can't come from closing the table.
  (await enterRoom()).initReplay(new ReplayData(EReplayFromWay.eNormal, create(GamePlayDataMsgSchema)));
  expect(roomActionReq.mock.calls).toEqual([[EInviteRoomAction.eLeaveRoom, ROOM]]);
  expect(kl.DATACENTER.GAME_DATA.buddyRoomInfo).toBeUndefined();
});

test("when both tables are done there is none to change to, and the operator may say how it goes on", async () => {
  // Two tables with two deals each. No tableInfos are given, so both count as having played 0, and
  // the other table can be changed to.
  const ui = await enterRoom({ roomRule: { playNum: 2, mulTables: 2 } });
  // Without a deal on the table, onBuddyDismissInfo would hide the button but write no text.
  await watch({ roomId: ROOM });
  expect(ui.at("bars/watch_node/btn_change_desk").active).toBe(true);
  const end = (dismissContent = "") =>
    EventMgr.emit(Invite.room_dismissInfo, create(RspGDBuddyRoomDismissInfoSchema, { dismissContent }));
  // An empty dismissContent falls back to the standard text. A second message with words of its
  // own then replaces it.
  end();
  expect(ui.at("bars/watch_node/btn_change_desk").active).toBe(false);
  expect(ui.part("bars/duplicate_gameover_tip", Label).text).toBe("已打完所有对局");
  end("三分钟后颁奖");
  expect(ui.part("bars/duplicate_gameover_tip", Label).text).toBe("三分钟后颁奖");
});

/**
 * What lies on the pop layer, by name; an empty list means that table, result and dialogs are all
 * gone.
 */
const names = () => kl.POPLAYER_MGR!.node.children.map(({ name }) => name);

/** The deal is over, and its result opens. */
async function endDeal() {
  // Each player's place is his index plus one, so east comes first and south last.
  const players = PLAYERS.map((userId, i) => ({ userId, seatId: i + 1, result: { ranking: i + 1 } }));
  EventMgr.emit(RePlay.game_over, new GameOverData(create(GuandanGameOverMsgSchema, { players })));
  // Just past the two seconds that the last cards stay in view before the result opens.
  clock.advance(2.1);
  return vi.waitFor(() => kl.POPLAYER_MGR!.findPopNodeByName("WatchResult") ?? Promise.reject());
}

test("after the last deal of a match's round nobody is told to wait for another, or kept from his next", async () => {
  // playNum counts the deals before this one. Of two deals, 0 is therefore the first and 1 the
  // last of the round.
  const watchMatch = (playNum: number) =>
    watch({ gdMatchId: 5, matchPlayInfo: create(MatchPlayInfoSchema, { playNum, allPlayNum: 2 }) });
  // Reads two hints together, the one on the table and the one in the result; they have to agree
  // on whether another deal is coming.
  const waits = async (ui: WatchUI) => {
    const result = await endDeal();
    return [ui.at("bars/lb_wait_tips"), result.find("body/tip")!].map(({ active }) => active);
  };
  expect(await waits(await watchMatch(0))).toEqual([true, true]);
  expect(await waits(await watchMatch(1))).toEqual([false, false]);
  // Past the one second after which the table of a finished round closes, so only the result is
  // left on the layer.
  clock.advance(1.1);
  const tellTables = (param2: number) => {
    const type = EMatchNoticeType.eIM_CurrentRank;
    EventMgr.emit(Match.notice, create(RspGDMatchNoticeSchema, { type, matchId: 5, param2 }));
    return names();
  };
  // With one table still open the result stays. With none open the round is over, and the result
  // closes too.
  expect([tellTables(1), tellTables(0)]).toEqual([["WatchResult"], []]);
});

describe("a room that is dismissed takes along", () => {
  const dismiss = () => {
    // Any type but ePlayedOut destroys the table at once instead of announcing the end on it.
    const dismissType = EDismissType.eByMaster;
    EventMgr.emit(Invite.room_dismissInfo, create(RspGDBuddyRoomDismissInfoSchema, { dismissType }));
  };

  test("the result at which its spectators wait", async () => {
    await enterRoom();
    await watch({ roomId: ROOM });
    await endDeal();
    dismiss();
    // Checked without waiting: the result has to go in the same step as the table.
    expect(names()).toEqual([]);
  });

  test("the question whom they want to see", async () => {
    await enterRoom();
    const ui = await watch({ roomId: ROOM });
    press(ui.at("body/player_3/name/btn_change_3"));
    // The dialog has to be open before the room is dismissed, or the test would pass without it.
    await dialog();
    dismiss();
    await vi.waitFor(() => expect(names()).toEqual([]));
  });
});

test("the number is that of the next deal, as long as there is one", async () => {
  const number = async (playNum: number, playStatus: EPlayStatus) => {
    const ui = await enterRoom({ playNum, roomPlayers: [{ userId: east, seatNo: 1, playStatus }] });
    return ui.part("bars/lb_playnum", Label).text;
  };
  // One deal is played and the guest waits, so the second is next. In the other case two are
  // played and he is done, so no third is announced.
  expect(await number(1, EPlayStatus.eWaits)).toBe("第2局");
  expect(await number(2, EPlayStatus.eDone)).toBe("第2局");
});

test("a room's guests and spectators come and go", async () => {
  const guest = (userId: number, seatNo: number, nickname: string) => ({ userId, seatNo, nickname });
  const ui = await enterRoom({ roomPlayers: [guest(east, 1, "江淮小王子")] });
  const names = () => ui.playerList.map(({ nickname }) => nickname);
  const plates = () => ui.playerList.map((seat) => seat.at("name/bg").active);
  const count = () => ui.part("bars/watch_node/lb_watchnum", Label).text;
  // Without a roomPlayer the news is about user 9, who has no seat in this room.
  const tell = (action: number, seatNo: number, roomPlayer?: ReturnType<typeof guest>) =>
    EventMgr.emit(
      Invite.watch_room_player,
      create(RspGDBuddyRoomPlayerSchema, { action, seatNo, userID: roomPlayer?.userId ?? 9, roomPlayer }),
    );
  // The room comes with a count of 0, which is shown as 1.
  expect([names(), count()]).toEqual([["江淮小王子", "", "", ""], "当前观战人数：1人"]);
  tell(ERoomPlayerActionType.eEnterRoom, 2, guest(north, 2, "好运连连"));
  // North sat on seat 2 before; his name has to vanish there and appear at seat 4.
  tell(ERoomPlayerActionType.eChangeSeatId, 4, guest(north, 4, "好运连连"));
  tell(ERoomPlayerActionType.eEnterRoom, 0);
  tell(ERoomPlayerActionType.eEnterRoom, 0);
  // Two spectators raise the stored count from 0 to 2. The two seated guests aren't part of it.
  expect([names(), count()]).toEqual([["江淮小王子", "", "", "好运连连"], "当前观战人数：2人"]);
  // The plate behind a name is shown only where somebody sits.
  expect(plates()).toEqual([true, false, false, true]);
});

test("who leaves after a deal takes his place in it along, and another sits there", async () => {
  const guests = PLAYERS.map((userId, i) => ({ userId, seatNo: i + 1 }));
  await enterRoom({ roomPlayers: guests });
  const ui = await watch({ roomId: ROOM });
  await endDeal();
  // The same seat object is kept throughout, so what is read later shows how it was emptied and
  // filled again.
  const seat = ui.playerList[3]!;
  const others = guests.slice(0, 3);
  await enterRoom({ roomPlayers: others });
  // The finished deal is still on the table with south in it, yet the room decides: without a
  // guest on seat 4 both name and cards go.
  expect([seat.nickname, handsOf(ui)[3]]).toEqual(["", ""]);

  const newcomer = { userId: 9, seatNo: 4, nickname: "好运连连" };
  await enterRoom({ roomPlayers: [...others, newcomer] });
  const action = ERoomPlayerActionType.eReady;
  EventMgr.emit(
    Invite.watch_room_player,
    create(RspGDBuddyRoomPlayerSchema, { action, seatNo: 4, userID: 9, roomPlayer: newcomer }),
  );
  // The newcomer's mark appears at once, with no card left from the player before him.
  expect([seat.nickname, fieldsOf(ui)[3]]).toEqual(["好运连连", "flag_ready 0"]);
});

test("nothing is left of the last round when a room begins anew", async () => {
  await enterRoom({ roomPlayers: PLAYERS.map((userId, i) => ({ userId, seatNo: i + 1, nickname: `${i}` })) });
  const ui = await watch({ roomId: ROOM });
  // The news carries no roomPlayer, so the names can only come back from the guests already
  // stored.
  EventMgr.emit(
    Invite.watch_room_player,
    create(RspGDBuddyRoomPlayerSchema, { action: ERoomPlayerActionType.eContinueGame, seatNo: 1 }),
  );
  expect(handsOf(ui)).toEqual(["", "", "", ""]);
  // The question mark is the text with which the label is built, so the levels are back to their
  // state before any deal.
  expect(ui.part("bars/nd_level13/lb_level", Label).text).toBe("?");
  expect(ui.playerList.map(({ nickname }) => nickname)).toEqual(["0", "1", "2", "3"]);
});
