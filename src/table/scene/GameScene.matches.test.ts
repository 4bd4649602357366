/*
 * Sends match notices and countdown calls through a GameScene whose desk, network and pop layer
 * are stubbed. The stubs write what they see into one shared log, so a test can check both the
 * order of steps and that nothing else happened. play and endDeal put a deal into the session,
 * tell and call bring news from the server, and followMatch leads on from the finished deal.
 */
import { create, type MessageInitShape } from "@bufbuild/protobuf";
import { beforeEach, expect, test, vi } from "vitest";
import { startDeal } from "../../../test/unit/deal";
import { endDeal } from "../../../test/unit/ending";
import { answered } from "../../../test/unit/receive";
import { newSession } from "../../../test/unit/session";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import type { CommonDialogOptions } from "../../core/popups/CommonDialog";
import {
  DEALS_TOGETHER,
  EMatchBeginType,
  EMatchCountDown,
  EMatchNoticeType,
  EMatchSignType,
} from "../../wire/matches";
import {
  GDZVMatchInfoSchema,
  GeneralMsgSchema,
  MatchPlayInfoSchema,
  RspGDBuddyRoomInfoSchema,
  RspGDMatchCountDownSchema,
  RspGDMatchNoticeSchema,
  RspGDZVRoundOverSchema,
  RspGDZVRoundStaticsSchema,
  RspInstMatchDetailSchema,
} from "../../wire/messages";
import type { GameDesk } from "../desk/GameDesk";
import type { GamePlayer } from "../seats/GamePlayer";
import { GameScene } from "./GameScene";
import { onMatchCountDown, onMatchNotice } from "./GameScene.matches";
import { followMatch } from "./GameScene.matchOver";

const { eIM_CurrentRank, eIM_Eliminate, eIM_EmptyPlay, eIM_NewGameStart, eIM_Over, eIM_Start } =
  EMatchNoticeType;
const OWN = { matchId: 5, instMatchId: 50 };
const OTHER = { matchId: 6, instMatchId: 60 };

let session: ReturnType<typeof newSession>;
let scene: GameScene;
/** Whether there is still the match to which the player is called. */
let isOn = true;
/** What happens, in its order. */
const log: string[] = [];
/**
 * Makes a stub that logs its name and the numbers it is called with. Other arguments are dropped,
 * so quitting match 5 with instance 50 reads "quit 5 50".
 */
const note =
  (what: string) =>
  (...details: unknown[]) =>
    void log.push([what, ...details.filter((detail) => typeof detail === "number")].join(" "));

/**
 * A screen is logged by the last part of its path. The promise gives the log's new length, a
 * number without isValid, so showDeal neither takes its screen for closed nor destroys it.
 */
const open = async ({ path }: { path: string }) => log.push(path.split("/").at(-1)!);

beforeEach(() => {
  session = newSession();
  log.length = 0;
  isOn = true;
  Object.assign(session.popLayer, {
    open,
    openOnce: open,
    showMatchSignupDialog: async () => note("signup")(),
    findPopComponentByName: () => undefined,
    findPopNodeCountByNames: () => 0,
    // Logged only once a dialog has been shown, so closing a call that nobody made leaves no
    // trace.
    removePopNodeByName: (name: string) => {
      if (name === "IMCountDown" && session.popLayer.showCommonDialog1.mock.calls.length) log.push("hang up");
    },
  });
  // Gives the match's details while isOn, else a general message with result 1. getReady goes on
  // only with the former.
  const infoDetail = answered((matchId: number) => {
    if (isOn)
      EventMgr.emit(
        EventDefs.Match.match_detail,
        create(RspInstMatchDetailSchema, { matchInfo: { matchId } }),
      );
    else
      EventMgr.emit(
        EventDefs.Global.general_msg,
        create(GeneralMsgSchema, { result: 1, reason: "比赛不存在" }),
      );
  });
  Object.assign(kl.NET, {
    GUANDAN_MATCH_PROXY: { quitMatch: note("quit"), returnInRoundOver: note("return"), infoDetail },
    GUANDAN_INVITE_PROXY: { roomActionReq: () => note("leave room")() },
    resumeMsgConsume: () => {},
  });
  const playerList = [{ clearTurn: note("end turn") } as Partial<GamePlayer> as GamePlayer];
  const gameDesk = { hideMatchingLayer: note("clear"), clearGameDesk: () => {}, playerList };
  scene = Object.assign(new GameScene(), { gameDesk: gameDesk as Partial<GameDesk> as GameDesk });
  Object.defineProperty(scene, "gameAnim", { value: { clear: () => {} } });
  vi.spyOn(scene, "unscheduleAll").mockReturnValue();
});

/** A deal of the match at the table: the second of four in round 2, unless told otherwise. */
const play = (progress: MessageInitShape<typeof MatchPlayInfoSchema> = {}) =>
  startDeal({
    gdMatchId: OWN.matchId,
    matchPlayInfo: create(MatchPlayInfoSchema, {
      ...{ instMatchID: OWN.instMatchId, roundNum: 2, playNum: 1, allPlayNum: 4 },
      ...(progress as object),
    }),
  });

