/*
 * Opens the real dialog on a fresh pop layer and presses the buttons in its rows, with the network
 * replaced by functions that answer through EventMgr. The tests share the screen, the count of
 * games played and the replay mock. That count must be set before a casual list opens, because the
 * first page is made from it.
 */
import { create, type MessageInitShape } from "@bufbuild/protobuf";
import { describe, expect, test, vi } from "vitest";
import { newPopLayer } from "../../test/unit/popLayer";
import { answered } from "../../test/unit/receive";
import { EReplayFromWay } from "../cards/GameEnums";
import { PagedList } from "../common/lists/PagedList";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { PrefabConf } from "../core/PrefabConf";
import { EPlayLog, ERoomType } from "../core/TypeDefs";
import { clock, Label, type Node, press } from "../engine";
import { headOf } from "../wire/envelope";
import {
  type GdBuddyRoomPlayLogSchema,
  GeneralMsgSchema,
  ReqGoodPlayMsgSchema,
  RspCasualPlayLogMsgSchema,
  RspGdBuddyRoomPlayLogsSchema,
  UserPrivilegeCardsSchema,
} from "../wire/messages";
import { DUPLICATE_ROOM } from "../wire/rooms";
import { EGoodPlayReqType } from "../wire/table";

const { Global, GoodPlay, Invite, RePlay } = EventDefs;
const PAGE = 10;

/** How many games the player has played, the newest with the highest number. */
let played: number;
/** The server keeps none of them. */
const refusal = create(GeneralMsgSchema, {
  requestMsgType: headOf(ReqGoodPlayMsgSchema),
  reasonType: EGoodPlayReqType.eSpecificPlayBack,
  result: 1,
});
/**
 * Each replay request gets the refusal as its answer, so the tests look only at what was asked
 * for.
 */
const replayReq = vi.fn(answered(() => EventMgr.emit(Global.general_msg, refusal), refusal));
let screen: Node;

/**
 * Only the play's ID and the seat numbers matter to these tests.
 */
const deal = (playId: number) => ({ playId, tablePlayers: [1, 2, 3, 4].map((seatNo) => ({ seatNo })) });
/**
 * In the duplicate room, 11 and 12 are the same deal at two tables, while 22 is a second deal that
 * only the second table has played.
 */
const roomLogs = [
  { playType: 1, tableLogs: [{ tablePlayLogs: [deal(1), deal(2)] }] },
  {
    playType: DUPLICATE_ROOM,
    tableLogs: [{ tablePlayLogs: [deal(11)] }, { tablePlayLogs: [deal(12), deal(22)] }],
  },
];

async function open(
  from: EPlayLog,
  hasCard = false,
  logs: MessageInitShape<typeof GdBuddyRoomPlayLogSchema>[] = roomLogs,
) {
  // The new layer comes first, since its USER_DATA takes the card and the dialog reads the card to
  // limit the list.
  const { layer, USER_DATA } = await newPopLayer();
  const monthCard = { hasCard, expTime: Date.now() + 1e6 };
  USER_DATA.setUserPrivilegeCards(create(UserPrivilegeCardsSchema, { monthCard }));
  // Pages run backwards from the last ID that the list has, and 0 asks for the newest. With 25
  // played the pages are 25 to 16, 15 to 6 and 5 to 1; the short third one ends the list.
  const gameZonePlayLogsReq = answered((last: number) => {
    const newest = last ? last - 1 : played;
    const playLogs = Array.from({ length: Math.min(PAGE, newest) }, (_, i) => ({ playId: newest - i }));
    EventMgr.emit(GoodPlay.gamezone_play_logs, create(RspCasualPlayLogMsgSchema, { playLogs }));
  });
  const roomActionReq = answered(() =>
    EventMgr.emit(Invite.room_play_logs, create(RspGdBuddyRoomPlayLogsSchema, { roomLogs: logs })),
  );
  // This replaces the whole of NET, so a request other than these three would fail here.
  Object.assign(kl, {
    NET: { GOODPLAY_PROXY: { gameZonePlayLogsReq, replayReq }, GUANDAN_INVITE_PROXY: { roomActionReq } },
  });
  screen = (await layer.open(PrefabConf.Hall.play_logs, { from }))!;
  await pass();
}

/**
 * Loading a page takes several promises in a row, and the rows need the engine's clock. Five
 * rounds of both let an answer arrive and be laid out.
 */
async function pass() {
  for (let i = 0; i < 5; i++) {
    clock.advance(0.1, 0.1);
    await new Promise((done) => setImmediate(done));
  }
}

