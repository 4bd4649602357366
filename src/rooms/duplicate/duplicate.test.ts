/*
 * Tests the screens of a duplicate room on a pop layer without a server. `inRoom` puts a room with
 * two players into the data centre and replaces the network proxy with a stub, so a test opens a
 * screen, presses nodes or emits events, and then reads the stub's calls or the labels. `scores`
 * makes up the standings that a server would send. Time passes only as the tests advance `clock`,
 * which has to happen before some nodes can be pressed or read.
 */
import { create, type MessageInitShape } from "@bufbuild/protobuf";
import { expect, test, vi } from "vitest";
import { newPopLayer } from "../../../test/unit/popLayer";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { PrefabConf } from "../../core/PrefabConf";
import { Toast } from "../../core/popups/Toast";
import { clock, Label, type Node, press, ScrollView } from "../../engine";
import { overlap } from "../../engine/space";
import { fitStage } from "../../engine/stage";
import {
  type GDBuddyPlayResultSchema,
  type GDBuddyRoomPlayerSchema,
  RspGDBuddyRoomInfoSchema,
  RspGDBuddyRoomStandingStaticsSchema,
  RspGDBuddyRoomStandingsSchema,
} from "../../wire/messages";
import { LONGEST_TEAM_NAME, ROBOT, EInviteRoomAction as Wants } from "../../wire/rooms";

const { Guandan } = PrefabConf;
const OWN = 101;

type Player = MessageInitShape<typeof GDBuddyRoomPlayerSchema>;

/** The own player at the first seat, and another one at the sixth. */
async function inRoom(other: Player = {}, masterId = OWN) {
  // Whatever a test adds to the session has to come after this, since the room and the own user id
  // are written into the session's data.
  const session = await newPopLayer();
  const roomActionReq = vi.fn();
  Object.assign(kl.NET, { GUANDAN_INVITE_PROXY: { roomActionReq } });
  session.USER_DATA.userID = OWN;
  const room = create(RspGDBuddyRoomInfoSchema, {
    roomNo: 5,
    masterId,
    mySeatNo: 1,
    roomRule: { mulTables: 2, playNum: 2, doubleDownLevel: 3, allowAI: true },
    roomPlayers: [
      { userId: OWN, seatNo: 1, nickname: "我", onlineStatus: 1 },
      { userId: 106, seatNo: 6, nickname: "阿杰", onlineStatus: 1, ...other },
    ],
  });
  // Both keys hold the same object, so a test that changes `room` changes it for whoever reads
  // either of them.
  Object.assign(session.GAME_DATA, { buddyRoomInfo: room, buddyRoomInfoDuplicate: room });
  // Toasts are swallowed here and only counted. A test that wants to see a real one has to restore
  // the method first.
  const toast = vi.spyOn(session.layer, "showToast").mockResolvedValue();
  return { ...session, room, roomActionReq, toast };
}

const textAt = (node: Node, path: string) => node.find(path)!.get(Label)!.text;

// Each row gives the seat, what differs in the player at seat 6, the seat number that is to be
// asked for, and the words of the toast. Undefined means that there must be no request, or no
// toast.
test.each<[string, seatNo: number, Player, asked: string | undefined, toast: RegExp | undefined]>([
  ["an empty seat is taken", 2, {}, "2", undefined],
  ["the own one is not", 1, {}, undefined, undefined],
  ["who sits there is asked", 6, {}, "6", undefined],
  ["a robot as well", 6, { userType: ROBOT }, "6", undefined],
  ["nobody changes who has played", 6, { playNum: 1, playStatus: 1 }, undefined, /打过至少一局/],
  ["nor who plays", 6, { playStatus: 1 }, undefined, /已在游戏中/],
])("a tap on a seat: %s", async (_, seatNo, other, asked, words) => {
  const { layer, roomActionReq, toast } = await inRoom(other);
  const screen = (await layer.open(Guandan.invite_duplicate_ui, { from: 1 }))!;
  clock.advance(0.1);
  const seat = screen.find(`body/table${seatNo > 4 ? 2 : 1}/player_info_${seatNo}`)!;
  // A free seat is pressed on its button. Where somebody sits that button is inactive, and the
  // head takes the press.
  const target = seat.find(seat.find("btn_sit")!.active ? "btn_sit" : "head")!;
  press(target);
  clock.advance(0.8);
  // The second press, 0.8 later, must bring neither another request nor another toast: both
  // expectations below allow for exactly one.
  press(target);
  expect(roomActionReq.mock.calls).toEqual(asked ? [[Wants.eChangeSeatId, 5, asked]] : []);
  if (words) expect(toast).toHaveBeenCalledExactlyOnceWith(expect.stringMatching(words));
  else expect(toast).not.toHaveBeenCalled();
});

