/*
 * Tests the table's menu on a full desk: which entries it lists, how it closes, how a room is
 * ended and the table left, and that the multiple keeps clear of the button beside it. `atTable`
 * adds helpers that open the menu and list its active entries. Requests end in the mocks of
 * `layTable`, so the tests play the server's answers as events.
 */
import { create } from "@bufbuild/protobuf";
import { expect, test, vi } from "vitest";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { LocalStorageMgr } from "../../core/storage/LocalStorageMgr";
import { clock, press } from "../../engine";
import { headOf } from "../../wire/envelope";
import { ELobbyReqType } from "../../wire/hall";
import {
  GameZoneInfoSchema,
  GeneralMsgSchema,
  ReqLobbyMsgSchema,
  RspGDBuddyRoomInfoSchema,
} from "../../wire/messages";
import { arrivals, layTable } from "./desk.fixture";

const { Global, Guandan } = EventDefs;
const onExit = vi.fn();

async function atTable() {
  const table = await layTable();
  EventMgr.on(Guandan.exit_go_hall_zonelist, onExit);
  const menu = table.desk.at("topNode/topMenu");
  const items = () => {
    clock.advance(0.1);
    const list = menu.child("menuNode")!;
    // A closed menu gives an empty list, so `[]` below means closed.
    return list.active ? list.children.filter(({ active }) => active).map(({ name }) => name) : [];
  };
  return { ...table, menu, items, open: () => press(menu.child("btnMenu")!) };
}

test("the menu opens and closes by its button, and closes by a tap beside it", async () => {
  const { menu, items, open } = await atTable();
  expect([items(), menu.child("txt_tip_zhiyin")?.active]).toEqual([[], true]);
  open();
  // Opening the menu also puts the hint out.
  expect([items(), menu.child("txt_tip_zhiyin")?.active]).toEqual([
    ["btn_set", "btn_goods", "btn_exit"],
    false,
  ]);
  open();
  expect(items()).toEqual([]);
  open();
  EventMgr.emit(Global.touch_blank_screen, undefined as never);
  expect([items(), LocalStorageMgr.getItem("Setting.hide_gamebg_guide")]).toEqual([[], "true"]);
});

test("only the master of a room may end it, and he is asked first", async () => {
  const { desk, menu, items, open, sent, GAME_DATA, layer } = await atTable();
  const roomOf = (masterId: number) => create(RspGDBuddyRoomInfoSchema, { masterId, roomNo: 123456 });
  // The own player is 101, so this room belongs to somebody else.
  GAME_DATA.buddyRoomInfo = roomOf(102);
  open();
  expect(items()).toEqual(["btn_set", "btn_exit"]);
  // Closes the menu, so that it is opened afresh once the room has another master.
  open();
  GAME_DATA.buddyRoomInfo = roomOf(101);
  open();
  expect(items()).toEqual(["btn_set", "btn_dissroom", "btn_exit"]);
  press(menu.find("menuNode/btn_dissroom")!);
  // The dialog is loaded after the press, so it has to arrive before its button can be found.
  await arrivals();
  clock.advance(0.5);
  // Until he confirms, nothing may have been sent.
  expect(sent.roomActionReq).not.toHaveBeenCalled();
  press(layer.node.find("CommonDialog1/body/btn_right")!);
  expect(sent.roomActionReq).toHaveBeenCalledWith(4, 123456);
  expect(desk.isValid).toBe(true);
});

test("the way out leads to the zones, and ends a search for a table first", async () => {
  const { desk, menu, items, open, sent, GAME_DATA } = await atTable();
  const exit = () => {
    open();
    // Called for the step of the clock in it; the list is not used.
    items();
    press(menu.find("menuNode/btn_exit")!);
  };
  exit();
  // With no search running he leaves at once, and the menu closes behind him.
  expect([onExit.mock.calls.length, items(), GAME_DATA.gameTaxPrevixRoom]).toEqual([1, [], 0]);

  GAME_DATA.zoneInfo = create(GameZoneInfoSchema, { zoneAdaptID: 3 });
  desk.showMatchingLayer(GAME_DATA.zoneInfo);
  exit();
  // Now the exit only asks to cancel, with the zone's id 3, and waits for the answer.
  expect(sent.lobbyReq).toHaveBeenCalledWith(ELobbyReqType.eCancelMatching, 3);
  // The message type and the reason together mark this as the reply to the cancel request.
  const answer = (result: number) =>
    EventMgr.emit(
      Global.general_msg,
      create(GeneralMsgSchema, {
        requestMsgType: headOf(ReqLobbyMsgSchema),
        reasonType: ELobbyReqType.eCancelMatching,
        result,
      }),
    );
  // A result of 1 keeps him at the table, so the count stays at the 1 from the first exit. A
  // result of 0 lets him go and makes it 2.
  answer(1);
  expect(onExit).toHaveBeenCalledOnce();
  answer(0);
  expect(onExit).toHaveBeenCalledTimes(2);
});

test.each([4, 1.5, 48, 12.5, 1280])(
  "a multiple of %d never reaches the button beside it",
  async (multiple) => {
    const { desk } = await atTable();
    const icon = desk.at("topNode/btn_tips_multiple/icon").worldBox;
    const label = desk.at("backUINode/nd_BasePoint/lb_multiple");
    const panel = label.parent!.worldBox;
    desk.gameBackUICom.scrollMultiple(1, multiple);
    // The panel reaches past the icon's right edge, so staying inside the panel would not be
    // enough: the text itself has to end left of the icon.
    expect(icon.x + icon.width).toBeLessThan(panel.x + panel.width);
    // Fifteen steps of 0.08 seconds watch 1.2 seconds of the scrolling, because a number on the
    // way may be wider than the last one.
    for (let frame = 0; frame < 15; frame++) {
      clock.advance(0.08);
      const { x, width } = label.worldBox;
      expect(x + width).toBeLessThan(icon.x);
    }
  },
);

test("the button beside the multiple tells what it is made of", async () => {
  const { desk, start } = await atTable();
  const details = desk.at("topNode/txt_tip_multiple");
  const button = desk.at("topNode/btn_tips_multiple");
  expect(button.active).toBe(true);
  // Changed after the deal began, so the panel has to read the current value and not one kept from
  // the start.
  start.bombMultiple = 128;
  press(button);
  expect([details.active, details.find("title_bomb/lb_num")?.get("Label")]).toMatchObject([
    true,
    { text: "128" },
  ]);
  EventMgr.emit(Global.touch_blank_screen, undefined as never);
  expect(details.active).toBe(false);
});