const list = () => screen.find("body/list")!.get(PagedList)!.rows;
/**
 * A row's node bears the name of its entry's kind. Inactive children are left out, as they show no
 * entry.
 */
const rows = (name: string) =>
  list().scroll.content.children.filter((row) => row.active && row.name === name);

describe("the play logs", () => {
  // Nine games end with a short page. Without a card the list stops at 10 though 25 were played;
  // with one it takes all 25, but stops at 300 of 320.
  test.for([
    [9, false, 9],
    [25, false, 10],
    [25, true, 25],
    [320, true, 300],
  ] as const)("of %i games, with a card: %s, list %i", async ([count, hasCard, listed]) => {
    played = count;
    await open(EPlayLog.eCasual, hasCard);
    // Thirty pages of ten make 300, so the further rounds would show a list that goes on past its
    // limit.
    for (let page = 0; page < 35; page++) {
      list().scroll.scrollToBottom();
      await pass();
    }
    expect(list().items).toHaveLength(listed);
    // Even 300 entries get fewer than ten active rows, since only those near the view have one.
    expect(rows("game").length).toBeLessThan(10);
    list().scroll.scrollToTop();
    await pass();
    press(
      list()
        .scroll.content.children.find(({ active }) => active)!
        .find("btn_replay")!,
    );
    expect(replayReq).toHaveBeenCalledWith(EReplayFromWay.eNormal, expect.any(Number));
  });

  test("of rooms open into deals, each to be seen again, also at the other table", async () => {
    await open(EPlayLog.eRoom);
    expect(list().items).toHaveLength(2);
    press(rows("room")[0]!.find("btn_check")!);
    await pass();
    // The second deal of the first room, whose play has the ID 2.
    press(rows("deal")[1]!.find("row/btn_replay")!);
    expect(replayReq).toHaveBeenLastCalledWith(EReplayFromWay.eRoomLogReplay, 2);

    // The first press closes the room that was open, the second opens the duplicate one. Its
    // tables have played one and two deals, so it shows the longer count, two.
    press(rows("room")[0]!.find("btn_check")!);
    press(rows("duplicate")[0]!.find("btn_check")!);
    await pass();
    expect([rows("deal").length, rows("duplicateDeal").length]).toEqual([0, 2]);
    const way = EReplayFromWay.eDuplicateRoomLogReview;
    press(rows("duplicateDeal")[0]!.find("row/btn_review")!);
    expect(replayReq).toHaveBeenLastCalledWith(way, 11);
    // Deal 11 was played as 12 at the other table, so 12 is asked for in the same way.
    EventMgr.emit(RePlay.change_desk_play, { playId: 11, fromWay: way });
    expect(replayReq).toHaveBeenLastCalledWith(way, 12);
    // Neither event may send a request: 22 has no play at another table, and the last one's way
    // isn't among those that this dialog answers. The three calls are for 2, 11 and 12.
    EventMgr.emit(RePlay.change_desk_play, { playId: 22, fromWay: way });
    EventMgr.emit(RePlay.change_desk_play, { playId: 11, fromWay: EReplayFromWay.eDuplicateRoomOverReview });
    expect(replayReq).toHaveBeenCalledTimes(3);
  });

  test("of a room in which partners change give each player his own total", async () => {
    // The first and third of the IDs win the amount, the second and fourth lose it.
    const deal = (ids: number[], won: number) => ({
      tablePlayers: ids.map((userId, at) => ({ userId, seatNo: at + 1, userScore: at % 2 ? -won : won })),
    });
    // Player 1 wins 3 + 2 = 5, player 2 has -3 + 2 = -1, player 3 has 3 - 2 = 1 and player 4 loses
    // 5. The seats are those of the second deal, where 3 sits before 2, hence the order +5, +1,
    // -1, -5. The pair scores would give +5, -5, +5, -5 instead.
    const tablePlayLogs = [deal([1, 2, 3, 4], 3), deal([1, 3, 2, 4], 2)];
    const table = { tablePlayLogs, tablePlayers: tablePlayLogs[1]!.tablePlayers, score13: 5, score24: -5 };
    await open(EPlayLog.eRoom, false, [{ playType: ERoomType.eTuanTuan, tableLogs: [table] }]);
    const [room] = rows("room");
    const scores = [1, 2, 3, 4].map((seat) => room!.find(`user${seat}/lb_score`)!.get(Label)!.text);
    expect(scores).toEqual(["+5", "+1", "-1", "-5"]);
  });
});
