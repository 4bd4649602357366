/*
 * Follows the player through the screens around a round, in a pop layer with mocks for the match
 * proxy and the phone. A test puts news into `GAME_DATA` or starts a deal, opens a screen, then
 * emits events or advances `clock`, and reads the outcome from the nodes. Saved news stands for
 * what had come before a screen looked, emitted news for what reaches an open one. Screens that
 * open others do so asynchronously, so most such steps wait for names instead of looking at once.
 */
import { create, type MessageInitShape } from "@bufbuild/protobuf";
import { beforeEach, expect, test, vi } from "vitest";
import { PLAYERS, startDeal } from "../../../test/unit/deal";
import { endDeal } from "../../../test/unit/ending";
import { newPopLayer } from "../../../test/unit/popLayer";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { PrefabConf } from "../../core/PrefabConf";
import { clock, Digits, Label, type Node, press, RichText, Sprite } from "../../engine";
import { EInstMatchReqType, EMatchCountDown, EMatchNoticeType, EMatchSignType } from "../../wire/matches";
import {
  GDZVMatchInfoSchema,
  type InstMatchTableInfoSchema,
  MatchPlayInfoSchema,
  RspGDMatchCountDownSchema,
  RspGDMatchNoticeSchema,
  RspGDZVRoundOverSchema,
  RspGDZVRoundStaticsSchema,
  RspInstMatchTableListSchema,
} from "../../wire/messages";
import { IMTable } from "./IMTable";

const { Guandan, Match } = EventDefs;
const { im_game_over, im_over, im_round_over, im_round_statics, im_start } = PrefabConf.Hall;
const { eIM_CurrentRank, eIM_Eliminate, eIM_Over } = EMatchNoticeType;
const MATCH = { matchId: 5, instMatchId: 50 };
/**
 * Notices call the round `curRound`, the other messages `round`, hence a second set of defaults.
 */
const ROUND = { matchId: 5, round: 2 };

const ask = { infoDetail: vi.fn(), quitMatch: vi.fn(), leaveInRoundOver: vi.fn(), instMatchDataReq: vi.fn() };
const phone = { vibrate: vi.fn() };
let session: Awaited<ReturnType<typeof newPopLayer>>;

beforeEach(async () => {
  session = await newPopLayer();
  Object.assign(kl, { PHONE_TOOL: phone });
  Object.assign(kl.NET, { GUANDAN_MATCH_PROXY: ask });
  const signType = EMatchSignType.eSingle;
  // With three rounds the default round 2 has one after it, while round 3 is the last. Many cases
  // below differ in just that.
  session.GAME_DATA.putZVMatchInfo(create(GDZVMatchInfoSchema, { ...MATCH, signType, roundCount: 3 }));
});

/**
 * Later fields win, so a test names only what matters to it. What is left out is 0, as protobuf
 * has it: no tables that still play (`param2`) and no seconds of rest (`param3`).
 */
const noticeOf = (type: number, fields: MessageInitShape<typeof RspGDMatchNoticeSchema> = {}) =>
  create(RspGDMatchNoticeSchema, { ...MATCH, type, curRound: 2, ...(fields as object) });
const rank = (fields?: MessageInitShape<typeof RspGDMatchNoticeSchema>) =>
  noticeOf(eIM_CurrentRank, { param1: 8, ...(fields as object) });

const overOf = (round: number) => create(RspGDZVRoundOverSchema, { ...ROUND, round });
/**
 * All rows tie in `dScore`, and `levelScore` runs 0, 1, 0, 1, so neighbours differ only in the
 * second score.
 */
const staticsOf = (round: number, rows: number, playNo = 0) =>
  create(RspGDZVRoundStaticsSchema, {
    ...ROUND,
    ...{ round, playNo },
    roundStatics: PLAYERS.slice(0, rows).map((userId, i) => ({ userId, dScore: 6, levelScore: i % 2 })),
  });

/** Of all screens that stand. */
const names = () =>
  session.layer.node.children.map(({ name }) => name).filter((name) => name.startsWith("IM"));
/** However long the next one takes to load. */
const expectScreens = (expected: readonly string[]) => vi.waitFor(() => expect(names()).toEqual(expected));

/**
 * The markup is stripped, so that the tests compare only what the player reads.
 */
