/*
 * Tries the pop-up layer against small made-up screens: how they stack, load, get called off and
 * answer the back gesture, and how toasts, overlays, red dots, awards and tables to watch go
 * through it. `beforeEach` hands the table `screens` to a new layer, and most tests then compare
 * `names()` with the order they expect. Much turns on loads that are still under way, so where a
 * call has no `await`, that is part of the case and must stay. Engine time is moved by hand with
 * `clock.advance`, while promises get their turn through `setImmediate` or `vi.waitFor`.
 */
import { create } from "@bufbuild/protobuf";
import { beforeEach, describe, expect, test, vi } from "vitest";
import { newPopLayer } from "../../../test/unit/popLayer";
import { Button, bundles, button, clock, Label, Node, node, scenes, screen, tween } from "../../engine";
import { usePlatform } from "../../platform";
import { EMagicEventSubType, EMagicFid, EMagicIssueType } from "../../wire/items";
import {
  MagicCountInfoSchema,
  type RspGDBuddyRoomInfo,
  RspGDBuddyRoomInfoSchema,
  UseMagicNotifySchema,
} from "../../wire/messages";
import { bundleMgr, type Layouts } from "../BundleMgr";
import type { ArgsOf } from "../EventDefs";
import { EventDefs } from "../EventDefs";
import { EventMgr } from "../EventMgr";
import { idle } from "../idle";
import { kl } from "../kl";
import { PrefabConf } from "../PrefabConf";
import { EPopNodeName, EPopNodeSiblingIndex, EReddotType } from "../TypeDefs";
import { PopDialogComponent } from "./PopDialogComponent";
import { type PopLayerMgr, renewPopLayer } from "./PopLayerMgr";

const { eToast, eAwardDialog, eCommonDialog } = EPopNodeSiblingIndex;

/**
 * Keeps a diary in `moments`, from which the tests read in what order the layer called its
 * methods.
 */
class Page extends PopDialogComponent {
  /**
   * Runs while the component is built, before `updatePopupConfig` has told it a name, so the first
   * entry is "unknow". A real name in its place would mean that the order has changed.
   */
  readonly moments: string[] = [this.popName];
  override onLoad() {
    this.moments.push(`load ${this.popName}`);
  }
  updateUI(data: unknown) {
    this.moments.push(`data ${data}`);
  }
  override onShow() {
    this.moments.push("show");
  }
}

type ReplayData = ArgsOf<"GoodPlay.replay_playdata">[0];

/**
 * Notes which of its two entrances the layer used, the one for replays or the one for friends'
 * rooms.
 */
class WatchUI extends Page {
  initReplay(replay: ReplayData) {
    this.moments.push(`replay ${replay.fromWay}`);
  }
  onBuddyRoomInfo({ roomNo }: RspGDBuddyRoomInfo) {
    this.moments.push(`room ${roomNo}`);
  }
}

class Seats extends Page {
  override readonly isPartOfScene = true;
}

/** The award dialog and the task banner are built elsewhere. */
class AwardResult extends Page {}
class GameTask extends Page {}

/**
 * The "body" is needed: without a panel `showZoomAnim` returns before it gets to `onShow`, and
 * "show" would never be noted.
 */
const page =
  (leader = Page) =>
  async () => ({ default: () => screen(leader, node("page", [node("body")])) });
const screens: Layouts = {
  "test/page": page(),
  "test/seats": page(Seats),
  "test/broken": async () => ({
    // Can be loaded but fails while it is built, which has to give another message than a path
    // that is not in this table.
    default: () => {
      throw new Error("a fault in the layout");
    },
  }),
  "Public/CommonDialog/award_result": page(AwardResult),
  "Public/game_task": page(GameTask),
  "Guandan/watch_ui": async () => ({ default: () => screen(WatchUI, node("watch_ui")) }),
};

let layer: PopLayerMgr;
beforeEach(async () => {
  ({ layer } = await newPopLayer(screens));
});

const open = (popName: string, siblingIndex?: EPopNodeSiblingIndex) =>
  layer.showPopup({ path: "test/page", popName, siblingIndex });
/**
 * From back to front: the last name lies on top.
 */
const names = () => layer.node.children.map((child) => child.name);

