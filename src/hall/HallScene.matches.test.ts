/*
 * Checks how the hall reacts to match countdowns and notices, mostly by the order of what they set
 * off. Stubs for opening screens, for requests and for closing nodes write into log, which the
 * tests compare as a whole. A test names the standing screens in open, sends a message with call
 * or tell, and runs the callbacks of the last dialog itself. beforeEach stores matches 5 to 9; 5
 * is the usual subject, and the others show which sign-ups are given up for it.
 */
import { create, type MessageInitShape } from "@bufbuild/protobuf";
import { beforeEach, expect, test, vi } from "vitest";
import { newSession } from "../../test/unit/session";
import { bundleMgr } from "../core/BundleMgr";
import { kl } from "../core/kl";
import type { CommonDialogOptions } from "../core/popups/CommonDialog";
import { EMatchBeginType, EMatchCountDown, EMatchNoticeType } from "../wire/matches";
import {
  GDZVMatchInfoSchema,
  RspGDMatchCountDownSchema,
  RspGDMatchNoticeSchema,
  RspGDZVRoundOverSchema,
} from "../wire/messages";
import { onMatchCountDown, onMatchNotice } from "./HallScene.matches";

const {
  eIM_CurrentRank,
  eIM_Eliminate,
  eIM_Eliminate_Team_Leave,
  eIM_Over,
  eIM_QuitSignUp_NotEnough,
  eIM_Start,
  eZVMatchCancel,
} = EMatchNoticeType;
const { eSpecifyNum, eSpecifyTime } = EMatchBeginType;

let session: ReturnType<typeof newSession>;
/** What happens, in its order. */
const log: string[] = [];
/**
 * Logs only the numbers among the arguments: quitMatch(6, 60) becomes "quit 6 60", while a call
 * with just an options object leaves the bare word.
 */
const note =
  (what: string) =>
  (...details: unknown[]) =>
    void log.push([what, ...details.filter((detail) => typeof detail === "number")].join(" "));
/** The screens that stand. */
let open: readonly string[] = [];

/**
 * Logs the last part of the prefab's path, so one that ends in "/im_start" gives "im_start".
 */
const show = async ({ path }: { path: string }) => log.push(path.split("/").at(-1)!);

beforeEach(() => {
  session = newSession();
  log.length = 0;
  open = [];
  vi.spyOn(bundleMgr, "preloadPrefab").mockResolvedValue();
  // Serves for nodes and components alike: whatever stands belongs to match 5, and destroying its
  // node logs "close".
  const find = (name: string) =>
    open.includes(name) ? { matchId: 5, node: { destroy: note("close") } } : undefined;
  Object.assign(session.popLayer, {
    open: show,
    openOnce: show,
    showMatchSignupDialog: note("signup"),
    findPopNodeByName: find,
    findPopComponentByName: find,
    findPopNodeCountByNames: (names: readonly string[]) => names.filter(find).length,
  });
  Object.assign(kl.NET, {
    GUANDAN_MATCH_PROXY: {
      quitMatch: note("quit"),
      quitSignUp: note("withdraw"),
      returnInRoundOver: note("return"),
      infoDetail: note("ask"),
    },
  });
  // Getting ready for 5 gives up 6, which has an instance to quit, and 7, a sign-up with
  // eSpecifyNum. 8 is signed up too but has eSpecifyTime and no instance, so it stays; 9 has no
  // sign-up to lose.
  for (const match of [
    { matchId: 5, beginType: eSpecifyTime, matchName: "每日赛", mySign: 1 },
    { matchId: 6, beginType: eSpecifyTime, mySign: 1, instMatchId: 60 },
    { matchId: 7, beginType: eSpecifyNum, mySign: 1 },
    { matchId: 8, beginType: eSpecifyTime, mySign: 1 },
    { matchId: 9, beginType: eSpecifyNum },
  ]) {
    session.GAME_DATA.putZVMatchInfo(create(GDZVMatchInfoSchema, match));
  }
});

/**
 * Undefined until a dialog has been shown, which the tests use to prove that none came.
 */
const dialog = () => session.popLayer.showCommonDialog1.mock.lastCall?.[0] as CommonDialogOptions | undefined;

/**
 * The fields are spread last, so a test can override any default, such as instMatchId with 0.
 */
const tell = (type: number, fields: MessageInitShape<typeof RspGDMatchNoticeSchema> = {}) =>
  onMatchNotice(
    create(RspGDMatchNoticeSchema, { type, matchId: 5, instMatchId: 50, curRound: 2, ...(fields as object) }),
  );