const tell = (type: number, fields: MessageInitShape<typeof RspGDMatchNoticeSchema> = {}) =>
  onMatchNotice(scene, create(RspGDMatchNoticeSchema, { ...OWN, type, curRound: 2, ...(fields as object) }));

/**
 * The rows are empty because openNext only counts them: a round is summed when there is one for
 * each seat at the table.
 */
function keepRound(rows: number) {
  const round = { matchId: 5, round: 2 };
  const roundStatics = Array<object>(rows).fill({});
  session.GAME_DATA.saveRoundStatics(create(RspGDZVRoundStaticsSchema, { ...round, roundStatics }));
  session.GAME_DATA.saveRoundOver(create(RspGDZVRoundOverSchema, round));
}

// playNum counts from 0, so 1 is the second deal and 3 the last of four. rows is the size of the
// stored summary, 0 for none. With both eIM_Eliminate and eIM_Over at hand, openNext takes
// eIM_Over and the rostrum opens.
test.each([
  ["the next deal", [eIM_NewGameStart], 0, 1, "game_result"],
  ["the table's summary of the round", [eIM_CurrentRank], 4, 3, "im_round_statics"],
  ["the wait, with a bye", [eIM_CurrentRank], 2, 3, "im_round_over"],
  ["the wait, without any scores", [eIM_CurrentRank], 0, 3, "im_round_over"],
  ["the rostrum", [eIM_Eliminate, eIM_Over], 0, 3, "im_over"],
  ["the way out", [eIM_Eliminate], 0, 3, "im_eliminate"],
])("the end of a deal leads to %s", (_, notices, rows, playNum, next) => {
  play({ playNum });
  endDeal({ places: [1, 2, 3, 4] });
  if (rows) keepRound(rows);
  for (const type of notices) tell(type);
  // Until followMatch has run, the scene awaits nothing and notices are just stored. dropOut also
  // holds back, as this deal ends the round.
  expect(log).toEqual([]);
  followMatch(scene);
  expect(log).toEqual([next]);
});

// The first followMatch goes to showDeal, the second passes it because hasSeenDeal is set. The
// deal with playNum 3 ends the round, hence im_round_over in place of im_game_over.
test.each([
  ["the wait for the next", 1, ["im_round_statics", "im_game_over"]],
  ["the wait for the next round", 3, ["im_round_statics", "im_round_over"]],
])("where all tables deal together a deal's own result comes before %s", async (_, playNum, screens) => {
  session.GAME_DATA.putZVMatchInfo(create(GDZVMatchInfoSchema, { ...OWN, shuffle: DEALS_TOGETHER }));
  const later = vi.spyOn(scene, "scheduleOnce").mockReturnValue();
  play({ playNum });
  endDeal({ places: [1, 2, 3, 4] });
  tell(eIM_CurrentRank);
  followMatch(scene);
  await vi.waitFor(() => expect(later).toHaveBeenCalledWith(expect.anything(), 3));
  expect(log).toEqual(screens.slice(0, 1));
  // The callback reaches the next open before it first waits, so the screen is in the log as soon
  // as the call returns.
  later.mock.lastCall![0]();
  expect(log).toEqual(screens);
});

// Finding no notice, followMatch sets awaitsMatch. The first ranking opens the screen and clears
// the flag, so the second is merely stored.
test("when the server is late, its news lead on as they come, once", () => {
  play({ playNum: 3 });
  endDeal({ places: [1, 2, 3, 4] });
  followMatch(scene);
  expect(log).toEqual([]);
  tell(eIM_CurrentRank);
  tell(eIM_CurrentRank);
  expect(log).toEqual(["im_round_over"]);
});

// Instance 51 is not the one at the table, so its notice opens nothing. The bye in deal 3 of round
// 2 raises playNum from 1 to 2. The one in deal 2 of round 3 moves on to that round and sets
// playNum to 2 - 1 = 1.
test("who drops out in the middle of a round hears it at once, and a deal without opponents is counted", () => {
  const { matchPlayInfo } = play();
  tell(eIM_Eliminate, { instMatchId: 51 });
  tell(eIM_Eliminate);
  expect(log).toEqual(["im_eliminate"]);
  tell(eIM_EmptyPlay, { param1: 3 });
  expect(matchPlayInfo).toMatchObject({ roundNum: 2, playNum: 2 });
  tell(eIM_EmptyPlay, { curRound: 3, param1: 2 });
  expect(matchPlayInfo).toMatchObject({ roundNum: 3, playNum: 1 });
});

