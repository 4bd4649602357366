/*
 * Lays the real hall out on stages of several shapes and measures where its parts end up. The
 * first test goes through the branches of `fitHall` and `leftMargin`; the second opens the daily
 * award popup on a stage with the mini game's menu corner and compares it with the button row.
 */
import { create } from "@bufbuild/protobuf";
import { expect, test, vi } from "vitest";
import { MENU_CORNER } from "../../test/minigame/menuButton";
import { newPopLayer } from "../../test/unit/popLayer";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { edition } from "../core/kit";
import { clock, scenes } from "../engine";
import { clearCorner } from "../engine/corner";
import { fitStage } from "../engine/stage";
import { EMagicEventSubType, EMagicFid } from "../wire/items";
import { MagicCountInfoSchema, UseMagicNotifySchema } from "../wire/messages";
import layout from "./HallContent.prefab";

test.each([
  [2.4, 1, 1, 122.7],
  [20 / 9, 1, 1, 44],
  [16 / 9, 1, 0.978, 19.8],
  [4 / 3, 1, 0.733, 14.8],
])("on a screen of %f the parts fit", async (ratio, whole, middle, leftMargin) => {
  await newPopLayer();
  fitStage({ width: 750 * ratio, height: 750 });
  const content = layout(edition());
  scenes.show(content);
  expect(content.scale).toBeCloseTo(whole);
  const parts = ["hall_top_menu", "hall_bottom_menu", "hall_middle"].map((name) => content.child(name)!);
  expect(parts[2]!.scale).toBeCloseTo(middle);
  expect(content.child("hall_left_menu")!.worldBox.x).toBeCloseTo(leftMargin, 1);
  const screen = { left: 0, right: 750 * ratio };
  for (const { worldBox } of parts) {
    expect(worldBox.x).toBeGreaterThanOrEqual(screen.left - 1);
    expect(worldBox.x + worldBox.width).toBeLessThanOrEqual(screen.right + 1);
  }
});

test("what greets a player of the mini game lies on none of his buttons", async () => {
  const { layer } = await newPopLayer();
  vi.spyOn(scenes, "current", "get").mockReturnValue("HallScene");
  fitStage({ width: 844, height: 390 }, MENU_CORNER);
  const content = layout(edition());
  scenes.show(content);
  clearCorner();
  const points = create(MagicCountInfoSchema, { count: 50, magicInfo: { fid: EMagicFid.eFid_POINT } });
  const msg = create(UseMagicNotifySchema, { eventSubType: EMagicEventSubType.eNewUserDailyAward });
  EventMgr.emit(EventDefs.Dialog.show_award_result_dialog, { magics: [points], msg });
  // Each try moves the clock on before it looks for the popup.
  await vi.waitFor(() => {
    clock.advance(0.5, 0.5);
    expect(layer.findPopNodeByName("GameTask")).toBeDefined();
  });
  const buttons = content.find("hall_top_menu/btnLayout")!;
  // With every button switched on, the row is measured at its fullest.
  for (const button of buttons.children) button.active = true;
  clock.advance(0.1);
  const { x, width } = layer.findPopNodeByName("GameTask")!.worldBox;
  expect(x + width).toBeLessThan(buttons.worldBox.x);
});