describe("a screen", () => {
  test.each([undefined, "Page"])(
    "knows how it was opened, gets its data, and then moves in: %s",
    async (componentName) => {
      const opened = await layer.showPopup({ path: "test/page", componentName, uiData: 7 });
      const { moments } = opened!.get(Page)!;
      // The name is known by the time of `onLoad`, and the data comes after that.
      expect([opened!.name, moments]).toEqual(["Page", ["unknow", "load Page", "data 7"]]);
      // Longer than the 0.2 and 0.05 seconds of the spring, at whose end `onShow` is called.
      clock.advance(0.3);
      expect(moments.at(-1)).toBe("show");
    },
  );

  test("takes the place of an earlier one of its name, and gives its layout back in the end", async () => {
    const first = await open("Store");
    const second = await open("Store");
    expect([first?.isValid, names()]).toEqual([false, ["Store"]]);
    const bundle = bundles.get("Prefab")!;
    // Both screens came from this layout. The end of the first must not release it while the
    // second still stands; it goes with the last one.
    expect(bundle.get("test/page")).toBeDefined();
    second?.destroy();
    expect(bundle.get("test/page")).toBeUndefined();
  });

  test.each<[band: EPopNodeSiblingIndex | undefined, order: string[]]>([
    [undefined, ["New", "CommonDialog1", "GoldNotEnough", "NetErrorDialog"]],
    [eCommonDialog, ["CommonDialog1", "New", "GoldNotEnough", "NetErrorDialog"]],
    [eAwardDialog, ["CommonDialog1", "GoldNotEnough", "New", "NetErrorDialog"]],
    [eToast, ["CommonDialog1", "GoldNotEnough", "NetErrorDialog", "New"]],
  ])("of band %s opens behind those that matter more", async (band, order) => {
    // All three are opened in the band eToast, yet a newcomer of a lower band finds its place
    // among them. For those already there it is the name that tells how much they matter, not the
    // band they were opened with.
    for (const name of ["CommonDialog1", "GoldNotEnough", "NetErrorDialog"]) await open(name, eToast);
    await open("New", band);
    expect(names()).toEqual(order);
  });

  test("that is part of the scene comes behind what the player has opened meanwhile", async () => {
    await open("GameChat");
    await layer.showPopup({ path: "test/seats" });
    expect(names()).toEqual(["Seats", "GameChat"]);
  });

  test("that comes late doesn't cover what the player has opened since", async () => {
    await open("GameZoneList");
    // Taken before the spy replaces it, so that the late load can still do the real work. It needs
    // `call`, as a method taken off its object has lost its `this`.
    const load = bundleMgr.loadAndInstantiatePrefab;
    let arrive = () => {};
    const late = new Promise<void>((done) => (arrive = done));
    // Holds up just the next load, that of IMZone; Setting and Store load as usual and overtake
    // it.
    vi.spyOn(bundleMgr, "loadAndInstantiatePrefab").mockImplementationOnce(async (path) => {
      await late;
      return load.call(bundleMgr, path);
    });
    const opening = open("IMZone");
    await open("Setting");
    await open("Store");
    arrive();
    await opening;
    // IMZone lands where it would lie had it come at once: above GameZoneList, which was there
    // before, and below the two that were asked for later.
    expect(names()).toEqual(["GameZoneList", "IMZone", "Setting", "Store"]);
  });

  test("keeps the phone's back gesture in the game from its beginning, and goes by it once it can", async () => {
    const letGo = vi.fn();
    const holdBack = vi.fn((_answer: () => boolean) => letGo);
    usePlatform({ holdBack });
    const opened = await open("AwardResult");
    const goBack = () => holdBack.mock.lastCall?.[0]();
    // Without a close button there is nothing to go by, so the answer is false and the screen
    // stays.
    expect([goBack(), names()]).toEqual([false, ["AwardResult"]]);
    const close = opened!.addChild(button("btn_close", undefined, { box: [0, 0, 80, 80] }));
    close.get(Button)!.onClick(() => opened!.get(Page)!.close());
    // Now the gesture presses the button. The layer is empty at once, although the picture still
    // fades for 0.14 seconds, because `close` moves the node to the stage.
    expect([goBack(), names()]).toEqual([true, []]);
    expect(letGo).toHaveBeenCalledOnce();
  });

  test("goes by no such gesture if that would end the game", async () => {
    const holdBack = vi.fn((_answer: () => boolean) => () => {});
    usePlatform({ holdBack });
    const exit = vi.fn();
    const name = EPopNodeName.NetErrorDialog;
    await layer.showCommonDialog1({ name, rightBtnText: "退出", rightCallback: exit, closeCallback: exit });
    // The answer is true although the dialog stays: its ways out both lead to `exit`, which must
    // not be called by a gesture.
    expect([holdBack.mock.lastCall?.[0](), exit.mock.calls.length, names()]).toEqual([true, 0, [name]]);
  });

  test("stays behind the news of a higher grade", async () => {
    await open(EPopNodeName.VipGradeUp);
    await open("New", eToast);
    expect(names()).toEqual(["New", "VipGradeUp"]);
  });

  test.each([
    ["Hall/no_such_page", "暂未开放，敬请期待"],
    ["test/broken", "页面加载失败，请稍后重试"],
  ])("that cannot be had says so and leaves the others alone: %s", async (path, text) => {
    vi.spyOn(console, "error").mockReturnValue();
    const tell = vi.fn();
    EventMgr.once(EventDefs.Global.show_toast, tell);
    await open("Store");
    // Asks under the name of the screen that is open. That one may not be removed before its
    // successor is really there, or a failed load would leave the player with neither.
    expect(await layer.showPopup({ path, popName: "Store" })).toBeUndefined();
    // Not an exact list, since the toast with the message may come to lie on the layer too.
    expect(names()).toContain("Store");
    expect(tell).toHaveBeenCalledWith(text);
  });

  test("that takes longer than a moment to come is announced by a spinner", async () => {
    vi.spyOn(bundleMgr, "loadAndInstantiatePrefab").mockImplementationOnce(async () => {
      // Milliseconds here, but seconds in `clock.advance` below. The looks at the layer are thus
      // taken at 0.3, 0.6 and 2.6 seconds, and the page is due at 2.
      await clock.wait(2000);
      return new Node();
    });
    const opening = open("Store");
    const shown: string[][] = [];
    for (const seconds of [0.3, 0.3, 2]) {
      // Lets pending promises run, first so that the load has begun to wait before time moves,
      // then so that what has come is on the layer before the names are read.
      await new Promise((done) => setImmediate(done));
      clock.advance(seconds, seconds);
      await new Promise((done) => setImmediate(done));
      shown.push(names());
    }
    await opening;
    expect(shown).toEqual([[], ["FlashLoading"], ["Store"]]);
  });

  test("does not come any more when all others were removed on its way", async () => {
    const openings = ["Store", "InviteUI"].map((name) => open(name));
    // The list names what is spared, and that holds for screens still loading: InviteUI arrives,
    // Store doesn't. Rules is asked for afterwards and isn't touched.
    layer.removeAllPopNode(["InviteUI"]);
    await Promise.all([...openings, open("Rules")]);
    expect(names()).toEqual(["InviteUI", "Rules"]);
  });

  test("of the last scene covers the new one if it is a page, and goes at once if it is a dialog", async () => {
    for (const name of ["Store", "NetErrorDialog"]) await open(name);
    await layer.showLoadingLayer();
    const late = open("AboutDialog");
    // Takes Store away and calls off AboutDialog, which is still loading, but leaves the network
    // error and the loading layer.
    layer.removeDialogs();
    await late;
    expect(names()).toEqual(["NetErrorDialog", "LoadingLayer"]);
  });

  test("comes when it is asked for again after it was called off, and nobody else has it removed", async () => {
    const once = () => layer.openOnce(PrefabConf.Guandan.watch_ui);
    const openings = [once()];
    layer.removeAllPopNode();
    // The first opening was called off but its promise may still be pending. These two must share
    // a new load and not the old one, which ends in undefined.
    openings.push(once(), once());
    layer.removeAllPopNode(["WatchUI"]);
    const [calledOff, again, same] = await Promise.all(openings);
    expect([calledOff, again?.isValid, same === again, names()]).toEqual([
      undefined,
      true,
      true,
      ["WatchUI"],
    ]);

    // The same with nothing spared: a second request that is called off as well must also end in
    // undefined, and not bring its screen after all.
    layer.removeAllPopNode();
    const gone = [once()];
    layer.removeAllPopNode();
    gone.push(once());
    layer.removeAllPopNode();
    expect(await Promise.all(gone)).toEqual([undefined, undefined]);
  });

  test("is found and removed past the toasts", async () => {
    await open("Below");
    await open("Above");
    await layer.showToast("a");
    expect(layer.getCurPopNode()?.name).toBe("Above");
    // Looks for the class, not the name of the node. Both screens are led by a Page, and the lower
    // one is found.
    expect(layer.findPopComponentByName("Page")?.node.name).toBe("Below");
    layer.removeCurPopNode();
    expect(names()).toEqual(["Below", "Toast"]);
    layer.removeAllPopNode(["Below"]);
    // The toast isn't in the list and stays all the same; even a removal that spares nothing
    // leaves it.
    expect(names()).toEqual(["Below", "Toast"]);
    layer.removeAllPopNode();
    expect(names()).toEqual(["Toast"]);
  });
});

