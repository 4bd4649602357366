/*
 * Checks the queue in which HallTopMenu holds a new player's awards, by sending it the events of
 * awards and of closed dialogs. Popups are spied on rather than drawn, so the paths they are asked
 * for tell which dialog came and when.
 */
import { create } from "@bufbuild/protobuf";
import { expect, test, vi } from "vitest";
import { newPopLayer } from "../../test/unit/popLayer";
import { bundleMgr } from "../core/BundleMgr";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { PrefabConf } from "../core/PrefabConf";
import { scenes } from "../engine";
import { EMagicEventSubType } from "../wire/items";
import { UseMagicNotifySchema } from "../wire/messages";
import { hallTopMenu } from "./HallTopMenu.prefab";

const { close_about_dialog, close_newuser_award_dialog, show_newuser_award } = EventDefs.Dialog;
const { Hall, Public } = PrefabConf;
const { eRegisterAssignAward, eRegisterAward } = EMagicEventSubType;

test("a new player reads about the game first, then his awards come one by one", async () => {
  const { layer } = await newPopLayer();
  const opened: string[] = [];
  // Only notes the path, so no dialog is there to send an event when it closes; the test sends the
  // closing events itself.
  vi.spyOn(layer, "showPopup").mockImplementation(async ({ path }) => {
    opened.push(path);
    return undefined;
  });
  const preload = vi.spyOn(bundleMgr, "preloadPrefab").mockResolvedValue();
  scenes.show(hallTopMenu());

  const [register, assigned] = [eRegisterAward, eRegisterAssignAward].map((eventSubType) => ({
    magics: [],
    msg: create(UseMagicNotifySchema, { eventSubType }),
    times: 1,
  }));
  EventMgr.emit(show_newuser_award, register!);
  // The queue holds the register award by now, so this one goes in front of it: assigned, then
  // register.
  EventMgr.emit(show_newuser_award, assigned!);
  // On a slow line it comes while he reads.
  expect(preload).toHaveBeenCalledWith(Hall.newuser_register_award.path);
  EventMgr.emit(close_about_dialog);
  EventMgr.emit(close_newuser_award_dialog, assigned!);
  // Closing the last award finds the queue empty and opens nothing, so three paths stay three.
  EventMgr.emit(close_newuser_award_dialog, register!);
  expect(opened).toEqual([
    Public.CommonDialog_dialog_2.path,
    Hall.newuser_assigned_award.path,
    Hall.newuser_register_award.path,
  ]);
});

test("a gift that comes later, and alone, is shown at once, and no spinner turns over it", async () => {
  const { layer } = await newPopLayer();
  const spinner = await layer.showFlashLoading();
  const open = vi.spyOn(layer, "showPopup").mockResolvedValue(undefined);
  scenes.show(hallTopMenu());
  const msg = create(UseMagicNotifySchema, { eventSubType: eRegisterAssignAward });
  // Without this check the last line would also pass if the spinner had been gone before the gift
  // came.
  expect(spinner?.isValid).toBe(true);
  EventMgr.emit(show_newuser_award, { magics: [], msg, times: 1 });
  expect(open.mock.lastCall?.[0].path).toBe(Hall.newuser_assigned_award.path);
  expect(spinner?.isValid).toBe(false);
});
