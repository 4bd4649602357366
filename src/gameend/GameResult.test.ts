/*
 * Ends deals with chosen places and gold, opens the result screen on them and checks what the
 * players see and which events go out. Each test calls startDeal for the zone or match first and
 * then open, which ends the deal and keeps the root node in screen. The helpers at, textOf and
 * isShown look below body, and told collects the events as text. Checks on the ways on move the
 * clock past their delay first.
 */
import { create } from "@bufbuild/protobuf";
import { beforeEach, expect, test, vi } from "vitest";
import { startDeal } from "../../test/unit/deal";
import { type Ending, endDeal } from "../../test/unit/ending";
import { newPopLayer } from "../../test/unit/popLayer";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { hear } from "../core/listen";
import { PrefabConf } from "../core/PrefabConf";
import { clock, Digits, Label, type Node, press, touch } from "../engine";
import { GameZoneInfoSchema, RspGDMatchCountDownSchema, RspGDMatchNoticeSchema } from "../wire/messages";

const { Dialog, Guandan, Match } = EventDefs;
/**
 * Places and gold go by seat. Seats 0 and 2 are partners who finish first and second, and what
 * they win is what seats 1 and 3 lose.
 */
const WIN: Ending = { places: [1, 4, 2, 3], gold: [48_000, -48_000, 48_000, -48_000] };
/**
 * The rows put partners together, so they show seats 0, 2, 1, 3 in this order.
 */
const ROWS = ["own/first", "own/second", "other/first", "other/second"];
/**
 * The second zone asks for 3000 gold, the limit that the test of the richer zone tries from both
 * sides.
 */
const ZONES = [
  { zoneAdaptID: 1, playType: 1, zoneWin: 2, multiple: 1, pointBase: 100, fortuneMin: 1000 },
  { zoneAdaptID: 2, playType: 1, zoneWin: 2, name: "中级房", fortuneMin: 3000 },
];

let told: string[];
let screen: Node;
const at = (path: string) => screen.find(`body/${path}`)!;
const textOf = (path: string) => at(path).get(Label)!.text;
const isShown = (path: string) => at(path).activeInHierarchy;

beforeEach(async () => {
  // Just the date is faked. Real timers go on, which the polling of vi.waitFor needs.
  vi.useFakeTimers({ toFake: ["Date"] });
  const { HALL_DATA } = await newPopLayer();
  for (const zone of ZONES) HALL_DATA.saveGameZoneInfo(create(GameZoneInfoSchema, zone));
  Object.assign(kl, { REPORT_MGR: { report: vi.fn() } });
  told = [];
  // An event without data is noted as its key followed by a pair of quotes.
  const note = (key: string) => (data?: unknown) => void told.push(`${key} ${JSON.stringify(data ?? "")}`);
  hear({
    [Guandan.show_over_pop]: note("offers"),
    [Guandan.click_btn_continue]: note("continue"),
    [Guandan.matching_game]: note("match"),
    [Guandan.close_game_result]: note("close"),
  });
});

async function open(ending = WIN, isReplay = false) {
  const over = endDeal(ending, isReplay);
  screen = (await kl.POPLAYER_MGR!.open(PrefabConf.Guandan.game_result, over))!;
}

test("four players with their gold, their levels and what is special", async () => {
  startDeal({ gameZoneInfo: ZONES[0] });
  await open({
    ...WIN,
    places: [4, 2, 3, 1],
    gold: [-0, 123_456, -3000, 0],
    left: [10, 1e6, 5000],
    flags: [4],
  });
  clock.advance(1);
  const rows = ROWS.map((row) => [
    at(`vs/${row}/lb_gold`).get(Digits)!.text,
    textOf(`vs/${row}/lb_uplevel`),
    textOf(`vs/${row}/nd_fortuneFlag/txt`),
  ]);
  // The sign of zero is kept: a loss of nothing reads -0 and a gain of nothing +0. The 123456 of
  // seat 1 is rounded to 12.35万, and the levels go to seats 1 and 3, which came in second and
  // first.
  expect(rows).toEqual([
    ["-0", "-", "免输"],
    ["-3000", "-", ""],
    ["+12.35万", "升3级", ""],
    ["+0", "升3级", ""],
  ]);
});

test.each([
  ["levels", 1],
  ["no levels", 2],
])("a badge leaves the name free where %s are won", async (_, playType) => {
  startDeal({ gameZoneInfo: { ...ZONES[0], playType } });
  await open({ ...WIN, flags: [1] });
  const [name, badge] = ["nd_nickname/mask", "nd_fortuneFlag"].map((part) => at(`vs/own/first/${part}`));
  expect(isShown("vs/own/first/nd_fortuneFlag")).toBe(true);
  // Heights grow downwards, so this is the lower edge of the badge, which has to end above the
  // name.
  const top = badge!.worldBox.y + badge!.worldBox.height;
  expect(top).toBeLessThan(name!.worldBox.y);
});