describe("what waits for an answer", () => {
  // Functions and not results, because the table is read before `beforeEach` has set `layer`.
  const overlays = [
    ["LoadingLayer", () => layer.showLoadingLayer(), () => layer.hideLoadingLayer()],
    ["FlashLoading", () => layer.showFlashLoading(), () => layer.hideFlashLoading()],
  ] as const;

  test.each(overlays)("%s goes when it is hidden, even before it has come", async (name, show, hide) => {
    await show();
    expect(names()).toEqual([name]);
    hide();
    expect(names()).toEqual([]);
    // Not awaited, so that hiding meets a load under way. The opening has to end in undefined, and
    // nothing may turn up later.
    const opening = show();
    hide();
    expect(await opening).toBeUndefined();
    expect(names()).toEqual([]);
  });

  test.each(overlays)("%s doesn't come any more when all was removed on its way", async (_, show) => {
    const opening = show();
    layer.removeAllPopNode();
    await opening;
    expect(names()).toEqual([]);
  });

  test("a loading layer takes the spinner's place, and comes once", async () => {
    await layer.showFlashLoading();
    // Two requests at the same time must leave one layer, and the spinner that was there has to
    // go.
    await Promise.all([layer.showLoadingLayer(), layer.showLoadingLayer({ text: "正在加入房间" })]);
    expect(names()).toEqual(["LoadingLayer"]);
    expect(await layer.showFlashLoading()).toBeUndefined();
  });

  test("a spinner's time is its own", async () => {
    const parent = layer.node.addChild(new Node("parent"));
    await layer.showFlashLoading(parent, 2);
    clock.advance(1);
    const second = await layer.showFlashLoading(parent, 2);
    // At 2.5 seconds the first spinner's time, up at 2, has passed, and the second must not have
    // been taken along. It was opened at 1 and lasts until 3, so it is gone at 3.5.
    clock.advance(1.5);
    expect(second?.isValid).toBe(true);
    clock.advance(1);
    expect(parent.children).toEqual([]);
  });
});

