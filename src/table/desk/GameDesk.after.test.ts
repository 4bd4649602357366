/*
 * Checks what the desk offers around a deal: ways on to the next table, readiness in a friends'
 * room, items to use and things to buy. The helpers lay a table, fill the session's stores and
 * then send events as the server or the result screen would; the tests read which nodes are active
 * and which requests, toasts and reports went out. Two clocks matter: clock.advance moves the
 * engine, nowTime the time by which offers run out, and a test may move one without the other.
 */
import { create } from "@bufbuild/protobuf";
import { expect, test, vi } from "vitest";
import { faultsIn, pathOf } from "../../../test/eyes/faults";
import { look } from "../../../test/eyes/seen";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { clock, Label, press } from "../../engine";
import { CAME, EMagicEventSubType, EMagicFid } from "../../wire/items";
import {
  GameZoneInfoSchema,
  GuandanPlayCardSchema,
  RespChargeMenuItemListSchema,
  RespUseMagicSchema,
  RspGamePlayTaskInfoSchema,
  RspGDBuddyRoomInfoSchema,
  RspOtherBonusListSchema,
  UseMagicNotifySchema,
  UserMagicInfoSchema,
} from "../../wire/messages";
import { EChargeSceneID } from "../../wire/shop";
import type { NextGame } from "../scene/GameScene";
import { arrivals, layTable } from "./desk.fixture";

const { Charge, Guandan, Magic } = EventDefs;
const GROUP = "foreNode/nd_btns_normal";

/**
 * These live as long as the module, and one test compares the whole list of calls to onContinue,
 * so it has to start with none.
 */
const onContinue = vi.fn<(next: NextGame) => void>();
const onMatching = vi.fn<(next: NextGame) => void>();

const zones = [
  { zoneAdaptID: 1, name: "初级房", fortuneMin: 1000, fortuneMax: 50_000, playType: 1 },
  { zoneAdaptID: 2, name: "中级房", fortuneMin: 20_000, fortuneMax: 0, playType: 1 },
].map((zone) => create(GameZoneInfoSchema, { ...zone, zoneWin: 2 }));

/** A deal in the poorer zone is over. */
async function afterDeal(gold: number) {
  const table = await layTable();
  const { GAME_DATA, HALL_DATA, USER_DATA, desk } = table;
  for (const zone of zones) HALL_DATA.saveGameZoneInfo(zone);
  GAME_DATA.zoneInfo = zones[0];
  USER_DATA.gold = gold;
  // Closing the result makes the desk choose its buttons again, so a change of gold, bonus or zone
  // between two calls shows in the next answer. The names come in the order of the nodes.
  const offered = () => {
    EventMgr.emit(Guandan.close_game_result);
    return desk
      .at(GROUP)
      .children.filter(({ active }) => active)
      .map(({ name }) => name);
  };
  return { ...table, offered };
}

test("the best way on is offered: a richer room, a gift for a video, or another table", async () => {
  const { desk, offered, GAME_DATA, report } = await afterDeal(30_000);
  EventMgr.on(Guandan.click_btn_continue, onContinue);
  EventMgr.on(Guandan.matching_game, onMatching);
  expect(offered()).toEqual(["btn_update", "btn_continue"]);
  expect(desk.part(`${GROUP}/btn_update/txt`, Label).text).toBe("前往中级房");
  clock.advance(0.1);
  press(desk.at(`${GROUP}/btn_update`));
  expect(onMatching).toHaveBeenLastCalledWith({ param: 2, zoneInfo: zones[1] });
  press(desk.at(`${GROUP}/btn_continue`));
  // Staying carries the same param as the richer room here, but names the zone that was just
  // played.
  expect(onContinue).toHaveBeenLastCalledWith({ param: 2, zoneInfo: zones[0] });
  expect(report).not.toHaveBeenCalled();

  // A bonus for a video doesn't displace the richer room. It does displace the change of table, as
  // the test with one coin less shows.
  GAME_DATA.overBonusInfo = create(RspOtherBonusListSchema, { item: [{ magicData: 30_000 }] });
  expect(offered()).toEqual(["btn_update", "btn_continue"]);
});