// No deal is started here. The open IMRoundOver with match 5 makes the notice one the player waits
// for, while match 6 brings no dialog. Turns end at once, but the match is quit only from the
// dialog's button.
test("who has watched others in a break still hears that he is out, and is called to no turn", () => {
  const wait = { matchId: OWN.matchId };
  const findPopComponentByName = (name: string) => (name === "IMRoundOver" ? wait : undefined);
  Object.assign(session.popLayer, { findPopComponentByName });
  tell(EMatchNoticeType.eIM_Eliminate_Team_Leave, OTHER);
  expect(session.popLayer.showCommonDialog1).not.toHaveBeenCalled();
  tell(EMatchNoticeType.eIM_Eliminate_Team_Leave);
  const dialog = session.popLayer.showCommonDialog1.mock.lastCall?.[0] as CommonDialogOptions;
  dialog.rightCallback?.();
  expect(log).toEqual(["end turn", "quit 5 50"]);
});

const call = (fields: MessageInitShape<typeof RspGDMatchCountDownSchema>) => {
  const type = EMatchCountDown.eStart;
  onMatchCountDown(scene, create(RspGDMatchCountDownSchema, { ...OTHER, type, ...(fields as object) }));
  return session.popLayer.showCommonDialog1.mock.lastCall?.[0] as CommonDialogOptions;
};

/** While he still plays the own one. */
const signedUpFor = (beginType: number) => {
  const { matchId } = OTHER;
  for (const match of [
    { ...OWN, matchName: "快赛", playing: 1 },
    { matchId, beginType, matchName: "<b>赛", signType: EMatchSignType.eTeam },
  ]) {
    session.GAME_DATA.putZVMatchInfo(create(GDZVMatchInfoSchema, match));
  }
};

// 300 seconds are told as 5 minutes, 59 as seconds. Match 7 was not stored, so its name stays
// empty.
test("a call says how long there is, and what the player gives up", () => {
  play();
  signedUpFor(EMatchBeginType.eSpecifyTime);
  session.GAME_DATA.buddyRoomInfo = create(RspGDBuddyRoomInfoSchema, { roomNo: 1 });
  expect(call({ seconds: 300 }).contentText).toBe(
    "你报名的“&lt;b>赛”，5分钟后即将开赛，请做好准备。\n如比赛开始前未进入比赛，则你的队伍视为弃赛。参加比赛后，好友房将解散！\n前往准备，将退出还未打完的“快赛”！",
  );
  expect(call({ seconds: 59, matchId: 7 }).contentText).toContain("你报名的“”，59秒后即将开赛");
});

// Without a round the match has not begun, and signing up comes first. Round 2 with instance 60
// counts as running: no signup, and the return is sent last, after the table is cleared.
test.each([
  ["a match that is yet to begin", {}, ["signup", "quit 5 50", "leave room", "clear"]],
  ["a match in its break", { round: 2 }, ["quit 5 50", "leave room", "clear", "return 6 60"]],
])(
  "on the way to %s the player leaves what he is in before the table forgets it",
  async (_, fields, steps) => {
    play();
    signedUpFor(EMatchBeginType.eSpecifyTime);
    session.GAME_DATA.buddyRoomInfo = create(RspGDBuddyRoomInfoSchema, { roomNo: 1 });
    call(fields).rightCallback?.();
    await vi.waitFor(() => expect(log).toEqual(steps));
  },
);

// Match 7 is not the one calling, so its cancellation leaves the dialog alone. With isOn false the
// late press on the button brings a refusal, getReady stops there, and the log gains neither a
// quit nor a clear.
test("a match that is called off calls nobody, and keeps nobody from his deal", async () => {
  play();
  const { rightCallback } = call({});
  tell(EMatchNoticeType.eIM_QuitSignUp_NotEnough, { matchId: 7 });
  expect(log).toEqual([]);
  tell(EMatchNoticeType.eIM_QuitSignUp_NotEnough, OTHER);
  expect(log).toEqual(["hang up"]);
  expect(session.popLayer.showToast).toHaveBeenLastCalledWith("开赛人数不足，系统已自动为你取消报名！");
  isOn = false;
  rightCallback?.();
  await vi.waitFor(() => expect(session.popLayer.showToast).toHaveBeenLastCalledWith("比赛不存在"));
  expect(log).toEqual(["hang up"]);
});

// Only a match with a specified time makes the player quit his own first. No buddy room is stored,
// so no row has "leave room".
test.each([
  [EMatchBeginType.eSpecifyTime, ["quit 5 50", "im_start"]],
  [EMatchBeginType.eSpecifyNum, ["im_start"]],
])("another match begins: %i", (beginType, steps) => {
  play();
  signedUpFor(beginType);
  tell(eIM_Start, OTHER);
  expect(log).toEqual(steps);
});

test("at the table a player reads why another match goes on without him", () => {
  play();
  tell(EMatchNoticeType.eZVMatchCancel, { ...OTHER, content: "“快赛”还没有打完" });
  expect(session.popLayer.showToast.mock.calls).toEqual([["“快赛”还没有打完"]]);
});