const tip = (screen: Node) =>
  screen
    .find("body/panel/tip")!
    .get(RichText)!
    .text.replace(/<[^>]+>/g, "");

// 119 seconds read as 2 minutes and 60 as 1 minute, but 59 still as seconds. With no tables left
// the line depends on whether the round is the last and whether a rest follows.
test.each([
  ["its other tables", { param2: 3 }, 119, "剩余 3 桌未打完，预估需要等待 2 分钟，进入下一轮"],
  ["the last of them", { param2: 1 }, 59, "剩余 1 桌未打完，预估需要等待 59 秒，进入下一轮"],
  ["the winners", { param2: 1, curRound: 3 }, 60, "剩余 1 桌未打完，预估需要等待 1 分钟，确定最终排名"],
  ["the next round", {}, 0, "即将进入下一轮"],
  ["its places", { curRound: 3 }, 0, "等待排名"],
  ["a rest to end", { param3: 90 }, 0, "下一轮开赛倒计时： 01:30"],
])("after a round a player waits for %s", async (_, fields, seconds, reads) => {
  const currRank = rank(fields);
  const screen = (await session.layer.open(im_round_over, { currRank }))!;
  const countDown = { ...MATCH, type: EMatchCountDown.eRoundEnd, round: currRank.curRound, seconds };
  if (seconds) EventMgr.emit(Match.countdown, create(RspGDMatchCountDownSchema, countDown));
  // A countdown of match 6 has to be ignored. Where tables still play, the text would otherwise
  // speak of 7 seconds.
  EventMgr.emit(Match.countdown, create(RspGDMatchCountDownSchema, { ...countDown, matchId: 6, seconds: 7 }));
  expect(tip(screen)).toBe(reads);
});

// The notice promises a rest of 25 seconds, but the saved elimination counts as an end, so the
// player reads about places instead. The screen hands that same notice on after 4 seconds.
test("who is out already doesn't read when the others' next round begins", async () => {
  session.GAME_DATA.saveMatchNotice(noticeOf(eIM_Eliminate));
  const screen = (await session.layer.open(im_round_over, { currRank: rank({ param3: 25 }) }))!;
  expect(tip(screen)).toBe("等待排名");
  clock.advance(4);
  await expectScreens(["IMEliminate"]);
});

test("when the other tables need longer than was to be expected, the player reads no time any more", async () => {
  const screen = (await session.layer.open(im_round_over, { currRank: rank({ param2: 2 }) }))!;
  const countDown = { ...MATCH, type: EMatchCountDown.eRoundEnd, round: 2, seconds: 20 };
  EventMgr.emit(Match.countdown, create(RspGDMatchCountDownSchema, countDown));
  clock.advance(19);
  // After 19 seconds the text still says 20: the estimate is written once and not counted down.
  // When the 20 seconds are over, `waitOn` writes the line anew without a time.
  expect(tip(screen)).toBe("剩余 2 桌未打完，预估需要等待 20 秒，进入下一轮");
  clock.advance(2);
  expect(tip(screen)).toBe("剩余 2 桌未打完");
});

// The other match shares `matchId` 5 and differs only in `instMatchId`, 51 against 50. An earlier
// round is dropped as well, so in both cases the wait stays.
test.each([
  ["the end of another match", noticeOf(eIM_Over, { instMatchId: 51 }), "IMRoundOver"],
  ["the end of the match", noticeOf(eIM_Over), "IMOver"],
  ["being out", noticeOf(eIM_Eliminate), "IMEliminate"],
  ["an earlier round", rank({ curRound: 1 }), "IMRoundOver"],
  ["a later round", rank({ curRound: 3 }), "IMRoundStatics"],
])("from the wait between rounds %s leads on", async (_, notice, next) => {
  startDeal();
  // Only the later round makes use of these: with them saved, the way on leads to the summary of
  // round 3.
  session.GAME_DATA.saveRoundStatics(staticsOf(3, 4));
  await session.layer.open(im_round_over, { currRank: rank({ param2: 1 }) });
  EventMgr.emit(Match.notice, notice);
  // `goOn` opens a later round after 0.2 seconds, so 0.3 is just past it.
  clock.advance(0.3);
  await expectScreens([next]);
});