test("no way on covers what explains the multiple", async () => {
  const { desk, offered } = await afterDeal(30_000);
  expect(offered()).toContain("btn_update");
  clock.advance(0.1);
  press(desk.at("topNode/btn_tips_multiple"));
  const rules = desk.at("topNode/txt_tip_multiple/rules");
  // Only faults of the explaining text itself are looked at; others on the screen don't concern
  // this test.
  expect(faultsIn(look()).filter(({ node }) => node === pathOf(rules))).toEqual([]);
});

test("no way on covers the cards when a video of the last deal ends late", async () => {
  const { desk } = await afterDeal(30_000);
  // The result hasn't been closed here, and the update alone must not bring the buttons up.
  EventMgr.emit(Guandan.update_gamedesk_normal_btn);
  expect(desk.at(GROUP).active).toBe(false);
});

test("one coin less than the richer room wants leaves the player where he is", async () => {
  // 29,999 is well above the 20,000 that the richer zone asks as its minimum, and still the offer
  // isn't made: it begins at 30,000.
  const { desk, offered, GAME_DATA, report } = await afterDeal(29_999);
  EventMgr.on(Guandan.click_btn_continue, onContinue);
  expect(offered()).toEqual(["btn_changedesk", "btn_continue"]);
  clock.advance(0.1);
  press(desk.at(`${GROUP}/btn_changedesk`));
  press(desk.at(`${GROUP}/btn_continue`));
  expect(onContinue.mock.calls).toEqual([
    [{ param: 1, zoneInfo: zones[0] }],
    [{ param: 0, zoneInfo: zones[0] }],
  ]);
  // Each press is reported, first the change of table and then the continuing, whereas the test
  // with the richer room expects no report at all.
  expect(report.mock.calls.map(([, params]) => params)).toEqual([
    [2, 2],
    [1, 2],
  ]);
  GAME_DATA.overBonusInfo = create(RspOtherBonusListSchema, { item: [{ magicData: 30_000 }] });
  expect(offered()).toEqual(["btn_video", "btn_continue"]);
  expect(desk.part(`${GROUP}/btn_video/txt`, Label).text).toBe("领3万");
  // The bonus goes first, so that the video is out of the question when the zone's playType
  // changes to 4 and continuing is all that remains.
  GAME_DATA.overBonusInfo = undefined;
  GAME_DATA.zoneInfo = create(GameZoneInfoSchema, { ...zones[0]!, playType: 4 });
  expect(offered()).toEqual(["btn_continue"]);
});

test("in a friends' room the player says that he is ready, once all are there", async () => {
  const { desk, sent, GAME_DATA } = await afterDeal(30_000);
  const room = (readyStatus: number, count = 4) =>
    create(RspGDBuddyRoomInfoSchema, {
      roomNo: 123456,
      roomPlayers: Array.from({ length: count }, (_, i) => ({ userId: 101 + i, readyStatus })),
    });
  // Stores the room and closes the result, after which the desk decides about the button anew.
  const mayBeReady = (...of: Parameters<typeof room>) => {
    GAME_DATA.buddyRoomInfo = room(...of);
    EventMgr.emit(Guandan.close_game_result);
    return desk.at("foreNode/nd_btns_room/btn_ready").active;
  };
  // Being ready already, or having three players instead of four, keeps the button away. The case
  // that allows it stands last, because the button is pressed next.
  expect([mayBeReady(1), mayBeReady(0, 3), mayBeReady(0)]).toEqual([false, false, true]);
  press(desk.at("foreNode/nd_btns_room/btn_ready"));
  expect(sent.roomActionReq.mock.calls).toEqual([
    [7, 123456],
    [10, 123456],
  ]);
  // Gone at once after the press, without waiting for the room to answer.
  expect(desk.at("foreNode/nd_btns_room/btn_ready").active).toBe(false);
});

