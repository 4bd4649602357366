/*
 * Opens the welcome gift with given server settings and listens for how it ends: with the first
 * deal or with the gift closed. Each test gets its own dialog from open and calls stop at the end,
 * so that its news does not mix with the next one's.
 */
import { create } from "@bufbuild/protobuf";
import { expect, test, vi } from "vitest";
import { newPopLayer } from "../../../test/unit/popLayer";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { hear } from "../../core/listen";
import { PrefabConf } from "../../core/PrefabConf";
import { clock, Label, press } from "../../engine";
import { EMagicFid } from "../../wire/items";
import { MagicCountInfoSchema, RespLoginMsgSchema, UseMagicNotifySchema } from "../../wire/messages";

const { Dialog, Lobby } = EventDefs;

/**
 * The settings go in as JSON text within the login answer, which is where the dialog looks for its
 * timeout.
 */
async function open(settings: object) {
  const { layer, USER_DATA } = await newPopLayer();
  // Both ways out of the dialog send a report, so something has to take it.
  Object.assign(kl, { REPORT_MGR: { report: vi.fn() } });
  USER_DATA.rspLogin = create(RespLoginMsgSchema, { sysParams: JSON.stringify(settings) });
  const news: string[] = [];
  const stop = hear({
    [Lobby.quick_start_game]: () => news.push("game"),
    [Dialog.close_newuser_award_dialog]: () => news.push("closed"),
  });
  const gift = create(MagicCountInfoSchema, { count: 5000, magicInfo: { fid: EMagicFid.eFid_Gold } });
  const award = { magics: [gift], msg: create(UseMagicNotifySchema), times: 2 };
  const dialog = (await layer.open(PrefabConf.Hall.newuser_register_award, award))!;
  const timeout = dialog.find("body/btn_toplay/timeout")!;
  return { dialog, news, stop, timeout, seconds: () => timeout.get(Label)!.text };
}

test("a new player's first deal begins by itself, unless he closes the gift first", async () => {
  // Just the date is faked. The engine's clock is moved by hand.
  vi.useFakeTimers({ toFake: ["Date"] });
  // The countdown runs towards a point in time, so date and engine clock have to move together.
  const pass = (seconds: number) => {
    vi.setSystemTime(Date.now() + 1000 * seconds);
    clock.advance(seconds);
  };
  const waits = await open({ "sys.newuser.autoplay.timeout": 5 });
  expect([waits.seconds(), waits.news]).toEqual(["(5)", []]);
  pass(1);
  expect(waits.seconds()).toBe("(4)");
  // 1 + 4 seconds use up the five, and the deal begins without a press.
  pass(4);
  expect(waits.news).toEqual(["game"]);
  waits.stop();

  const closes = await open({ "sys.newuser.autoplay.timeout": 5 });
  pass(1);
  press(closes.dialog.find("body/btn_close")!);
  // Ten seconds in all, well past the five. No "game" may follow the "closed".
  pass(9);
  expect(closes.news).toEqual(["closed"]);
  closes.stop();
});

// Without the setting the time counts as 0: the countdown is hidden and never started.
test("without a time nothing begins by itself", async () => {
  const { timeout, news, stop } = await open({});
  clock.advance(20);
  expect([timeout.active, news]).toEqual([false, []]);
  stop();
});