const call = (fields: MessageInitShape<typeof RspGDMatchCountDownSchema>) => {
  const type = EMatchCountDown.eStart;
  onMatchCountDown(
    create(RspGDMatchCountDownSchema, { type, matchId: 5, seconds: 119, ...(fields as object) }),
  );
};

test.each([
  ["its sign-up", {}, ["quit 6 60", "withdraw 7", "signup"]],
  ["the match", { round: 2, instMatchId: 50 }, ["quit 6 60", "withdraw 7", "return 5 50"]],
])("a call leads to %s, and out of all others that might keep the player from it", (_, fields, steps) => {
  call(fields);
  // The default of 119 seconds is just under two minutes and is announced as 2.
  expect(dialog()?.contentText).toContain("你报名的“每日赛”，2分钟后即将开赛");
  dialog()?.rightCallback?.();
  expect(log).toEqual(steps);
});

test("who gets ready for another match waits no longer for the one that he was in", () => {
  // Moves the running instance from 6 to 5, so 5 is now the one to quit, and its waiting screen
  // closes before 7 is withdrawn. Match 8, for which he gets ready, must not be withdrawn itself.
  session.GAME_DATA.getZVMatchInfo(5)!.instMatchId = 50;
  session.GAME_DATA.getZVMatchInfo(6)!.instMatchId = 0;
  open = ["IMRoundOver"];
  call({ matchId: 8 });
  dialog()?.rightCallback?.();
  expect(log).toEqual(["quit 5 50", "close", "withdraw 7", "signup"]);
});

test("nobody is called to a match that he looks at, or that the hall doesn't know", () => {
  // Match 10 was never stored, so there is nothing to announce.
  call({ matchId: 10 });
  // The stub says that this screen shows match 5, the very one that the next call is about.
  open = ["IMSingleSignup"];
  call({});
  expect(dialog()).toBeUndefined();
});

// Columns are the notice, the screens that stand and the expected log. Only the start gives up
// other matches; an end or an elimination opens its screen unless one that already stands tells
// the player.
test.each([
  ["begins", eIM_Start, [], ["quit 6 60", "withdraw 7", "im_start"]],
  ["is over", eIM_Over, [], ["im_over"]],
  ["is over, which the wait tells", eIM_Over, ["IMRoundOver"], []],
  ["goes on without him", eIM_Eliminate, [], ["im_eliminate"]],
  ["goes on without him, as he reads already", eIM_Eliminate, ["IMEliminate"], []],
  ["waits for the next round", eIM_CurrentRank, [], ["im_round_over"]],
])("a player in the hall hears that his match %s", (_, type, screens, steps) => {
  open = screens;
  // The score is for round 2, the curRound that tell sends; with it the wait for the next round
  // opens im_round_over, without it im_game_over, as the next test shows.
  session.GAME_DATA.saveRoundOver(create(RspGDZVRoundOverSchema, { matchId: 5, round: 2 }));
  tell(type);
  // A notice without an instance must add nothing in any of the rows.
  tell(eIM_CurrentRank, { instMatchId: 0 });
  expect(log).toEqual(steps);
});

test("a player without a score of the round waits for its next deal, and hears there how it goes on", () => {
  tell(eIM_CurrentRank);
  // From here on the deal's own screen stands, so none of the three notices may open another.
  open = ["IMGameOver"];
  for (const type of [eIM_CurrentRank, eIM_Eliminate, eIM_Over]) tell(type);
  expect(log).toEqual(["im_game_over"]);
});

test("passing news are only read", () => {
  tell(eZVMatchCancel, { content: "比赛取消" });
  // Without content there is nothing to read, so the toast count stays at one.
  tell(eZVMatchCancel);
  expect([session.popLayer.showToast.mock.calls, dialog()]).toEqual([[["比赛取消"]], undefined]);
});

test.each([
  ["a sign-up", eIM_QuitSignUp_NotEnough, "IMSignup", ["ask 5", "close"]],
  ["a match", eIM_Eliminate_Team_Leave, "IMRoundOver", ["close"]],
])(
  "when the player has lost %s, the screen on which he waits closes with the dialog",
  (_, type, screen, steps) => {
    open = [screen];
    tell(type);
    // Closing the dialog takes the waiting screen with it. For a lost sign-up the log also holds a
    // fresh request for match 5, made before the screen closes.
    dialog()?.closeCallback?.();
    expect(log).toEqual(steps);
  },
);