test("who waits for his first deal hears when one is over at the other table", async () => {
  const { layer, roomActionReq } = await inRoom();
  await layer.open(Guandan.invite_duplicate_ui, { from: 1 });
  // No deal at the own table and one at the other. The screen answers by asking for the room anew,
  // with its number 5.
  EventMgr.emit(EventDefs.Invite.game_over_room_standingstatics, scores(0, 1));
  expect(roomActionReq.mock.calls).toEqual([[Wants.eReqMyRoomInfo, 5]]);
});

test("what is said in the waiting room isn't said on the table below", async () => {
  const { layer, toast } = await inRoom();
  toast.mockRestore();
  layer.sayInScene = vi.fn();
  await layer.open(Guandan.invite_duplicate_ui, { from: 1 });
  await layer.showToast("对方已不想换座");
  expect(layer.sayInScene).not.toHaveBeenCalled();
  expect(layer.node.inChildren(Toast)[0]?.text).toBe("对方已不想换座");
});

test("on a tablet what is said of the menu covers neither the room's number nor a team's name", async () => {
  // The stage has to have its size before the screen is opened, as the screen places its parts
  // while it loads.
  fitStage({ width: 1000, height: 750 });
  const { layer } = await inRoom();
  const screen = (await layer.open(Guandan.invite_duplicate_ui, { from: 1 }))!;
  const tip = screen.find("top/topMenu/txt_tip_zhiyin")!.worldBox;
  const covered = ["top/plaque", "body/teams/blue/btn_edit"].filter((path) => {
    const { width, height } = overlap(screen.find(path)!.worldBox, tip);
    // Boxes that merely touch share no area and don't count as covered.
    return width * height > 0;
  });
  expect(covered).toEqual([]);
});

test("only the master sees whom he can throw out, and where he can seat robots", async () => {
  // The same room is drawn twice, mastered by the own player and then by the one at seat 6.
  for (const masterId of [OWN, 106]) {
    const { layer } = await inRoom({}, masterId);
    const screen = (await layer.open(Guandan.invite_duplicate_ui, { from: 1 }))!;
    const seats = [1, 2, 3, 4, 5, 6, 7, 8].map(
      (seatNo) => screen.find(`body/table${seatNo > 4 ? 2 : 1}/player_info_${seatNo}`)!,
    );
    const shown = (name: string) => seats.flatMap((seat, i) => (seat.find(name)!.active ? i + 1 : []));
    const isMaster = masterId === OWN;
    // The master can throw out seat 6 but not himself at seat 1, and the six free seats offer a
    // robot. For a guest both lists are empty.
    expect([shown("btn_remove"), shown("btn_ai")]).toEqual(isMaster ? [[6], [2, 3, 4, 5, 7, 8]] : [[], []]);
  }
});

/** So many deals at each table. Seats 1 and 3 have won the first one, 5 and 7 the first at their table. */
const scores = (...deals: readonly number[]) =>
  create(RspGDBuddyRoomStandingStaticsSchema, {
    redScore: 3,
    blueScore: 1,
    tableStandings: deals.map((count, table) => ({
      tableNo: table + 1,
      playResult: Array.from({ length: count }, (_, deal) => ({
        playId: 10 * (table + 1) + deal,
        trump: 14,
        resultUser: [0, 1, 2, 3].map((seat) => ({
          seatNo: 4 * table + seat + 1,
          addScore: seat % 2 === deal % 2 ? 3 - table : 0,
        })),
      })),
    })),
  });

