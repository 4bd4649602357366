/*
 * Puts update offers on a new pop-up layer and checks which buttons they show, where a tap leads
 * on different systems, and how a download ends. `enterNative` swaps in a phone whose file
 * download does nothing but keep its event handlers in `downloads`, so a test plays the network by
 * calling `progress`, `success` or `error` itself. Tests that need a phone must call it before
 * they tap, since the dialog looks at the system at the tap.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { noFiles } from "../../../test/unit/noFiles";
import { newPopLayer } from "../../../test/unit/popLayer";
import { clock, Label, type Node, press } from "../../engine";
import { type DownloadEvents, type SystemName, usePlatform } from "../../platform";
import { kl } from "../kl";
import { DUDAV } from "../phone/DUDAV";
import { PhoneTool } from "../phone/PhoneTool";
import { LocalStorageMgr } from "../storage/LocalStorageMgr";
import { StorageKeys } from "../storage/StorageKeys";
import type { UpdateOffer } from "./CommonDialogUpdate";
import type { PopLayerMgr } from "./PopLayerMgr";

const APP = "https://example.com/game.apk";
const PAGE = "https://example.com/game";

let layer: PopLayerMgr;
let downloads: Required<DownloadEvents>[];

beforeEach(async () => {
  ({ layer } = await newPopLayer());
  downloads = [];
});

/** Whose host keeps the calls that it gets. */
function enterNative(name: SystemName) {
  const call = vi.fn();
  const openUrl = vi.fn();
  const files = {
    ...noFiles,
    // Nothing arrives by itself: a download stands still until the test calls one of the handlers
    // kept here.
    download(_url: string, _path: string, events: Required<DownloadEvents>) {
      downloads.push(events);
      return { stop: () => {} };
    },
  };
  const system = { name, version: "1", isMobile: true };
  const host = { listen: () => {}, call };
  usePlatform({ kind: "native", system, files, host, openUrl });
  Object.assign(kl, { PHONE_TOOL: new PhoneTool() });
  return { call, openUrl };
}

async function open(offer: Partial<UpdateOffer>) {
  const dialog = await layer.showCommonDialogUpdate({ downloadUrl: "", force: false, ...offer });
  clock.advance(0.5);
  return dialog!;
}

const tap = (dialog: Node, button: "left" | "right" | "close") => press(dialog.find(`body/btn_${button}`)!);
const textAt = (dialog: Node, path: string) => dialog.find(`body/${path}`)?.get(Label)?.text;
/**
 * Gives false for a hidden button, else its text, or "x" where there is no `txt` label to read, as
 * on the close button.
 */
const buttons = (dialog: Node) =>
  ["btn_left", "btn_right", "btn_close"].map(
    (name) => dialog.find(`body/${name}`)!.active && (textAt(dialog, `${name}/txt`) ?? "x"),
  );

test.each([
  [{ downloadUrl: APP }, ["下次", "更新", "x"]],
  [{ downloadUrl: APP, force: true }, ["退出", "更新", false]],
  [{ force: true }, ["退出", false, false]],
])("an offer of %j leaves these ways: %j", async (offer, ways) => {
  expect(buttons(await open(offer))).toEqual(ways);
});

test("who needs not update goes on playing, who must can only leave", async () => {
  const exit = vi.spyOn(DUDAV, "exitApp").mockReturnValue();
  const letGo = vi.fn();
  const holdBack = vi.fn(() => letGo);
  usePlatform({ holdBack });
  // Holds on the back gesture not yet let go: the offer that was closed leaves 0, the forced one
  // that stays leaves 1.
  const holders = () => holdBack.mock.calls.length - letGo.mock.calls.length;
  const offered = await open({ downloadUrl: APP });
  tap(offered, "left");
  expect([layer.childrenCnt(), exit.mock.calls.length, holders()]).toEqual([0, 0, 0]);
  const forced = await open({ downloadUrl: APP, force: true });
  tap(forced, "left");
  expect([layer.childrenCnt(), exit.mock.calls.length, holders()]).toEqual([1, 1, 1]);
});

test.each([
  ["Android", APP, [1, 0, 0]],
  ["Android", PAGE, [0, 1, 0]],
  ["Android", APP.replace("https", "http"), [0, 1, 0]],
  ["HarmonyOS", APP, [0, 1, 0]],
  ["iOS", PAGE, [0, 0, 1]],
] as const)("%s takes %s where it belongs", async (system, downloadUrl, expected) => {
  const { call, openUrl } = enterNative(system);
  tap(await open({ downloadUrl }), "right");
  expect([downloads, openUrl.mock.calls, call.mock.calls].map(({ length }) => length)).toEqual(expected);
  downloads[0]?.error("");
});

test("an installer that is not whole can be fetched again, and is installed once it is", async () => {
  const exit = vi.spyOn(DUDAV, "exitApp").mockReturnValue();
  const { call } = enterNative("Android");
  const dialog = await open({ downloadUrl: APP });
  tap(dialog, "right");
  clock.advance(0.1);
  downloads[0]!.progress(1.5 * 2 ** 20, 2 ** 21);
  expect(textAt(dialog, "download/percent")).toBe("1.5M/2.0M");
  tap(dialog, "right");
  expect(downloads).toHaveLength(1);
  // The last sizes were 1.5 MB of 2 MB, so this `success` counts as a failure: `received` has to
  // equal `expected`.
  downloads[0]!.success();
  expect(textAt(dialog, "download/desc")).toContain("稍后重试");
  // Outlasts the 0.2 seconds for which the update button stays locked after a download has ended.
  clock.advance(0.3);
  expect(buttons(dialog)).toEqual(["退出", "更新", "x"]);
  tap(dialog, "close");
  expect(exit).toHaveBeenCalledOnce();

  // Starts a second download, for the failed one left no installer; the tap after it finds one and
  // installs it instead.
  tap(dialog, "right");
  downloads[1]!.progress(2 ** 21, 2 ** 21);
  downloads[1]!.success();
  clock.advance(0.3);
  tap(dialog, "right");
  const path = LocalStorageMgr.getItem(StorageKeys.Global.apk_path);
  expect(path).toMatch(/\.apk$/);
  expect(call.mock.calls).toEqual([["installApk", path, true]]);
});