test("a scene tells its news in its own place, also while the player waits, but not behind a screen", async () => {
  const sayInScene = vi.fn();
  layer.sayInScene = sayInScene;
  await layer.showLoadingLayer();
  await layer.showToast("a", 2);
  await layer.showCommonDialog1({});
  await layer.showToast("b", 2);
  // The first toast went to the scene, as a loading layer doesn't count as a screen in the way;
  // the second came after the dialog and so stands on the layer. The dialog also opened behind the
  // loading layer, though it came later.
  expect([sayInScene.mock.calls, names()]).toEqual([[["a", 2]], ["CommonDialog1", "LoadingLayer", "Toast"]]);
});

test("what only looks alive rests behind a screen, and goes on when that has gone", async () => {
  const cat = scenes.root.addChild(new Node("cat"));
  const lamp = (await open("Store"))!.addChild(new Node("lamp"));
  for (const node of [cat, lamp]) idle(node, tween(node).by(1, { x: 10 }).forever());
  // Lets half a second pass and tells whether the cat in the scene and the lamp on the screen
  // Store have moved in it.
  const moved = () => {
    const before = [cat.x, lamp.x];
    clock.advance(0.5);
    return [cat.x > before[0]!, lamp.x > before[1]!];
  };
  expect(moved()).toEqual([false, true]);
  await open("Rules");
  expect(moved()).toEqual([false, false]);
  layer.removeAllPopNode();
  // The cat goes on, while the lamp has gone together with its screen.
  expect(moved()).toEqual([true, false]);
});

test("a red dot tells its number, and goes even before it has come", async () => {
  const { USER_DATA } = kl.DATACENTER;
  const mail = new Node("mail");
  mail.setSize(100, 100);
  await layer.addRedDot2Node(mail, EReddotType.eMail, undefined, 0);
  const dot = mail.child("eReddotNode")!;
  expect([dot.x, dot.y, dot.find("icon1/label")?.get(Label)?.text]).toEqual([49, 49, "0"]);
  expect(USER_DATA.getUserReddotFlag(EReddotType.eMail)).toBe(true);
  // Not awaited, so the dot is removed before it has come. Neither the node nor the flag in the
  // user's data may be left behind.
  const adding = layer.addRedDot2Node(mail, EReddotType.eMail);
  layer.removeRedDot4Node(mail, EReddotType.eMail);
  await adding;
  expect(mail.children).toEqual([]);
  expect(USER_DATA.getUserReddotFlag(EReddotType.eMail)).toBe(false);
});