test("nobody waits for a match that has ended while the wait was on its way", async () => {
  const wait = () => session.layer.open(im_round_over, { currRank: rank() });
  const end = () => session.layer.open(im_over, noticeOf(eIM_Over));
  await wait();
  await end();
  expect(names()).toEqual(["IMOver"]);
  session.layer.removeAllPopNode();
  // Now both are on their way at once, and the end was asked for first. The wait must not be left
  // standing beside it.
  await Promise.all([end(), wait()]);
  expect(names()).toEqual(["IMOver"]);
});

test("the scores that a player looks at stay when another table ends", async () => {
  session.GAME_DATA.saveRoundOver(overOf(2));
  const screen = (await session.layer.open(im_round_over, { currRank: rank({ param2: 3 }) }))!;
  const details = screen.find("body/tip_score_detail")!;
  // With tables still playing the details start closed. `showScores` opens them by itself only
  // when `param2` is 0.
  expect(details.active).toBe(false);
  press(screen.find("body/panel/btn_score_detail")!);
  // Same round, fewer tables: this goes through `refresh`, which runs `updateUI` again on the same
  // nodes. The details must come out of that as the player left them.
  EventMgr.emit(Match.notice, rank({ param2: 2 }));
  expect(details.active).toBe(true);
});

test("when the last table ends nothing stands in its place until something else does", async () => {
  const screen = (await session.layer.open(im_round_over, { currRank: rank({ param2: 1 }) }))!;
  const tables = screen.find("body/match_table")!;
  const empty = tables.find("sv_table/empty")!;
  const tell = (tableInfo: MessageInitShape<typeof InstMatchTableInfoSchema>[]) =>
    EventMgr.emit(
      Match.match_table_list,
      create(RspInstMatchTableListSchema, { ...MATCH, round: 2, tableInfo }),
    );
  tell([{ tableId: 3, tableNo: 3, playNo: 1 }]);
  // An empty list isn't passed on to the paged list, so neither the block nor its `empty` node
  // changes. The notice with 0 tables then hides the whole block.
  tell([]);
  expect([tables.active, empty.active]).toEqual([true, false]);
  EventMgr.emit(Match.notice, rank());
  expect(tables.active).toBe(false);
});

test("who quits while a table that he wants to watch is still on its way doesn't see it", async () => {
  const { GAME_DATA, layer } = session;
  const tableInfo = [{ tableId: 3, tableNo: 3, playNo: 1 }];
  GAME_DATA.saveMatchTableList(create(RspInstMatchTableListSchema, { ...MATCH, round: 2, tableInfo }));
  const screen = (await layer.open(im_round_over, { currRank: rank({ param2: 1 }) }))!;
  press(screen.find("body/match_table")!.inChildren(IMTable)[0]!.at("btn_watch"));
  expect(GAME_DATA.matchVisit.hears(MATCH.matchId)).toBe(true);
  // Destroying the screen takes the visit back at once, without waiting for the table to open.
  screen.destroy();
  expect(GAME_DATA.matchVisit.hears(MATCH.matchId)).toBe(false);
  const about = { ...MATCH, Param1: "3" };
  const { eLeaveWatchTable, eWatchTable } = EInstMatchReqType;
  // One request to watch is matched by one to leave, both with the table's id as a string.
  expect(ask.instMatchDataReq.mock.calls).toEqual([
    [eWatchTable, about],
    [eLeaveWatchTable, about],
  ]);
});

test("a bye is told, and what the round has brought shows all the same", async () => {
  const toast = vi.spyOn(session.layer, "showToast");
  // A single row instead of four makes this a round in which the player has nobody to play
  // against.
  session.GAME_DATA.saveRoundStatics(staticsOf(3, 1));
  session.GAME_DATA.saveRoundOver(overOf(3));
  await session.layer.open(im_game_over, { currRank: rank({ param2: 1 }) });
  EventMgr.emit(Match.notice, rank({ curRound: 3 }));
  clock.advance(0.3);
  // There is no summary in between: the bye leads straight to the wait, which finds the saved
  // round result.
  await expectScreens(["IMRoundOver"]);
  expect(toast.mock.calls).toEqual([["你第3轮轮空，请等待其他用户打完", 10]]);
});

