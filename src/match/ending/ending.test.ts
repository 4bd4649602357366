/*
 * Opens the end screens directly on a new popup layer, with hand-built notices and a mocked match
 * proxy in place of a server. A notice goes in as the argument of `open`, while the match's detail
 * comes either by event afterwards or from `GAME_DATA`, where a test has put it before. The tests
 * then check what the screens read, which others they close, and whether confirming leads to the
 * hall, to a new sign-up or back to a table.
 */
import { create, type MessageInitShape } from "@bufbuild/protobuf";
import { beforeEach, expect, test, vi } from "vitest";
import { startDeal } from "../../../test/unit/deal";
import { newPopLayer } from "../../../test/unit/popLayer";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { PrefabConf } from "../../core/PrefabConf";
import { Label, type Node, press, RichText, Sprite } from "../../engine";
import { usePlatform } from "../../platform";
import { EMatchNoticeType, EMatchScoreType, EMatchType } from "../../wire/matches";
import {
  type GDZVMatchInfoSchema,
  RspGDMatchNoticeSchema,
  RspInstMatchDetailSchema,
} from "../../wire/messages";

const { Guandan, Match } = EventDefs;
const { im_eliminate, im_over, im_round_over, im_usertop } = PrefabConf.Hall;

let session: Awaited<ReturnType<typeof newPopLayer>>;
/**
 * The tests compare absolute numbers of calls, so these have to stand at zero when a test begins.
 */
const ask = { infoDetail: vi.fn(), prizeMatchList: vi.fn(), normalMatchList: vi.fn(), userTop: vi.fn() };
const leave = vi.fn();

beforeEach(async () => {
  session = await newPopLayer();
  Object.assign(kl.NET, { GUANDAN_MATCH_PROXY: ask });
  EventMgr.on(Guandan.exit_go_hall_scene, leave, leave);
});

/**
 * Both ends of a range count: place 2 still gets the first award, place 3 the second, and place 10
 * none.
 */
const awards = [
  { beginRankNo: 1, endRankNo: 2, awardName: "3万金币" },
  { beginRankNo: 3, endRankNo: 9, awardName: "20积分" },
];
/**
 * Match 5 unless `match` says otherwise. The name holds a tag on purpose, to show that rich text
 * escapes it.
 */
const detailOf = (match: MessageInitShape<typeof GDZVMatchInfoSchema>) =>
  create(RspInstMatchDetailSchema, {
    awards,
    matchInfo: { matchId: 5, matchName: "<b>赛", ...(match as object) },
  });

const noticeOf = (fields: MessageInitShape<typeof RspGDMatchNoticeSchema>) =>
  create(RspGDMatchNoticeSchema, { matchId: 5, instMatchId: 50, ...(fields as object) });

/**
 * Reads the visible parts of the outcome in order, one text for each. A certificate's rich text
 * comes first, then the place in a wreath, then an award's name. Tags are stripped, but an escaped
 * `&lt;b>` has no opening bracket and stays.
 */
function read(screen: Node) {
  const outcome = screen.find("body/outcome")!;
  const shown = outcome.children.filter(({ active }) => active);
  return shown.map((part) => {
    const text = part
      .child("rt_award")
      ?.get(RichText)
      ?.text.replace(/<[^>]+>/g, "");
    return text ?? (part.child("lbCurRank") ?? part.child("lb_name"))!.get(Label)!.text;
  });
}

// With 2, 5, 1 the wreath reads the second number, place 5, while the award is that of the first,
// 2, from the range 1 to 2. With 4, 4, 0 nothing is won although 4 lies within 3 to 9. Place 10
// lies outside both ranges, so a match among friends shows its certificate alone.
test.each([
  ["an award", { matchType: EMatchType.eESport }, [2, 5, 1], "match/title-win", ["第5名", "3万金币"]],
  ["nothing", { matchType: EMatchType.eInstMatch }, [4, 4, 0], "match/title-lose", ["第4名"]],
  [
    "a certificate from friends",
    { matchType: EMatchType.eSelfBuild },
    [10, 10, 1],
    "match/title-lose",
    ["第10名", "祝贺你在&lt;b>赛比赛中荣获第10名，特发此证，以资奖励。"],
  ],
])("a match ends with %s", async (_, match, [param1, param2, param3], title, reads) => {
  const screen = (await session.layer.open(im_over, noticeOf({ param1, param2, param3 })))!;
  expect(ask.infoDetail).toHaveBeenCalledWith(5, 50);
  // The detail of another match comes first and must leave the name empty.
  EventMgr.emit(Match.match_detail, detailOf({ matchId: 6, matchName: "别的比赛" }));
  expect(screen.find("body/lb_match_name")!.get(Label)!.text).toBe("");
  EventMgr.emit(Match.match_detail, detailOf({ ...match, scoreType: EMatchScoreType.eRoundScore }));
  expect([screen.find("body/title")!.get(Sprite)!.picture, read(screen)]).toEqual([title, reads]);
  expect(screen.find("body/buttons/btn_topInfo")!.active).toBe(true);
});