test("callbacks that wait for their turn run one by one", () => {
  const done: string[] = [];
  for (const name of ["b", "c", "d"]) layer.pushLayerCreateCallback(() => done.push(name));
  layer.pushLayerCreateCallback(() => done.push("a"), 0);
  // The queue is a, b, c, d, as "a" was put in at 0. Position -1 takes "a", then 1 takes "c" out
  // of b, c, d, and 9 lies past the end of b, d and takes the first, "b". "d" is left for the
  // clearing below.
  for (const position of [-1, 1, 9]) layer.doLayerCreateCallback(position);
  expect(done).toEqual(["a", "c", "b"]);
  layer.clearLayerCreateCallback();
  layer.doLayerCreateCallback();
  expect(done).toHaveLength(3);
});

describe("awards", () => {
  const { show_award_result_dialog, close_award_result_dialog, pop_up_dialog_new } = EventDefs.Dialog;

  // A single item with its notice; without a `fid` it is gold, which the banner test replaces by
  // points.
  const award = (count: number, notice = {}, fid: number = EMagicFid.eFid_Gold) => ({
    magics: [create(MagicCountInfoSchema, { count, magicInfo: { fid } })],
    msg: create(UseMagicNotifySchema, notice),
  });

  test("are shown one after another, and then the next pop-up may come", async () => {
    const next = vi.fn();
    EventMgr.once(pop_up_dialog_new, next);
    const opened = vi.spyOn(layer, "showAwardResult");
    const awards = [1, 2, 3].map((count) => award(count));
    for (const each of awards) EventMgr.emit(show_award_result_dialog, each);
    for (const each of awards) {
      await vi.waitFor(() => expect(names()).toEqual(["AwardResult"]));
      expect(opened).toHaveBeenLastCalledWith(each);
      // The next pop-up has to wait as long as awards are left; it is called once, after the third
      // was closed.
      expect(next).not.toHaveBeenCalled();
      layer.removeCurPopNode();
      EventMgr.emit(close_award_result_dialog);
    }
    expect(next).toHaveBeenCalledOnce();
  });

  test("do not wait for one that cannot be shown", async () => {
    // Fails just the first opening. No closing event will ever come for an award that wasn't
    // shown, so the queue has to move on by itself.
    const opened = vi.spyOn(layer, "showPopup").mockResolvedValueOnce(undefined);
    EventMgr.emit(show_award_result_dialog, award(1));
    EventMgr.emit(show_award_result_dialog, award(2));
    await vi.waitFor(() => expect(names()).toEqual(["AwardResult"]));
    expect(opened).toHaveBeenCalledTimes(2);
  });

  // The last two rows are the near misses: a task with another `eventId`, and a gift whose count
  // is 0. Both get the dialog and not the banner.
  test.each([
    [{ eventSubType: EMagicEventSubType.eNewUserDailyAward }, 50, "GameTask"],
    [{ issueType: EMagicIssueType.eTaskMIT, eventId: 106002, content: "完成" }, 50, "GameTask"],
    [{ issueType: EMagicIssueType.eTaskMIT, eventId: 1 }, 50, "AwardResult"],
    [{ eventSubType: EMagicEventSubType.eNewUserDailyAward }, 0, "AwardResult"],
  ])("of points are told by a banner only as gifts: %o", async (notice, count, name) => {
    vi.spyOn(scenes, "current", "get").mockReturnValue("HallScene");
    EventMgr.emit(show_award_result_dialog, award(count, notice, EMagicFid.eFid_POINT));
    await vi.waitFor(() => {
      // Moves time on with each new try of `waitFor`, since the clock doesn't run by itself.
      clock.advance(0.5, 0.5);
      expect(names()).toEqual([name]);
    });
  });

  test("that greet a player wait until he is in the hall, and no screen stands in their way", async () => {
    const greeting = { eventSubType: EMagicEventSubType.eNewUserDailyAward };
    const scene = vi.spyOn(scenes, "current", "get").mockReturnValue("HallScene");
    EventMgr.emit(show_award_result_dialog, award(50));
    await vi.waitFor(() => expect(names()).toEqual(["AwardResult"]));
    EventMgr.emit(show_award_result_dialog, award(50, greeting, EMagicFid.eFid_POINT));
    // Goes second by second and lets promises run in between, so that whatever waits on the clock
    // has the chance to come too early.
    const passSeconds = async () => {
      for (let seconds = 0; seconds < 5; seconds++) {
        clock.advance(1, 1);
        await new Promise((done) => setImmediate(done));
      }
    };
    await passSeconds();
    expect(names()).toEqual(["AwardResult"]);
    // The screen is gone now but the player isn't in the hall, so the greeting still waits. It
    // takes both.
    scene.mockReturnValue("GameScene");
    layer.removeCurPopNode();
    await passSeconds();
    expect(names()).toEqual([]);
    scene.mockReturnValue("HallScene");
    await vi.waitFor(() => {
      clock.advance(0.5, 0.5);
      expect(names()).toEqual(["GameTask"]);
    });
  });
});