test("a player leaves a rest for a while, and a round that goes on for good", async () => {
  const dialog = vi.spyOn(session.layer, "showCommonDialog1").mockResolvedValue(undefined);
  const leave = async (fields: MessageInitShape<typeof RspGDMatchNoticeSchema>) => {
    dialog.mockClear();
    const screen = (await session.layer.open(im_round_over, { currRank: rank(fields) }))!;
    press(screen.find("im_topmenu/btn_back")!);
    // The mocked dialog never calls back, so the test itself runs the callback of the button that
    // leaves: the left one if it reads 退赛, otherwise the right one. Without a dialog `options` is
    // undefined and nothing more is run.
    const options = dialog.mock.calls[0]?.[0];
    (options?.leftBtnText === "退赛" ? options.leftCallback : options?.rightCallback)?.();
    const left = ask.leaveInRoundOver.mock.calls.map(([{ matchId, instMatchId }]) => [matchId, instMatchId]);
    return [!!options, screen.isValid, left, ask.quitMatch.mock.calls];
  };
  const own = [5, 50];
  // In turn: whether the player was asked, whether the screen still stands, which rounds were left
  // and which matches quit. The last two lists grow from call to call, as only the dialog's mock
  // is cleared. After the last round he goes unasked, from a rest he only leaves the round, and
  // while tables play he quits the match.
  expect(await leave({ curRound: 3 })).toEqual([false, false, [own], []]);
  expect(await leave({ param3: 60 })).toEqual([true, false, [own, own], []]);
  expect(await leave({ param2: 2 })).toEqual([true, false, [own, own], [own]]);
});

test("the first score in which two sides differ decides, and equal sides have both won", async () => {
  startDeal();
  const statics = staticsOf(2, 4, 2);
  const hasWon = async () => {
    const screen = (await session.layer.open(im_round_statics, { roundStatics: statics }))!;
    const next = screen.find("body/next/lb_playnum")!.get(Label)!.text;
    return [screen.find("body/title")!.get(Sprite)!.picture, next];
  };
  // 6 to 6 in `dScore`, then 0 to 1 in `levelScore`: the own side has lost. With no countdown
  // saved the next deal is counted from 10.
  expect(await hasWon()).toEqual(["table/result-lose", "即将开始第3副牌(10)"]);
  // 7 to 6 in the first score now outweighs the second, in which the own side is still behind.
  statics.roundStatics[0]!.dScore = 7;
  const seconds = { ...MATCH, round: 2, type: EMatchCountDown.eNextDeal, seconds: 15 };
  session.GAME_DATA.saveMatchCountDown(create(RspGDMatchCountDownSchema, seconds));
  // The saved countdown takes the place of the default: its 15 seconds start at 12 on the label.
  expect(await hasWon()).toEqual(["table/result-win", "即将开始第3副牌(12)"]);
  for (const row of statics.roundStatics) Object.assign(row, { dScore: 1, levelScore: 1 });
  expect((await hasWon())[0]).toBe("table/result-win");
});

test("the result of a deal has the places, the points and what they are made of", async () => {
  startDeal({
    gdMatchId: 5,
    matchPlayInfo: create(MatchPlayInfoSchema, { basePoint: 10 }),
  });
  // Places and points go by player: the first and the third are partners, take places 1 and 2, and
  // get 40 each.
  const overData = endDeal({ places: [1, 3, 2, 4], points: [40, 0, 40, 0] });
  const screen = (await session.layer.open(im_round_statics, { currRank: rank(), overData }))!;
  clock.advance(1);
  const rows = ["own/first", "own/second", "other/first", "other/second"].map((row) => {
    const line = screen.find(`body/vs/${row}`)!;
    return [line.find("rank_icon/icon_rank")!.get(Sprite)!.picture, line.child("lb_gold")!.get(Digits)!.text];
  });
  expect(rows).toEqual([
    ["table/place-1", "+40"],
    ["table/place-2", "+40"],
    ["table/place-3", "+0"],
    ["table/place-4", "+0"],
  ]);
  const texts = ["lb_basescore", "lb_multiple"].map(
    (name) => screen.find(`body/stake/${name}`)!.get(Label)!.text,
  );
  // Without `roundStatics` the screen shows a deal, so the stake is filled and the columns of the
  // round are hidden.
  expect([...texts, screen.find("body/players")!.active]).toEqual(["底分：10", "倍数：4", false]);
});

