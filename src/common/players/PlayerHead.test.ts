/*
 * Checks the head as the prefab builds it, mostly by updating it and reading which picture and
 * flags are shown. Before each test a new session, scene and head are made. Remote loading is
 * replaced by a list of the requested addresses, so the tests can count fetches without a network.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { newSession } from "../../../test/unit/session";
import { EPlayerPos } from "../../cards/GameEnums";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { MultiCategoryResourceManager } from "../../core/MultiCategoryResourceManager";
import { userHeaderUrl } from "../../core/utils/heads";
import { Mask, node, press, Sprite, scenes } from "../../engine";
import type { HeadInfo } from "./headInfo";
import { PlayerHead } from "./PlayerHead";
import { playerHead } from "./PlayerHead.prefab";

const ME = 7;
const OTHER = 12345;

let head: PlayerHead;
let remote: string[];
const isShown = (flag: string) => head.at(`drawn/${flag}`).active;

beforeEach(() => {
  newSession().USER_DATA.userID = ME;
  // The addresses are kept outside the head, so without this those of one test could reach the
  // next.
  userHeaderUrl.clear();
  const root = node("root", [playerHead("head", { box: [100, 100, 74, 74] })]);
  scenes.show(root);
  head = root.child("head")!.get(PlayerHead)!;
  remote = [];
  // Pushing returns the new length, which is above 0, so each load is reported as a success.
  vi.spyOn(head.findHeadIconSpr(), "setRemote").mockImplementation(async (url) => remote.push(`${url}`) > 0);
});

test.each<[string, HeadInfo, string]>([
  ["of a player without a picture", { userId: "10", iconId: 0 }, "heads/3"],
  ["chosen by the screen", { userId: 10, randomIconNum: 9 }, "heads/2"],
  ["of an anonymous player", { userId: OTHER, iconId: 101, isAnonymous: true }, "heads/2"],
  ["of a robot", { userId: OTHER, iconId: 5, isRoomRobot: true }, "heads/robot"],
])("the drawn head %s", (_, info, picture) => {
  head.updateHeadIcon(info);
  // The empty list matters as much as the picture: a drawn head must not cause a fetch, even for
  // the anonymous player who has an iconId.
  expect([head.findHeadIconSpr().picture, remote]).toEqual([picture, []]);
});

test("a newly uploaded picture is fetched, the same one is not", () => {
  // Three updates with the times 1, 1 and 2 may fetch twice, as the second brings nothing new.
  for (const updateTime of [1, 1, 2]) head.updateHeadIcon({ userId: OTHER, iconId: 101, updateTime });
  expect(remote.map((url) => url.split("?")[1])).toEqual(["updateTime=1", "updateTime=2"]);
});

test("a player who comes back to a cleared seat is shown again", () => {
  const info = { userId: OTHER, iconId: 3, playerPos: EPlayerPos.eFacePlayer };
  head.updateHeadIcon(info);
  head.clearPlayerHead();
  // The same info would be skipped on a head that still shows it, so a second fetch proves that
  // clearing forgets it.
  head.updateHeadIcon(info);
  expect([remote.length, isShown("flag_face")]).toEqual([2, true]);
});

test("nobody wears the frame of the player who sat there before", () => {
  vi.spyOn(MultiCategoryResourceManager.instance, "loadResourceById").mockResolvedValue(true);
  head.updateHeadIcon({ userId: OTHER, headFrameId: 5 });
  expect(isShown("head_frame")).toBe(true);
  head.clearPlayerHead();
  // This player has no frame, so the plain border has to come back in place of the one worn
  // before.
  head.updateHeadIcon({ userId: ME });
  expect([isShown("head_frame"), isShown("head_bg")]).toEqual([false, true]);
});

test("a round head fills the frame that it wears", async () => {
  vi.spyOn(MultiCategoryResourceManager.instance, "loadResourceById").mockResolvedValue(true);
  const isRound = () => head.part("drawn/mask", Mask).enabled;
  head.updateHeadIcon({ userId: ME, isCircle: true });
  const seen = [isRound()];
  // Frame 5 comes twice, to see that the head stays square when the frame is already there; 0
  // takes it off again.
  for (const headFrameId of [5, 5, 0]) {
    // The growing length gives the update times 1, 2 and 3, so no update equals the one before.
    head.updateHeadIcon({ userId: ME, isCircle: true, headFrameId, updateTime: seen.length });
    // The frame loads asynchronously, so the mask is read after pending work has settled.
    await vi.dynamicImportSettled();
    seen.push(isRound());
  }
  expect(seen).toEqual([true, false, false, true]);
});

test("what the player changes about himself shows everywhere but on a fitting", () => {
  const change = { userId: ME, updateTime: 3, headurl: "http://new", headFrameId: 0, nickname: "" };
  head.updateHeadIcon({ userId: ME, iconId: 3, isOwner: true, isShowInBag: true });
  EventMgr.emit(EventDefs.User.update_user_head_info, change);
  head.updateHeadIcon({ userId: ME, iconId: 3, isOwner: true });
  // What was fetched up to here is dropped, so the expected list covers the two events below: one
  // about another player, which must add nothing, and one about the own player.
  remote = [];
  EventMgr.emit(EventDefs.User.update_user_head_info, { ...change, userId: OTHER });
  EventMgr.emit(EventDefs.User.update_user_head_info, change);
  // The event says nothing about the owner, so the crown shows that a change is merged into the
  // earlier info and does not replace it.
  expect([remote, isShown("flag_owner")]).toEqual([["http://new?v=1&updateTime=3"], true]);
});

test("a seat tells partner from opponents, and whose picture waits for its review", () => {
  const marks = [EPlayerPos.eSelfPlayer, EPlayerPos.eRightPlayer, EPlayerPos.eFacePlayer].map((playerPos) => {
    // Adding the position to the id makes each seat a different player.
    head.updateHeadIcon({ userId: ME + playerPos, playerPos, isChecking: true });
    // A hidden flag gives false instead of a colour, so one value tells both whether it shows and
    // how.
    return [isShown("flag_face") && head.part("drawn/flag_face", Sprite).color, isShown("flag_checking")];
  });
  // The own seat has no mark, an opponent a blue one and the partner a red one. The note about
  // checking appears on the own head alone, though all three are being checked.
  expect(marks).toEqual([
    [false, true],
    ["#1D6FB8", false],
    ["#BE2A1C", false],
  ]);
});

test("a head is a button only for a screen that wants its taps", () => {
  const tapped = vi.fn();
  const target = {};
  head.setBtnCallBack(tapped, target, "data");
  press(head.node);
  head.clearPlayerHead();
  // Called directly, the handler must do nothing once the head is cleared, so the list below still
  // holds the single tap from before.
  head.clickHeadBtn();
  expect(tapped.mock.calls).toEqual([[head.node, "data"]]);
  // The cleared head no longer takes a press at all, which the helper reports by throwing.
  expect(() => press(head.node)).toThrow();
});