test.each([
  ["after a moment", [], 2],
  ["later when an opponent is seen to be ruined", [1e6, 900], 3],
])("the ways on come %s, and with them the offers", async (_, left, seconds) => {
  startDeal({ gameZoneInfo: ZONES[0] });
  await open({ ...WIN, left });
  // The screen is checked 0.1 seconds before and after the moment. The 900 left to seat 1 are
  // below the zone's 1000, and that costs one second more.
  clock.advance(seconds - 0.1);
  expect([isShown("nd_normal"), told]).toEqual([false, []]);
  clock.advance(0.2);
  expect([isShown("nd_normal"), told]).toEqual([true, ['offers {"first":true}']]);
});

test.each([
  [2999, false, ["换桌", "继续"], "continue", 0],
  [3000, true, ["前往中级房", "继续"], "match", 2],
])("with %i gold the richer zone is offered: %s", async (gold, isRicher, captions, key, param) => {
  startDeal({ gameZoneInfo: ZONES[0] });
  await open({ ...WIN, left: [gold] });
  clock.advance(2.5);
  const shown = at("nd_normal/nd_btns_normal").children.filter(({ active }) => active);
  expect(shown.map((button) => button.child("txt")!.get(Label)!.text)).toEqual(captions);
  // The offers were noted when the ways on appeared, so the list is emptied to hold just the
  // press.
  told = [];
  press(shown.at(isRicher ? 0 : 1)!);
  // The comma after the zone's ID keeps a 2 from matching a longer number that starts with 2.
  expect(told).toEqual([
    expect.stringMatching(`${key}.*"param":${param}.*"zoneAdaptID":${isRicher ? 2 : 1},`),
  ]);
});

test("a gift for a video that was declined can still be had, also after another award", async () => {
  startDeal({ gameZoneInfo: ZONES[0] });
  await open();
  clock.advance(2.5);
  const isOffered = () => isShown("nd_normal/nd_btns_normal/btn_video_win");
  const offered = [isOffered()];
  // Declining the video brings the button, the end of an award dialog takes it away, and declining
  // again brings it back.
  for (const key of [
    Guandan.win_gold_not_see_ad,
    Dialog.close_award_result_dialog,
    Guandan.win_gold_not_see_ad,
  ] as const) {
    EventMgr.emit(key);
    offered.push(isOffered());
  }
  expect(offered).toEqual([false, true, false, true]);
});

test("a replay ends with what its bombs have brought, without offers, and leaves the table as it is", async () => {
  kl.DATACENTER.GAME_DATA.replayData = startDeal({ gameZoneInfo: ZONES[0] });
  await open(WIN, true);
  expect(textOf("multiple_info/lb_product")).toBe("总倍数=1*6*4=24");
  // Four seconds are more than the longest wait of three, so offers would have been noted by now.
  clock.advance(4);
  press(at("btn_back"));
  // An empty list means that not even the closing event went out, which would have told the table
  // to react.
  expect([screen.isValid, told]).toEqual([false, []]);
});

test("a finger on the result shows the table behind it", async () => {
  startDeal({ gameZoneInfo: ZONES[0] });
  await open();
  clock.advance(1);
  touch.down(30, 30);
  // The background is switched off, while the body merely turns transparent and stays active.
  expect([screen.child("black_bg")!.active, screen.child("body")!.opacity]).toEqual([false, 0]);
  touch.up();
  expect([screen.child("black_bg")!.active, screen.child("body")!.opacity]).toEqual([true, 255]);
});

test.each([
  [12, "9", "7"],
  [1, "0", "0"],
])(
  "in a match that says %i seconds the next deal is counted down to 0 and no further",
  async (seconds, ...left) => {
    startDeal({ gdMatchId: 5, matchPlayInfo: { roundNum: 2, playNum: 1 } });
    const countDown = create(RspGDMatchCountDownSchema, { matchId: 5, round: 2, type: 2, seconds });
    kl.DATACENTER.GAME_DATA.saveMatchCountDown(countDown);
    await open();
    // The game's own time runs in milliseconds and the clock in seconds, and both have to move
    // together for the count to be right.
    const texts = [0.5, 2].map((pause) => {
      kl.DATACENTER.COMMON_DATA.nowTime += 1000 * pause;
      clock.advance(pause);
      return textOf("nd_match/lb_playnum");
    });
    // Of 12 seconds 11.5 are left at the first look, shown as 9, and 9.5 at the second, shown as
    // 7. With 1 second the count would fall below zero and stops at 0.
    expect(texts).toEqual(left.map((count) => `即将开始第3副牌  ${count}`));
    const opened = vi.spyOn(kl.POPLAYER_MGR!, "openOnce").mockResolvedValue(undefined);
    // The notice for match 6 belongs to another match and must be ignored, so openOnce is called
    // just for match 5.
    for (const matchId of [6, 5]) {
      EventMgr.emit(Match.notice, create(RspGDMatchNoticeSchema, { type: 27, matchId }));
    }
    await vi.waitFor(() => expect(screen.isValid).toBe(false));
    expect(opened).toHaveBeenCalledOnce();
  },
);