test("the scores of both tables stand deal by deal, and the master plays again once all is played", async () => {
  // Each row gives the master, the number of deals at the second table, and the buttons on offer.
  // The room plays two deals, so with one at the second table it isn't over and nobody can play
  // again yet.
  for (const [masterId, second, offered] of [
    [OWN, 1, ["btn_review", "btn_roomdetail"]],
    [OWN, 2, ["btn_review", "btn_again"]],
    [106, 2, ["btn_review"]],
  ] as const) {
    const { layer } = await inRoom({}, masterId);
    const screen = (await layer.open(Guandan.buddyroom_standing_duplicate, scores(2, second)))!;
    const rows = screen.find("deals/rows/view/content")!.children;
    const cells = ["play_num", "score_13", "score_24", "score_57", "score_68"];
    // In `scores` the first deal goes to the odd seats and the second to the even ones, with 3 - 0
    // = 3 points at table 1 and 3 - 1 = 2 at table 2. A deal that the second table still lacks
    // fills both its cells with "正在打".
    expect(rows.map((row) => cells.map((name) => textAt(row, name)))).toEqual([
      ["一/A", "+3分", "", "+2分", ""],
      ["二/A", "", "+3分", ...(second === 2 ? ["", "+2分"] : ["正在打", "正在打"])],
    ]);
    const buttons = screen.find("buttons")!.children.filter(({ active }) => active);
    expect(buttons.map(({ name }) => name)).toEqual(offered);
  }
});

test("above the scores a team's longest name stays in one line", async () => {
  const { layer, room } = await inRoom();
  room.redTeamName = "队".repeat(LONGEST_TEAM_NAME);
  const screen = (await layer.open(Guandan.buddyroom_standing_duplicate, scores(1, 1)))!;
  const { box, fontSize } = screen.find("teams/red/name")!.get(Label)!.letters;
  // Two lines would be at least about twice as high as the letters.
  expect(box.height).toBeLessThan(2 * fontSize);
});

test("of more deals than fit the last ones are in sight", async () => {
  const { layer } = await inRoom();
  const standings = (await layer.open(Guandan.buddyroom_standing_duplicate, scores(13, 13)))!;
  // Opened without scores, the board gets them from the event below, while the other screen has
  // them from the start. Both ways have to end at the last deal.
  const board = (await layer.open(Guandan.buddyroom_review_duplicate))!;
  clock.advance(0.1);
  EventMgr.emit(EventDefs.Invite.game_over_room_standingstatics, scores(13, 13));
  clock.advance(0.1);
  for (const list of [standings.find("deals/rows")!, board.find("body/deals/rows")!]) {
    const { offset, range } = list.get(ScrollView)!;
    // Without this the next check would also hold for a list that fits and can't scroll, where
    // both numbers are 0.
    expect(range.y).toBeGreaterThan(0);
    expect(offset.y).toBeCloseTo(range.y);
  }
});

test("who gets the room from its master gets his buttons too", async () => {
  const { layer, room } = await inRoom({}, 106);
  const screen = (await layer.open(Guandan.buddyroom_standing_duplicate, scores(2, 2)))!;
  const mayPlayAgain = () => screen.find("buttons/btn_again")!.active;
  expect(mayPlayAgain()).toBe(false);
  // The room is changed in place and then announced. The button has to follow the event, with the
  // scores left as they were.
  room.masterId = OWN;
  EventMgr.emit(EventDefs.Invite.room_info, room);
  expect(mayPlayAgain()).toBe(true);
});