test("a screen that everybody asks for opens once, and again after it was closed", async () => {
  const { watch_ui } = PrefabConf.Guandan;
  // Two requests during the load and one after it have to give the same node.
  const opened = await Promise.all([layer.openOnce(watch_ui), layer.openOnce(watch_ui)]);
  opened.push(await layer.openOnce(watch_ui));
  expect([new Set(opened).size, layer.isOpen(watch_ui)]).toEqual([1, true]);
  layer.removeCurPopNode();
  expect(layer.isOpen(watch_ui)).toBe(false);
  expect((await layer.openOnce(watch_ui))?.isValid).toBe(true);
});

test("whatever there is to watch goes to one table", async () => {
  const room = create(RspGDBuddyRoomInfoSchema, { roomNo: 123456 });
  await layer.showLoadingLayer();
  EventMgr.emit(EventDefs.Invite.watch_room_info, room);
  // Comes while the table for the room may still be loading, and must join it instead of opening a
  // second one.
  EventMgr.emit(EventDefs.GoodPlay.replay_data, { fromWay: 2 } as ReplayData);
  await vi.waitFor(() => expect(names()).toEqual(["WatchUI"]));
  EventMgr.emit(EventDefs.Invite.watch_room_info, room);
  await vi.waitFor(() =>
    expect(layer.node.inChildren(WatchUI)[0]?.moments.slice(2)).toEqual([
      "room 123456",
      "replay 2",
      "room 123456",
    ]),
  );
});

test("nobody waits for a table that cannot be had", async () => {
  vi.spyOn(layer, "showPopup").mockResolvedValue(undefined);
  await layer.showLoadingLayer();
  // With no table to open, the loading layer has to be hidden here, or the player would be stuck
  // behind it.
  await layer.onReplayDataMsg({ fromWay: 2 } as ReplayData);
  expect(names()).toEqual([]);
});

test("who can't be shown a friends' room doesn't stay in it", async () => {
  const room = create(RspGDBuddyRoomInfoSchema, { roomNo: 123456 });
  const roomActionReq = vi.fn();
  Object.assign(kl.NET, { GUANDAN_INVITE_PROXY: { roomActionReq } });
  kl.DATACENTER.GAME_DATA.buddyRoomInfo = room;
  vi.spyOn(layer, "showPopup").mockResolvedValue(undefined);
  await layer.onWatchRoomInfo(room);
  expect(kl.DATACENTER.GAME_DATA.buddyRoomInfo).toBeUndefined();
  // Forgetting the room on this side isn't enough; one request with its number has to go out as
  // well.
  expect(roomActionReq.mock.calls).toEqual([[3, 123456]]);
});

test("a new layer takes everything over from the old one", async () => {
  const complaint = vi.spyOn(console, "error").mockReturnValue();
  await open("Store");
  // Still loading when its layer is replaced; it has to end without a complaint on the console.
  const late = layer.showToast("late");
  await renewPopLayer();
  await late;
  expect([layer.isValid, kl.POPLAYER_MGR?.childrenCnt()]).toEqual([false, 0]);
  expect(complaint).not.toHaveBeenCalled();
  EventMgr.emit(EventDefs.Global.show_toast, "a");
  // `layer` is still the old one here. The toast arrives on its successor, which shows that the
  // new layer listens to the events.
  await vi.waitFor(() => expect(kl.POPLAYER_MGR?.childrenCnt()).toBe(1));
});
