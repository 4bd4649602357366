/*
 * Tests the periods of boards, and the ranking screens without a server that answers: a mock
 * records the requests, and the tests emit the answers themselves as events. That lets them answer
 * late, for another day or for another match, and count what was asked. The short waits after an
 * answer give the screen time to take it in.
 */
import { create } from "@bufbuild/protobuf";
import { beforeEach, expect, test, vi } from "vitest";
import { PagedList } from "../../common/lists/PagedList";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { PrefabConf } from "../../core/PrefabConf";
import { calendar, DAY_MS, formatDate } from "../../core/utils/dates";
import { type Node, press, Toggle } from "../../engine";
import { EInstMatchReqType, EMatchListType, EMatchRankType, EMatchType } from "../../wire/matches";
import {
  DjsTopInfoSchema,
  RspDjsTopInfoSchema,
  RspDjsTopScoreSchema,
  RspInstMatchUserTopSchema,
} from "../../wire/messages";
import { beginSilence, wait } from "../lists/silence.fixture";
import { IMRankScoreItem } from "./IMRankScoreItem";
import { periodsOf } from "./periods";

const { Match } = EventDefs;
const NEW_YEAR = calendar.parse("2027-01-01 12:00")!;

// New Year's Day 2027 is a Friday, so a week that starts on Monday runs from 12-28 to 01-03. The
// custom board's text is empty, hence the blank before its dates, and it has no earlier period.
test.each([
  [EMatchRankType.eDay, 7, "今日 01-01 01-01", "12月31日 12-31 12-31"],
  [EMatchRankType.eWeek, 4, "本周 12-28 01-03", "12月21日-12月27日 12-21 12-27"],
  [EMatchRankType.eMonth, 12, "本月 01-01 01-31", "12月 12-01 12-31"],
  [EMatchRankType.eCustom, 1, " 01-01 01-02", undefined],
])("the periods of a board of type %i", (topType, count, current, before) => {
  const board = { topType, weekStart: 1, beginDate: NEW_YEAR, endDate: NEW_YEAR + DAY_MS };
  const periods = periodsOf(create(DjsTopInfoSchema, board), NEW_YEAR);
  const texts = periods.map(({ text, first, last }) =>
    [text, ...[first, last].map((day) => formatDate(day, "MM-dd"))].join(" "),
  );
  expect([texts.length, texts[0], texts[1]]).toEqual([count, current, before]);
});

let silence: Awaited<ReturnType<typeof beginSilence>>;
let screen: Node;

beforeEach(async () => {
  silence = await beginSilence();
});

const questions = () =>
  silence.ask.mock.calls.filter(([, type]) => type === EInstMatchReqType.eDjsTopScore).length;
/**
 * Rows that exist but are hidden don't count.
 */
const shown = () =>
  screen.inChildren(IMRankScoreItem).filter(({ node }) => node.name === "row" && node.active).length;

async function openBoard() {
  screen = (await silence.layer.open(PrefabConf.Hall.im_rank, { listType: EMatchListType.eInstMatchList }))!;
  // One daily board will do; its topId is the one that answer() uses.
  const instMatchTopInfo = [{ topId: 1, topType: EMatchRankType.eDay, name: "日榜" }];
  EventMgr.emit(Match.djs_top_info, create(RspDjsTopInfoSchema, { instMatchTopInfo }));
  await wait(0.5);
}

/**
 * beginDate tells which day the ranking is for; the ranks run from 1 to the number of players.
 */
async function answer(beginDate: number, players: number) {
  const userTopInfo = Array.from({ length: players }, (_, i) => ({ userId: i + 1, rank: i + 1 }));
  EventMgr.emit(Match.djs_top_score, create(RspDjsTopScoreSchema, { topId: 1, beginDate, userTopInfo }));
  await wait(0.5);
}