test("the board shows either table, and leads from a deal to the same one at the other", async () => {
  const { layer, COMMON_DATA } = await inRoom();
  const replayReq = vi.fn();
  Object.assign(kl.NET, { GOODPLAY_PROXY: { replayReq } });
  const screen = (await layer.open(Guandan.buddyroom_review_duplicate, scores(2, 1)))!;
  clock.advance(0.1);
  const deals = () =>
    screen
      .find("body/deals/rows/view/content")!
      .children.filter(({ active }) => active)
      .map((row) => ["score_red", "score_blue"].map((name) => textAt(row, name)));
  expect(deals()).toEqual([
    ["+3 分", "0 分"],
    ["0 分", "+3 分"],
  ]);
  press(screen.find("body/deals/rows/view/content")!.children[0]!.find("btn_replay")!);
  // `scores` numbers its deals by table: 10 and 11 at the first, 20 at the second. The first deal
  // is asked for as 10, and the pair 10 and 20 is remembered, so a change of desk from 10 leads to
  // 20.
  expect([replayReq.mock.calls, COMMON_DATA.getReplayId()]).toEqual([[[5, 10]], [10, 20]]);
  EventMgr.emit(EventDefs.RePlay.change_desk_play, { playId: 10, fromWay: 5 });
  expect(replayReq).toHaveBeenLastCalledWith(5, 20);

  press(screen.find("body/tables")!.children[1]!);
  clock.advance(0.1);
  // The odd seats win the first deal at both tables, but seats 5 and 7 are blue while 1 and 3 are
  // red, so here the points stand on the blue side.
  expect(deals()).toEqual([["0 分", "+2 分"]]);
});

test("while a deal is looked at, the other table plays it, and can be turned to", async () => {
  const { layer } = await inRoom();
  const replayReq = vi.fn();
  Object.assign(kl.NET, { GOODPLAY_PROXY: { replayReq } });
  const screen = (await layer.open(Guandan.buddyroom_review_duplicate, scores(2, 1)))!;
  clock.advance(0.1);
  press(screen.find("body/deals/rows/view/content")!.children[1]!.find("btn_replay")!);
  // When deal 11 was opened the second table had only deal 20. Its counterpart 21 arrives with
  // this event, and the change of desk has to find it, and then the way back to 11.
  EventMgr.emit(EventDefs.Invite.game_over_room_standingstatics, scores(2, 2));
  for (const playId of [11, 21]) EventMgr.emit(EventDefs.RePlay.change_desk_play, { playId, fromWay: 5 });
  expect(replayReq.mock.calls).toEqual([11, 21, 11].map((playId) => [5, playId]));
});

test("the deals of each table can be looked up, and before the first one who sits there", async () => {
  const { layer, roomActionReq } = await inRoom();
  roomActionReq.mockReturnValue("ReqGDBuddyRoomAction");
  const entry = Guandan.invite_standings_duplicate;
  const dialog = (await layer.open(entry, { roomNo: 5, tableNo: 2 }))!;
  clock.advance(0.5);
  const answer = async (...playResult: MessageInitShape<typeof GDBuddyPlayResultSchema>[]) => {
    EventMgr.emit(EventDefs.Invite.room_standings, create(RspGDBuddyRoomStandingsSchema, { playResult }));
    // `choose` goes on only after its awaited answer, so pending promises get their turn before
    // the clock moves and the players are read.
    await new Promise(setImmediate);
    clock.advance(0.5);
    return [0, 1, 2, 3].map((index) => dialog.find(`body/player${index}`)!.active);
  };
  // Nothing is played yet, so table 2 shows the one who sits there, the player of seat 6, in the
  // first place.
  expect(await answer()).toEqual([true, false, false, false]);
  press(dialog.find("body/tables")!.children[0]!);
  const resultUser = [1, 2, 3, 4].map((seatNo) => ({ seatNo, userId: 100 + seatNo, totalScore: 3 }));
  // With a deal played, its four players are shown, though only one of them sits in the room.
  expect(await answer({ resultUser })).toEqual([true, true, true, true]);
  // Opening the dialog asks for table 2, and the tab asks anew for table 1.
  expect(roomActionReq.mock.calls).toEqual(["2", "1"].map((tableNo) => [Wants.eRoomStandings, 5, tableNo]));
});