test("the phone's back gesture leads on from a result", async () => {
  // Keeps the handler that the screen registers, so the test can play the gesture itself. The
  // handler's `true` says that the gesture has been dealt with.
  const holdBack = vi.fn((_answer: () => boolean) => () => {});
  usePlatform({ holdBack });
  await session.layer.open(im_over, noticeOf({ param1: 4 }));
  expect([holdBack.mock.lastCall?.[0](), leave.mock.calls.length]).toEqual([true, 1]);
});

test("the ranking that a player has read while he waited is gone with the wait", async () => {
  const match = { matchId: 5, instMatchId: 50 };
  // The ranking is opened on top of the wait, and the result has to clear away both.
  await session.layer.open(im_round_over, { currRank: noticeOf({ type: EMatchNoticeType.eIM_CurrentRank }) });
  await session.layer.open(im_usertop, match);
  await session.layer.open(im_over, noticeOf({ param1: 4 }));
  const screens = session.layer.node.children.map(({ name }) => name);
  expect(screens.filter((name) => name.startsWith("IM"))).toEqual(["IMOver"]);
});

test("who may play the match again is asked, and signs up at a cleared table", async () => {
  const { GAME_DATA, layer } = session;
  const clear = vi.fn();
  EventMgr.on(Guandan.clear_game_scene, clear, clear);
  const dialog = vi.spyOn(layer, "showCommonDialog1").mockResolvedValue(undefined);
  const signUp = vi.spyOn(layer, "showMatchSignupDialog").mockImplementation(async () => {
    // The result must still be open while the sign-up is asked for; it is gone once the answer has
    // been dealt with.
    expect(layer.findPopNodeByName("IMOver")).toBeDefined();
    return undefined;
  });
  const signEndTime = Date.now() + 60_000;
  // Three ways on: agree and sign up, close the question and leave, or leave unasked because the
  // sign-up ended at 1 ms after the epoch, long ago.
  for (const [answer, signEnd] of [
    ["rightCallback", signEndTime],
    ["closeCallback", signEndTime],
    [undefined, 1],
  ] as const) {
    // Stored before the screen opens, so that the end of the sign-up is known when the button is
    // pressed.
    GAME_DATA.putInstMatchDetail(detailOf({ matchType: EMatchType.eESport, signEndTime: signEnd }));
    dialog.mockClear();
    const screen = (await layer.open(im_over, noticeOf({ param1: 1 })))!;
    press(screen.find("body/buttons/btn_sure")!);
    // The defaults leave `options` undefined when no dialog was shown, which is what the third
    // case expects.
    const [[options] = []] = dialog.mock.calls;
    if (answer) await options?.[answer]?.();
    expect([!!options, screen.isValid]).toEqual([!!answer, false]);
  }
  // Summed over the three rounds: one agreement clears the table with `true` and signs up, and the
  // two others leave.
  expect([clear.mock.calls, signUp.mock.calls.length, leave.mock.calls.length]).toEqual([[[true]], 1, 2]);
});

test("who has dropped out of one match stays at the table of another", async () => {
  const { GAME_DATA, layer } = session;
  GAME_DATA.putInstMatchDetail(detailOf({ matchType: EMatchType.eESport }));
  // Drops out of match 5 at place 3, which falls into the range 3 to 9. The counts it returns add
  // up over both calls.
  const confirm = async () => {
    const notice = noticeOf({ type: EMatchNoticeType.eIM_Eliminate, param1: 3, param3: 1 });
    const screen = (await layer.open(im_eliminate, notice))!;
    expect(read(screen)).toEqual(["第 3 名!", "20积分"]);
    press(screen.find("body/buttons/btn_sure")!);
    return [screen.isValid, leave.mock.calls.length, ask.prizeMatchList.mock.calls.length];
  };
  // He sits at a table of match 6, so confirming closes the screen without leaving; the list of
  // matches is asked for anew all the same.
  startDeal({ gdMatchId: 6 });
  expect(await confirm()).toEqual([false, 0, 1]);
  // Now the table belongs to the match he has dropped out of, and confirming does leave.
  startDeal({ gdMatchId: 5 });
  expect(await confirm()).toEqual([false, 1, 2]);
});
