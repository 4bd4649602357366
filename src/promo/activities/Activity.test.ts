/*
 * Tests the activities' screen against a test server, from login to the page of a chosen activity.
 * They cover a detail or a page that fails and is asked for again, quick turns between tabs, and
 * what is shown with sharing on or off. Answers come in their own time, so the tests wait with
 * `until` for nodes to appear.
 */
import { expect, vi } from "vitest";
import { logIn, test, until } from "../../../test/unit/online";
import { bundleMgr } from "../../core/BundleMgr";
import { kl } from "../../core/kl";
import { PrefabConf } from "../../core/PrefabConf";
import { renewPopLayer } from "../../core/popups/PopLayerMgr";
import { EPopUpScene } from "../../core/TypeDefs";
import { clock, Label, type Node, press } from "../../engine";
import { ReqActivityInfoSchema } from "../../wire/messages";
import { ActivityPage } from "./ActivityPage";

const { Hall } = PrefabConf;
const tabsOf = (centre: Node) => centre.find("menu/view/content/tabs")!.children;

test("an activity that doesn't come can be asked for again", async ({ net: _, server }) => {
  await logIn();
  await renewPopLayer();
  const centre = (await kl.POPLAYER_MGR!.open(Hall.activity, { from: EPopUpScene.eUserClick }))!;
  const isShown = (path: string) => centre.find(`content/${path}`)?.activeInHierarchy;
  await until(() => isShown("activity_content_text/btn_go"));
  // Nothing here withdraws the refusal before the retry, so the test counts on the second request
  // being answered all the same.
  server.refusals.add(ReqActivityInfoSchema);
  press(tabsOf(centre)[2]!);
  await until(() => isShown("failed"));
  // A page that has not been filled is hidden, so the note stands alone.
  expect(isShown("activity_content_text")).toBe(false);
  press(centre.find("content/failed/btn_retry")!);
  await until(() => isShown("activity_content_text/btn_go"));
  expect(isShown("failed")).toBe(false);
});

test("an activity whose page doesn't load can be tried again", async ({ net: _ }) => {
  await logIn();
  await renewPopLayer();
  const centre = (await kl.POPLAYER_MGR!.open(Hall.activity, { from: EPopUpScene.eUserClick }))!;
  const isShown = (path: string) => centre.find(`content/${path}`)?.activeInHierarchy;
  // Taken and bound before the spy goes on: called through `bundleMgr` inside the mock, it would
  // call the mock again, without end.
  const load = bundleMgr.loadAndInstantiatePrefab.bind(bundleMgr);
  const loading = vi.spyOn(bundleMgr, "loadAndInstantiatePrefab");
  // Other prefabs still load; just the activity pages are refused.
  loading.mockImplementation((path) => (path.includes("activity_content") ? Promise.reject() : load(path)));
  await until(() => isShown("failed"));
  loading.mockRestore();
  press(centre.find("content/failed/btn_retry")!);
  await until(() => isShown("activity_content_text/btn_go"));
  expect(isShown("failed")).toBe(false);
});

test("who turns back to an activity before its page has come sees it once", async ({ net: _ }) => {
  await logIn();
  await renewPopLayer();
  const centre = (await kl.POPLAYER_MGR!.open(Hall.activity, { from: EPopUpScene.eUserClick }))!;
  await until(() => centre.find("content/activity_content_text/btn_go")?.activeInHierarchy);
  const [first, second] = tabsOf(centre);
  // There is no waiting between the presses, so two loads of the first activity can be under way
  // when it is chosen for good. The page that comes second must be dropped.
  for (const tab of [second!, first!, second!, first!]) press(tab);
  const pages = () => centre.find("content")!.inChildren(ActivityPage);
  await until(() => pages().length);
  clock.advance(0.1);
  expect(pages()).toHaveLength(1);
});

test("friends are invited only where the game can be shared", async ({ net: _ }) => {
  await logIn();
  await renewPopLayer();
  // Opens the screen anew with the setting and gives the text of its labels, the tabs' included.
  const names = async (canShare: boolean) => {
    Object.assign(kl.CONFIG, { USE_SHARE: canShare });
    const centre = (await kl.POPLAYER_MGR!.open(Hall.activity, { from: EPopUpScene.eUserClick }))!;
    await until(() => tabsOf(centre).length > 0);
    clock.advance(0.1);
    return centre.inChildren(Label).map(({ text }) => text);
  };
  expect(await names(true)).toContain("邀请有礼");
  expect(await names(false)).not.toContain("邀请有礼");
});