test.each([
  ["goes on to the wait", true, ["IMRoundOver"]],
  ["closes when the table has been cleared", false, []],
])("after a while the summary of a round %s", async (_, isHeld, left) => {
  startDeal();
  // Ending the deal leaves `overData` behind, which `goOn` needs to open the wait. Without it the
  // summary just closes.
  if (isHeld) endDeal({ places: [1, 2, 3, 4] });
  await session.layer.open(im_round_statics, {
    currRank: rank(),
    roundStatics: staticsOf(2, 4),
    roundOver: overOf(2),
  });
  clock.advance(5);
  await expectScreens(left);
});

test("the wait between rounds counts down from news that came while it was on its way", async () => {
  startDeal();
  endDeal({ places: [1, 2, 3, 4] });
  const currRank = rank({ param3: 25 });
  await session.layer.open(im_round_statics, {
    currRank,
    roundStatics: staticsOf(2, 4),
    roundOver: overOf(2),
  });
  clock.advance(5);
  // By now the summary has asked for the wait with the older notice of 25 seconds. Only the
  // look-up in `updateUI` of the new screen can find this one, so a count from 15 proves that it
  // was made.
  session.GAME_DATA.saveMatchNotice(rank({ param3: 15 }));
  await expectScreens(["IMRoundOver"]);
  expect(tip(session.layer.findPopNodeByName("IMRoundOver")!)).toBe("下一轮开赛倒计时： 00:15");
});

test("the last deal of a round leads from the wait for the next deal to that for the next round", async () => {
  const played = (playNum: number) =>
    startDeal({
      matchPlayInfo: create(MatchPlayInfoSchema, { roundName: "预选赛", allPlayNum: 4, playNum }),
    });
  played(1);
  const screen = (await session.layer.open(im_game_over, { currRank: rank() }))!;
  expect([screen.find("im_topmenu/plaque/title")!.get(Label)!.text, tip(screen)]).toEqual([
    "预选赛（本轮总共4局）",
    "即将开局",
  ]);
  // `playNum` 1 means waiting for deal 3, so 3 below stands for the last of the four.
  expect(screen.find("body/panel/lbWaitingTip")!.get(Label)!.text).toBe("等待第3局开赛");
  played(3);
  EventMgr.emit(Match.notice, rank({ param2: 1 }));
  clock.advance(0);
  await expectScreens(["IMRoundOver"]);
});

test("the call to a match fades when the cards are dealt", async () => {
  const screen = (await session.layer.open(im_start, noticeOf(EMatchNoticeType.eIM_Start)))!;
  EventMgr.emit(Guandan.game_start, startDeal());
  // The fade takes 0.6 seconds: at 0.5 the screen still stands, at 0.7 it is gone.
  clock.advance(0.5);
  expect(screen.isValid).toBe(true);
  clock.advance(0.2);
  expect(screen.isValid).toBe(false);
});

// No deal has been started here, so the title is made from the round's number and `playCount`, and
// the tip can't tell which deal comes next.
test("who has started the game anew waits for the next deal until he hears that the round is over", async () => {
  session.GAME_DATA.putZVMatchInfo(create(GDZVMatchInfoSchema, { ...MATCH, roundCount: 3, playCount: 4 }));
  const screen = (await session.layer.open(im_game_over, { currRank: rank({ param2: 2 }) }))!;
  const texts = ["im_topmenu/plaque/title", "body/panel/lbWaitingTip"].map(
    (path) => screen.find(path)!.get(Label)!.text,
  );
  expect(texts).toEqual(["第2轮（本轮总共4局）", "等待下一局开赛"]);
  // A table that still plays changes only the tip. The screen moves on once the round's result is
  // saved and a notice with 0 tables comes.
  EventMgr.emit(Match.notice, rank({ param2: 1 }));
  expect(tip(screen)).toBe("等待剩余 1 桌完成比赛后进入下一局");
  session.GAME_DATA.saveRoundOver(overOf(2));
  EventMgr.emit(Match.notice, rank());
  await expectScreens(["IMRoundOver"]);
});
