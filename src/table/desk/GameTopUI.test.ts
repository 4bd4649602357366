/*
 * Checks which parts of the upper bar are active at each kind of table, and that the panel of the
 * multiple opens with current numbers and closes on a touch. Each test lays a full desk through
 * `layTable` and reads the active flags under `topNode`. Room and match news is handed straight to
 * the desk's handlers.
 */
import { create } from "@bufbuild/protobuf";
import { expect, test } from "vitest";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { clock, Label, press } from "../../engine";
import { EMatchScoreType } from "../../wire/matches";
import { RspGDBuddyRoomInfoSchema, RspInstMatchDetailSchema } from "../../wire/messages";
import { layTable } from "./desk.fixture";

/**
 * Only `playType` varies: 1 brings the info button, 2 does not.
 */
const zone = (playType: number) => ({ gameZoneInfo: { zoneAdaptID: 1, playType, zoneWin: 2, multiple: 1 } });

test.each([
  ["a classic zone", zone(1), ["btn_tips_multiple", "topMenu"]],
  ["another zone", zone(2), ["topMenu"]],
  ["a match", { ...zone(1), gdMatchId: 5 }, ["topMenu"]],
  ["a friends' room", { ...zone(1), roomId: 5 }, []],
  ["a duplicate room", { ...zone(1), roomId: 5, buddyPlayInfo: { mulTables: 2 } }, ["btn_topInfo"]],
])("%s has its buttons along the upper edge", async (_, fields, buttons) => {
  const { desk } = await layTable(fields);
  // Children come in the order of the prefab, so the expected names have to keep that order too.
  const shown = desk.at("topNode").children.filter(({ active }) => active);
  expect(shown.map(({ name }) => name)).toEqual(buttons);
});

test("a duplicate room may keep its scores for the end, also for who comes back to it", async () => {
  const { desk, GAME_DATA } = await layTable({ ...zone(1), roomId: 5, buddyPlayInfo: { mulTables: 2 } });
  const room = create(RspGDBuddyRoomInfoSchema, { roomRule: { mulTables: 2, scoreShow: 0 } });
  // The bar reads the room from `GAME_DATA`, so it has to be stored before the handler runs. The
  // deal has already begun by then, which makes this a check that the news takes back a button
  // already shown.
  GAME_DATA.buddyRoomInfo = room;
  desk.onBuddyRoomInfo(room);
  expect(desk.at("topNode/btn_topInfo").active).toBe(false);
});

test.each([
  [EMatchScoreType.eRoundScore, true],
  [EMatchScoreType.eBaseScore, false],
])("a match that counts by type %i has standings to look at: %s", async (scoreType, isShown) => {
  const { desk } = await layTable({ gdMatchId: 5 });
  desk.onInstMatchDetail(create(RspInstMatchDetailSchema, { matchInfo: { matchId: 5, scoreType } }));
  expect(desk.at("topNode/btn_topInfo").active).toBe(isShown);
});

test("the multiple is explained until the player touches the table", async () => {
  const { desk, start } = await layTable(zone(1));
  // Set before the press, because the panel reads its numbers when it opens.
  Object.assign(start, { doubleMultiple: 2, bombMultiple: 8 });
  clock.advance(0.1);
  press(desk.at("topNode/btn_tips_multiple"));
  const details = desk.at("topNode/txt_tip_multiple");
  const numbers = ["title_double", "title_bomb"].map(
    (row) => details.find(`${row}/lb_num`)!.get(Label)!.text,
  );
  expect([details.active, numbers]).toEqual([true, ["2", "8"]]);
  EventMgr.emit(EventDefs.Global.touch_blank_screen);
  expect(details.active).toBe(false);
});