const RECORDER = 11;
const DOUBLE = 12;
/**
 * Three pieces, so that a use that succeeded shows as 2. Both items bear the same name, which
 * means the recorder's own toast isn't built from it.
 */
const item = (userMagicID: number, fid: number) =>
  create(UserMagicInfoSchema, { userMagicID, fid, magicCount: 3, magicName: "翻倍卡" });

/** The player has asked to use an item. */
async function afterUse(userMagicID: number, result: number) {
  // Lays a table where a recorder is chosen for the deal and a doubling card may be offered, then
  // answers for the server: 1 is success, 0 failure. The deal must be made ready and its arrivals
  // awaited before the answer is sent, and what is returned was read after it.
  const table = await layTable();
  const { GAME_DATA, USER_DATA, desk, start } = table;
  const recorder = item(RECORDER, EMagicFid.eFid_Gd_JPQ_CNT);
  USER_DATA.userMagicInfoList = [recorder, item(DOUBLE, EMagicFid.eFid_Win_Dbl_Card)];
  GAME_DATA.cardRecodMagicInfo = recorder;
  start.myUserData.winDblFlag = 1;
  desk.readyGame(start);
  await arrivals();
  EventMgr.emit(Magic.use_magic_result, create(RespUseMagicSchema, { type: 1, userMagicID, result }));
  return {
    ...table,
    left: USER_DATA.getUserMagicByUserMagicID(userMagicID)?.magicCount,
    isOffered: !!desk.at("notice").child("DoubleCard"),
    texts: table.toast.mock.calls.map(([text]) => text),
  };
}

test("a card recorder works for this deal, and is used up only then", async () => {
  const used = await afterUse(RECORDER, 1);
  expect(used.sent.useMagicReq).toHaveBeenCalledWith(1, RECORDER, 1, "7");
  expect(used).toMatchObject({ left: 2, texts: ["记牌器使用成功"] });
  expect(used.start.useCardRecorder).toBe(true);

  const failed = await afterUse(RECORDER, 0);
  expect(failed).toMatchObject({ left: 3, texts: [] });
  // A failure takes back the choice of the recorder as well, leaves the count at 3 and has the
  // items asked for again.
  expect([failed.start.useCardRecorder, failed.GAME_DATA.cardRecodMagicInfo]).toEqual([false, undefined]);
  expect(failed.sent.magicInfoReq).toHaveBeenCalledWith(1);
});

test("the offer to double a win goes when it has been taken, and its mark after the deal", async () => {
  const used = await afterUse(DOUBLE, 1);
  expect(used).toMatchObject({ isOffered: false, texts: ["翻倍卡使用成功"] });
  const mark = used.desk.at("bottomNode/nd_left/flag_double_card");
  expect(mark.active).toBe(true);
  // The mark outlives the offer and is removed when the bottom of the desk is cleared.
  used.desk.gameBottomUICom.clear();
  expect(mark.active).toBe(false);
  const failed = await afterUse(DOUBLE, 0);
  expect(failed).toMatchObject({ isOffered: true, texts: [] });
  // The offer runs out by nowTime; the short advance afterwards lets the desk notice it.
  failed.COMMON_DATA.nowTime += 10_000;
  clock.advance(0.2);
  expect(failed.desk.at("notice").child("DoubleCard")).toBeUndefined();
});