test("only the board of today is renewed, and answers about other days don't show on it", async () => {
  await openBoard();
  // Yesterday's ranking comes while today's is open, so no row may appear.
  await answer(Date.now() - DAY_MS, 3);
  expect(shown()).toBe(0);
  await answer(Date.now(), 2);
  expect([shown(), questions()]).toEqual([2, 1]);
  // Long enough for one renewal, too short for two.
  await wait(15);
  expect(questions()).toBe(2);

  // The second tab is yesterday. Choosing it asks once, which makes three requests, and the thirty
  // seconds after the answer add none.
  press(screen.find("body/periods")!.children[1]!);
  await wait(0.5);
  await answer(Date.now() - DAY_MS, 3);
  await wait(30);
  expect([shown(), questions()]).toEqual([3, 3]);
});

test("at midnight today's ranking is that of the new day, and an earlier day stays in sight", async () => {
  // Half a minute before midnight, so that a wait of 31 seconds leads into the next day.
  vi.setSystemTime(calendar.parse("2027-01-01 23:59:30")!);
  await openBoard();
  // The day stands in the JSON parameter of the latest request.
  const day = () => JSON.parse(silence.ask.mock.lastCall![2].Param1).beginDate;
  expect(day()).toBe("2027-01-01");
  await wait(31);
  expect(day()).toBe("2027-01-02");

  press(screen.find("body/periods")!.children[1]!);
  vi.setSystemTime(calendar.parse("2027-01-02 23:59:30")!);
  await wait(31);
  const chosen = screen
    .find("body/periods")!
    .inChildren(Toggle)
    .findIndex(({ checked }) => checked);
  // By now 01-03 runs, so the chosen 01-01 has moved from the second tab to the third, at index 2.
  expect([day(), chosen]).toEqual(["2027-01-01", 2]);
});

test("a ranking takes late answers neither for its next page nor for that of another match", async () => {
  const match = { matchId: 5, instMatchId: 50 };
  screen = (await silence.layer.open(PrefabConf.Hall.im_usertop, match))!;
  const { rows } = screen.find("body/list")!.get(PagedList<readonly { rank: number }[]>)!;
  // Emits one page of ten, then scrolls to the end so that the list wants the next page, and
  // returns the ranks listed by then.
  const tell = async (startNo: number, instMatchId = 50) => {
    const userTopInfo = Array.from({ length: 10 }, (_, i) => ({ userId: startNo + i, rank: startNo + i }));
    const ranking = { ...match, instMatchId, startNo, userTopInfo, totalCount: 20 };
    EventMgr.emit(Match.user_top, create(RspInstMatchUserTopSchema, ranking));
    rows.scroll.scrollToBottom();
    await wait(0.5);
    return rows.items.map(([player]) => player!.rank);
  };
  const upTo = (last: number) => Array.from({ length: last }, (_, i) => i + 1);
  // Eleven seconds without an answer let the first page fail, which brings up the button to retry.
  await wait(11);
  press(screen.find("body/list/failed/btn_retry")!);
  // Same match but another instance of it, so nothing is listed.
  expect(await tell(1, 49)).toEqual([]);
  expect(await tell(1)).toEqual(upTo(10));
  // The first page once more while the second is awaited: it must not be added again.
  expect(await tell(1)).toEqual(upTo(10));
  expect(await tell(11)).toEqual(upTo(20));
});

test("a ranking's figures stand below their names, and take the room of awards where there are none", async () => {
  const names = { matchId: 5, instMatchId: 50 };
  const left = (node: Node) => Math.round(node.worldBox.x);
  for (const matchType of [EMatchType.eInstMatch, EMatchType.eSelfBuild]) {
    screen = (await silence.layer.open(PrefabConf.Hall.im_usertop, { ...names, matchType }))!;
    // Gives the player a rank, as his own row is the one measured against the headings.
    const myTopInfo = [{ userId: 1, rank: 1 }];
    EventMgr.emit(Match.user_top, create(RspInstMatchUserTopSchema, { ...names, myTopInfo }));
    await wait(0.5);
    const [heads, own] = ["body/figures", "body/myRankItem/figures"].map((path) =>
      screen.find(path)!.children.map(left),
    );
    expect(own).toEqual(heads);
    const award = screen.find("body/lb_award")!;
    // A figure is 480 / 4 - 8 = 112 wide. With awards the last one ends at 514 + 364 + 112 = 990,
    // before the caption at 996; without them it ends at 514 + 525 + 56 = 1095, beyond it.
    expect(heads!.at(-1)! + 112 > left(award)).toBe(!award.active);
  }
});
