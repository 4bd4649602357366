/*
 * Checks what a player meets when he enters the hall: whether match, link, award or news gets its
 * turn, when the zones open again, and when a friends' room is given up. Stubs and event listeners
 * push a word into came, so an outcome reads as a string like "award", and an empty one means that
 * none of them was reached. beforeEach prepares a first arrival with an unseen award, and arrive
 * adds at most one match before it runs welcome. Because welcome lowers isFirstInHallScene, a test
 * that wants another first arrival must raise it again and empty came.
 */
import { create, type MessageInitShape } from "@bufbuild/protobuf";
import { beforeEach, expect, test, vi } from "vitest";
import { newSession } from "../../test/unit/session";
import { PopUpMgr } from "../common/offers/PopUpMgr";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { LocalStorageMgr } from "../core/storage/LocalStorageMgr";
import { StorageKeys } from "../core/storage/StorageKeys";
import { EHallMiddleIconType } from "../wire/hall";
import { EMatchStatus } from "../wire/matches";
import {
  GamePlayTypeInfoSchema,
  GameZoneInfoSchema,
  GDZVMatchInfoSchema,
  RespLoginMsgSchema,
  RspGDBuddyRoomInfoSchema,
  RspGDBuddyRoomPlayerSchema,
  UseMagicNotifySchema,
} from "../wire/messages";
import { EPlayStatus, ERoomPlayerActionType } from "../wire/rooms";
import { HallScene } from "./HallScene";
import { backToZones, forgetLostSeat, welcome } from "./HallScene.arrival";

let session: ReturnType<typeof newSession>;
/** What comes to the player as he arrives. */
const came: string[] = [];
const note = (what: string) => () => void came.push(what);

beforeEach(() => {
  session = newSession();
  came.length = 0;
  session.COMMON_DATA.isFirstInHallScene = true;
  // An unseen award makes execLoginPop count the player as new, so "news" can come only where a
  // test takes it away.
  const registerAward = { magics: [], msg: create(UseMagicNotifySchema), times: 1 };
  Object.assign(session.USER_DATA, { gold: 2000, registerGold: 2000, registerAward });
  vi.spyOn(PopUpMgr.instance, "startPop").mockImplementation(note("news"));
  vi.spyOn(PopUpMgr.instance, "goOn").mockReturnValue();
  Object.assign(kl.POPLAYER_MGR!, {
    showMatchSignupDialog: note("match"),
    findPopNodeByName: () => undefined,
  });
  Object.assign(kl.NET, { GUANDAN_MATCH_PROXY: { returnInRoundOver: note("round") } });
  EventMgr.on(EventDefs.Dialog.show_newuser_award, note("award"), session);
  EventMgr.on(EventDefs.Lobby.quick_start_game, note("table"), session);
});

function arrive(match?: MessageInitShape<typeof GDZVMatchInfoSchema>) {
  const matches = match ? [create(GDZVMatchInfoSchema, match)] : [];
  // Replaces the getter, so the match reaches showMatchDialog without being stored in the session
  // first.
  vi.spyOn(session.GAME_DATA, "matchInfoList", "get").mockReturnValue(matches);
  welcome(new HallScene());
  return came.join(" ");
}

/**
 * onShow removes these options as it reads them, so one call serves one reading.
 */
const follow = (toScene: string) =>
  LocalStorageMgr.setItem(StorageKeys.Global.enter_options, { scene: 1, query: { toScene } });
const inSeconds = (seconds: number) => Date.now() + seconds * 1000;

test("a match that needs the player comes before everything else", () => {
  follow("QuickStart");
  // 590 seconds are under the limit of 600, so showMatchDialog finds the match and the stored link
  // isn't even read.
  expect(arrive({ mySign: 1, beginTime: inSeconds(590) })).toBe("match");
});

test("between two rounds the player goes back to his match, unless he comes from there", () => {
  const match = { instMatchId: 50, inRoundBreak: 1 };
  expect(arrive(match)).toBe("round");
  came.length = 0;
  session.COMMON_DATA.isFirstInHallScene = true;
  // The same match is now passed over because the player has left it, and with no link to follow
  // his award is next.
  session.GAME_DATA.leaveMatch(50, 1);
  expect(arrive(match)).toBe("award");
});