// The play comes once while the offer is open and once before it has arrived. In the second case
// it must not turn up afterwards.
test.each([true, false])(
  "who has played can't double his win any more, and isn't asked: %s",
  async (isOpen) => {
    const { USER_DATA, desk, start } = await layTable();
    USER_DATA.userMagicInfoList = [item(DOUBLE, EMagicFid.eFid_Win_Dbl_Card)];
    start.myUserData.winDblFlag = 1;
    desk.readyGame(start);
    if (isOpen) await arrivals();
    const isOffered = () => !!desk.at("notice").child("DoubleCard");
    expect(isOffered()).toBe(isOpen);
    const play = (playCard: Uint8Array) =>
      desk.onPlayCard(
        desk.getMyPlayer()!,
        create(GuandanPlayCardSchema, { playCard, playSrcCard: playCard }),
      );
    // An empty play is a pass and changes nothing: an open offer stays open. The single card that
    // follows ends it.
    play(Uint8Array.of());
    expect(isOffered()).toBe(isOpen);
    play(Uint8Array.of(0x11));
    // Gives a late offer the chance to appear, so that its absence means something.
    await arrivals();
    expect(isOffered()).toBe(false);
  },
);

// The card and the flag are the same as in the tests where the offer does appear; just the lesson
// makes the difference.
test("nothing is doubled in a lesson, where nothing is at stake", async () => {
  const { USER_DATA, desk, start } = await layTable({ fresherFixed: true });
  USER_DATA.userMagicInfoList = [item(DOUBLE, EMagicFid.eFid_Win_Dbl_Card)];
  start.myUserData.winDblFlag = 1;
  desk.readyGame(start);
  await arrivals();
  expect(desk.at("notice").child("DoubleCard")).toBeUndefined();
});

test("an offer is out of reach while something else is said, and the task's text waits until it has gone", async () => {
  const { COMMON_DATA, desk, sent } = await afterUse(DOUBLE, 0);
  const button = desk.at("notice/DoubleCard/body/btn_use");
  kl.POPLAYER_MGR?.sayInScene?.("没有选中牌", 2);
  // While the text is being said the button can't be pressed. After its two seconds the same
  // button works again, so the offer was covered and not removed.
  expect(() => press(button)).toThrow();
  clock.advance(2.1);
  press(button);
  expect(sent.useMagicReq).toHaveBeenLastCalledWith(1, DOUBLE, 1, "7");

  desk.onGamePlayTaskInfo(create(RspGamePlayTaskInfoSchema, { status: 1, taskTips: "打出炸弹" }));
  await arrivals();
  // Ten seconds pass for the engine but not for nowTime, so the offer is still open and the task's
  // text has to wait behind it.
  clock.advance(10);
  const text = desk.at("notice/GameTask/body/nd_show/rt_taskInfo");
  expect(text.activeInHierarchy).toBe(false);
  COMMON_DATA.nowTime += 10_000;
  // What the deal costs comes first.
  clock.advance(3.2);
  expect(text.activeInHierarchy).toBe(true);
  // Once visible, the text lasts beyond another 8 seconds, but no longer than 10.
  clock.advance(8);
  expect(text.activeInHierarchy).toBe(true);
  clock.advance(2);
  expect(text.activeInHierarchy).toBe(false);
});

test("an offer goes with its purchase, though the gold comes while something else is said", async () => {
  const { desk } = await layTable();
  const menuItemList = [{ menuItemID: 1, money: 600, cash: 60_000 }];
  EventMgr.emit(Charge.win_first_fast_charge, create(RespChargeMenuItemListSchema, { menuItemList }));
  await arrivals();
  expect(desk.at("notice").child("FastChargeWinFirst")).toBeDefined();
  kl.POPLAYER_MGR?.sayInScene?.("购买成功", 2);
  const notice = { eventType: CAME, eventSubType: EMagicEventSubType.eCharge };
  const chargeSceneID = EChargeSceneID.eFastChargeWinFirst;
  // The scene id ties the purchase to this offer. The clock isn't moved after the text was said,
  // so the offer has to go while it still stands there.
  EventMgr.emit(Magic.magic_notify, create(UseMagicNotifySchema, { ...notice, chargeSceneID }));
  expect(desk.at("notice").child("FastChargeWinFirst")).toBeUndefined();
});
