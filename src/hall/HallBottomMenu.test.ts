/*
 * Feeds the bottom bar with the events that usually follow from the server's messages, and checks
 * the marks on its entries and the pop-ups it opens. Each test gets a new pop layer and a new bar
 * on the stage. Marks and pop-ups come after dynamic imports, so the tests let these settle before
 * they look.
 */
import { create } from "@bufbuild/protobuf";
import { beforeEach, expect, test, vi } from "vitest";
import { newPopLayer } from "../../test/unit/popLayer";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { edition } from "../core/kit";
import { kl } from "../core/kl";
import { EPopNodeName } from "../core/TypeDefs";
import { saveReadedNoticeMsgId } from "../core/utils/readLists";
import { clock, type Node, press, scenes } from "../engine";
import { CAME, EMagicFid } from "../wire/items";
import {
  MagicCountInfoSchema,
  NewMsgReceiveSchema,
  RspActivityListSchema,
  RspNoticeMsgListSchema,
  UseMagicNotifySchema,
} from "../wire/messages";
import { hallBottomMenu } from "./HallBottomMenu.prefab";

const { Magic, Msgbox, User } = EventDefs;

let bar: Node;
const showPopup = vi.fn();
beforeEach(async () => {
  const { layer } = await newPopLayer();
  // Requests end in these stubs and get no reply; the tests send the answers themselves as events.
  Object.assign(kl.NET, {
    MSGBOX_PROXY: { msgBoxActionReq: vi.fn(), noticeListReq: vi.fn() },
    USER_PROXY: { activityInfoReq: vi.fn() },
  });
  vi.spyOn(layer, "showPopup").mockImplementation(showPopup);
  bar = hallBottomMenu(edition());
  scenes.show(bar);
});

const entry = (name: string) => bar.find(`entries/${name}`)!;
/**
 * A mark is a child node of the entry, so its being there is what counts.
 */
const isMarked = (name: string) => !!entry(name).child(EPopNodeName.eReddotNode);
test("notices that the server sends by itself open the board once a day, if there is something new", async () => {
  kl.DATACENTER.COMMON_DATA.isFirstInHallScene = false;
  const send = async (day: string, transmit = "", newest = 2) => {
    today.mockReturnValue(day);
    const noticeList = [{ msgId: newest }, { msgId: 1 }];
    // The hall brings it, and so do its zones.
    for (let i = 0; i < 2; i++) {
      EventMgr.emit(Msgbox.notice_list, create(RspNoticeMsgListSchema, { transmit, noticeList }));
    }
    // Loading and timed steps can wait for each other, so both are moved on in turns.
    for (let second = 0; second < 3; second++) {
      await vi.dynamicImportSettled();
      clock.advance(1);
    }
    await vi.dynamicImportSettled();
    // A running total over the whole test, so the same number twice means that nothing more
    // opened.
    return showPopup.mock.calls.length;
  };
  // Only 3 is stored as read. A list led by 3 opens nothing although 1 is unread, while one led by
  // 2 does open, so the first notice decides and not the larger id.
  saveReadedNoticeMsgId(3);
  const today = vi.spyOn(kl.DATACENTER.COMMON_DATA, "serverTimeFormatDate", "get");
  const comeBack = () => {
    clock.advance(3);
    // Off and on again makes the bar run its onDisable and onEnable, as on a return to the hall.
    bar.active = false;
    bar.active = true;
  };
  // Neither a list with transmit set nor one led by the read notice opens the board, and neither
  // uses up the day's turn.
  expect([await send("2030-01-01", "1"), await send("2030-01-01", "", 3)]).toEqual([0, 0]);
  expect(await send("2030-01-01")).toBe(1);
  comeBack();
  // The return on the same day adds nothing, and the next day adds one.
  expect([await send("2030-01-01"), await send("2030-01-02")]).toEqual([1, 2]);
});

test("mail is marked while some is unread", async () => {
  const { USER_DATA } = kl.DATACENTER;
  EventMgr.emit(Msgbox.unread_notify, 2);
  await vi.dynamicImportSettled();
  expect([USER_DATA.unreadMailNum, isMarked("btn_mail")]).toEqual([2, true]);
  // A negative number means no unread mail: 2 becomes 0, not 1 or -1.
  EventMgr.emit(Msgbox.unread_notify, -1);
  // Something else than a letter to the player.
  EventMgr.emit(Msgbox.newmail_notify, create(NewMsgReceiveSchema));
  expect([USER_DATA.unreadMailNum, isMarked("btn_mail")]).toEqual([0, false]);
});

test("what comes marks the bag, and points mark the mall as well", async () => {
  const bring = async (fid: number) => {
    EventMgr.emit(Magic.magic_count_change, {
      notify: create(UseMagicNotifySchema, { eventType: CAME }),
      magicCountInfo: create(MagicCountInfoSchema, { count: 1, magicInfo: { fid } }),
    });
    await vi.dynamicImportSettled();
    // The bag first, then the mall.
    return ["btn_box", "btn_exchange"].map(isMarked);
  };
  press(entry("btn_exchange"));
  expect(await bring(EMagicFid.eFid_Gd_Ticket)).toEqual([true, false]);
  expect(await bring(EMagicFid.eFid_POINT)).toEqual([true, true]);
});

test("a mark on an entry that can't be opened goes with the tap", async () => {
  EventMgr.emit(Msgbox.unread_notify, 2);
  await vi.dynamicImportSettled();
  press(entry("btn_mail"));
  // The mark isn't gone at once after the tap, so the check is repeated until it is.
  await vi.waitFor(() => expect(isMarked("btn_mail")).toBe(false));
});

test("activities are marked while one that can be read here is new", async () => {
  const send = (...activityInfo: { activityID: number; activityType: number }[]) =>
    EventMgr.emit(User.activity_list, create(RspActivityListSchema, { activityInfo }));
  // Type 999 can't be read here, so it leaves no mark, though the activity is new.
  send({ activityID: 1, activityType: 999 });
  await vi.dynamicImportSettled();
  expect(isMarked("btn_activity")).toBe(false);
  send({ activityID: 1, activityType: 999 }, { activityID: 2, activityType: 101 });
  await vi.dynamicImportSettled();
  expect(isMarked("btn_activity")).toBe(true);
  // Reading 2 is enough to clear the mark, as 1 never counted.
  EventMgr.emit(User.activity_readed, [2]);
  expect(isMarked("btn_activity")).toBe(false);
  // An empty list takes the whole entry away, not just its mark.
  send();
  expect(entry("btn_activity").active).toBe(false);
});