// 700 seconds are beyond the limit of 600. A begin in the past would pass that check, so in the
// second row only the status rules the match out.
test.each([
  ["begins later", { beginTime: inSeconds(700) }],
  ["is over", { beginTime: inSeconds(-700), matchStatus: EMatchStatus.eFinished }],
])("a match that %s leaves the way to the link that was followed, with all the gold in sight", (_, match) => {
  follow("QuickStart");
  expect(arrive({ mySign: 1, ...match })).toBe("table");
  // QuickStart counts as having led somewhere, so execLoginPop calls leaveToRain(0) instead of
  // showing the award, and the full 2000 is expected in sight.
  expect(session.USER_DATA.shownGold).toBe(2000);
});

test("who has followed no link hears the news, but not at his very first visit or before he has seen his award", () => {
  const { COMMON_DATA, USER_DATA } = session;
  expect(arrive()).toBe("award");
  came.length = 0;
  COMMON_DATA.isFirstInHallScene = true;
  USER_DATA.registerAward = undefined;
  expect(arrive()).toBe("news");
  came.length = 0;
  COMMON_DATA.isFirstInHallScene = true;
  // firstLogon alone is enough to hold back the news, and with the award gone there is nothing
  // else to show.
  USER_DATA.rspLogin = create(RespLoginMsgSchema, { firstLogon: true });
  expect(arrive()).toBe("");
});

test("nothing opens before a player who is on his way to a table", () => {
  // A chosen zone ends the check in welcome before the matches are looked at, so even one that
  // starts in 590 seconds stays silent.
  session.HALL_DATA.clickZoneInfo = create(GameZoneInfoSchema);
  expect(arrive({ mySign: 1, beginTime: inSeconds(590) })).toBe("");
});

test("who comes back from a table finds the hall as he left it", () => {
  arrive();
  // The first arrival has lowered isFirstInHallScene, so the link stored below is not followed.
  // The award is still in the session; without registerGold it isn't shown again.
  session.USER_DATA.registerGold = 0;
  came.length = 0;
  follow("QuickStart");
  expect(arrive()).toBe("");
});

test("a new player who had to log in twice before he came to the hall is still shown his award", () => {
  // This takes the later-arrival branch of welcome, where the registerGold of 2000 set in
  // beforeEach lets the award through.
  session.COMMON_DATA.isFirstInHallScene = false;
  expect(arrive()).toBe("award");
});

test("the zones open again once their play types are known, which a player who began at the table has not seen", () => {
  const { COMMON_DATA, GAME_DATA, HALL_DATA } = session;
  const typeInfo = create(GamePlayTypeInfoSchema, { playType: 1 });
  COMMON_DATA.lastSceneName = "GameScene";
  GAME_DATA.goHallZoneListInfo = { type: EHallMiddleIconType.eClassicIcon, typeInfo };
  EventMgr.on(EventDefs.Global.activity_goto_playtype_list, note("zones"), session);
  HALL_DATA.saveGameZoneInfo(create(GameZoneInfoSchema, { playType: 1 }));
  backToZones();
  // The zone list is there but the play types are still empty, so backToZones gives up without an
  // event and can be called again later.
  expect(came).toEqual([]);
  HALL_DATA.playTypeMsgList = [typeInfo];
  backToZones();
  expect(came).toEqual(["zones"]);
});

// The last column says whether the room is kept: leaving frees it at once, a kick only if the
// player isn't in the middle of a deal.
test.each([
  ["leaves", ERoomPlayerActionType.eLeaveRoom, EPlayStatus.eWaits, false],
  ["is thrown out of", ERoomPlayerActionType.eKickPlayer, EPlayStatus.eWaits, false],
  ["will be thrown out of", ERoomPlayerActionType.eKickPlayer, EPlayStatus.ePlays, true],
])(
  "who %s his room is free for other games as soon as he has no seat there",
  (_, action, playStatus, keeps) => {
    const { GAME_DATA, USER_DATA } = session;
    // Must equal the userID in the message, since forgetLostSeat ignores what happens to other
    // players.
    USER_DATA.userID = 7;
    GAME_DATA.buddyRoomInfo = create(RspGDBuddyRoomInfoSchema, { mySeatNo: 1 });
    forgetLostSeat(create(RspGDBuddyRoomPlayerSchema, { action, userID: 7, roomPlayer: { playStatus } }));
    expect(!!GAME_DATA.buddyRoomInfo).toBe(keeps);
  },
);
