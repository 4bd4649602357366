import { create } from "@bufbuild/protobuf";
import { expect, test, vi } from "vitest";
import { newSession } from "../../test/session";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { LocalStorageMgr } from "../core/LocalStorageMgr";
import { StorageKeys } from "../core/StorageKeys";
import { clock, node } from "../engine";
import { RspGDBuddyRoomInfoSchema } from "../wire/messages";
import { HallScene } from "./HallScene";
import { onShow } from "./HallScene.launch";

test("a link to a room without a free seat is done when its first table shows", async () => {
  const { GAME_DATA, popLayer } = newSession();
  Object.assign(popLayer, { findPopNodeByName: vi.fn() });
  const room = create(RspGDBuddyRoomInfoSchema, { roomNo: 123456 });
  const roomActionReq = vi.fn(() => EventMgr.emit(EventDefs.Invite.watch_room_info, room));
  Object.assign(kl.NET, { GUANDAN_INVITE_PROXY: { roomActionReq } });
  LocalStorageMgr.setItem(StorageKeys.Global.enter_options, { scene: 1007, query: { roomNo: "123456" } });
  GAME_DATA.lookPlayTableNo = 2;
  expect(onShow(node("hall").add(HallScene))).toBe(true);
  clock.advance(60, 60);
  await new Promise((done) => setImmediate(done));
  expect(roomActionReq).toHaveBeenCalledOnce();
  expect([GAME_DATA.lookPlayTableNo, popLayer.showToast.mock.calls]).toEqual([1, []]);
});
