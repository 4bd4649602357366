/*
 * Checks two ways into a room through onShow: a link that was followed, and the number of a room
 * watched before the page closed. In both, roomActionReq is a stub that answers with an event.
 * onShow returns at once while the joining goes on asynchronously, so the tests read its result
 * first and flush before they look at the effects.
 */
import { create } from "@bufbuild/protobuf";
import { expect, test, vi } from "vitest";
import { answered } from "../../test/unit/receive";
import { newSession } from "../../test/unit/session";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { LocalStorageMgr } from "../core/storage/LocalStorageMgr";
import { StorageKeys } from "../core/storage/StorageKeys";
import { clock, node } from "../engine";
import { headOf } from "../wire/envelope";
import { GeneralMsgSchema, ReqGDBuddyRoomActionSchema, RspGDBuddyRoomInfoSchema } from "../wire/messages";
import { EInviteRoomAction } from "../wire/rooms";
import { HallScene } from "./HallScene";
import { onShow } from "./HallScene.launch";

/**
 * setImmediate fires after the promise callbacks already queued, so awaiting this lets a chain of
 * resolved awaits run through.
 */
const flush = () => new Promise((done) => setImmediate(done));

test("a link to a room without a free seat is done when its first table shows", async () => {
  const { GAME_DATA, popLayer } = newSession();
  Object.assign(popLayer, { findPopNodeByName: vi.fn() });
  const room = create(RspGDBuddyRoomInfoSchema, { roomNo: 123456 });
  const roomActionReq = vi.fn(answered(() => EventMgr.emit(EventDefs.Invite.watch_room_info, room)));
  Object.assign(kl.NET, { GUANDAN_INVITE_PROXY: { roomActionReq } });
  LocalStorageMgr.setItem(StorageKeys.Global.enter_options, { scene: 1007, query: { roomNo: "123456" } });
  // Starts at 2, so that the 1 expected at the end proves a change.
  GAME_DATA.lookPlayTableNo = 2;
  expect(onShow(node("hall").add(HallScene))).toBe(true);
  await flush();
  clock.advance(60, 60);
  await flush();
  expect(roomActionReq).toHaveBeenCalledOnce();
  expect([GAME_DATA.lookPlayTableNo, popLayer.showToast.mock.calls]).toEqual([1, []]);
});

test("a room that was watched when the page closed is looked for once, and not missed", async () => {
  const { popLayer } = newSession();
  Object.assign(popLayer, { findPopNodeByName: vi.fn() });
  const requestMsgType = headOf(ReqGDBuddyRoomActionSchema);
  const gone = { requestMsgType, reasonType: EInviteRoomAction.eEnterRoom, result: 1, reason: "房间不存在" };
  const refuse = () => EventMgr.emit(EventDefs.Global.general_msg, create(GeneralMsgSchema, gone));
  const roomActionReq = vi.fn(answered(refuse, gone));
  Object.assign(kl.NET, { GUANDAN_INVITE_PROXY: { roomActionReq } });
  LocalStorageMgr.setItem(StorageKeys.Global.watched_room, 123456);
  const hall = node("hall").add(HallScene);
  // A watched room doesn't count as having led anywhere, hence false both times. The first call
  // removes the stored number, so the second finds none and sends no request.
  expect([onShow(hall), onShow(hall)]).toEqual([false, false]);
  await flush();
  expect(roomActionReq).toHaveBeenCalledOnce();
  // watchAgain joins with an empty refused text, so the reason given in the refusal must not reach
  // the player.
  expect(popLayer.showToast).not.toHaveBeenCalled();
});
