/*
 * Ends deals in different situations and checks which screens open, in which order, and where the
 * player is sent. Each test sets the scene with endDealWith and starts the walk by emitting
 * show_over_pop; nextScreen and closeAll then go from screen to screen. Two mocks are shared:
 * moved collects departures, and atEnd marks that the walk is through. atEnd has to be reset
 * before a further walk, or the old call is taken for the new end.
 */
import { create } from "@bufbuild/protobuf";
import { beforeEach, describe, expect, test, vi } from "vitest";
import { startDeal } from "../../../test/unit/deal";
import { dialog } from "../../../test/unit/dialog";
import { endDeal } from "../../../test/unit/ending";
import { newPopLayer } from "../../../test/unit/popLayer";
import { answered } from "../../../test/unit/receive";
import { bundleMgr } from "../../core/BundleMgr";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { hear } from "../../core/listen";
import { clock, Node, RichText, scenes } from "../../engine";
import { itemsIn } from "../../net/items/notice";
import { EAdAwardType, EBonusListType } from "../../wire/bonuses";
import { EMagicFid, EMagicIssueType } from "../../wire/items";
import {
  GameZoneInfoSchema,
  RespChargeMenuItemListSchema,
  RspOtherBonusListSchema,
  UseMagicNotifySchema,
} from "../../wire/messages";
import { AdMgr } from "../videos/AdMgr";
import type { VideoNews } from "../videos/Video";
import { GameResultListener } from "./GameResultListener";

const { Ad, Charge, Guandan } = EventDefs;
const { eNoGoldGift, eNoGoldVideoAdGift, eWinVideoAdGold } = EBonusListType;

/**
 * The ranges overlap, and the tests pick gold by them: 10 fits no zone, 2000 only the first, and
 * 30,000 both the second and the third.
 */
const ZONES = [
  { zoneAdaptID: 1, name: "新手房", fortuneMin: 1000, fortuneMax: 8000 },
  {
    zoneAdaptID: 2,
    name: "初级房",
    fortuneMin: 5000,
    fortuneMax: 50_000,
    nextGzAdviseFortune: 30_000,
    nextGzAdviseTips: "去中级房吧",
  },
  { zoneAdaptID: 3, name: "中级房", fortuneMin: 20_000 },
].map((zone) => create(GameZoneInfoSchema, { playType: 1, zoneWin: 2, ...zone }));

const bonus = (reqType: number) => create(RspOtherBonusListSchema, { reqType, item: [{ magicData: 2000 }] });
/**
 * In these tests a single entry of 7 opens FastChargeLose and one of 15 FastChargeLoseRecovery,
 * while two entries of 7 that wait from the start open GoldNotEnough.
 */
const sale = (instMenu: number, count = 1, fields = {}) =>
  create(RespChargeMenuItemListSchema, {
    reqType: 2,
    menuItemList: Array.from({ length: count }, (_, i) => ({
      menuItemID: 9 + i,
      instMenu,
      money: 600,
      cash: 60_000,
    })),
    ...fields,
  });
const relief = create(UseMagicNotifySchema, {
  eventType: 1,
  issueType: EMagicIssueType.eCWLBMoneyMIT,
  info: { count: 3000, magicInfo: { fid: EMagicFid.eFid_Gold } },
});
/**
 * With 2000 gold the player is below the floor of 6000, and one of the three times is still
 * unused.
 */
const timesCard = { benefitsTimes: 3, userBenefitsCount: 2, benefitFloorMoney: 6000, benefitMoney: 5000 };

let session: Awaited<ReturnType<typeof newPopLayer>>;
let listener: GameResultListener;
/**
 * Gets "the hall", the name of a zone, or "on" when the player stays in his room.
 */
const moved = vi.fn();
const atEnd = vi.fn();

beforeEach(async () => {
  session = await newPopLayer();
  Object.assign(kl, { REPORT_MGR: { report: vi.fn() } });
  Object.assign(kl.CONFIG, { USE_PAY: true, USE_VIDEO_AD: true });
  // A loser without a waiting offer still sees FastChargeLose, because the request for one is
  // answered with a single pack. Tests that need another answer replace this one.
  session.requests.chargeMoneyInfoReq.mockImplementation(
    answered(() => EventMgr.emit(Charge.charge_fast_menu_list, sale(7))),
  );
  // The walk looks for a new grade when it is through, so a call here tells nextScreen that
  // nothing more will open.
  session.USER_DATA.checkVipGradeUpAndTriggerEvent = atEnd;
  for (const zone of ZONES) session.HALL_DATA.saveGameZoneInfo(zone);
  const table = new Node("table");
  listener = table.add(GameResultListener);
  scenes.show(table);
  hear({
    [Guandan.exit_go_hall_scene]: () => moved("the hall"),
    [Guandan.matching_game]: ({ zoneInfo }) => moved(zoneInfo?.name),
    [Guandan.click_btn_continue]: () => moved("on"),
  });
});

/**
 * Without further details this is a lost deal with charging switched on. What waits is saved in
 * the order given, and the screens are expected in that same order.
 */
interface Situation {
  gold: number;
  won?: boolean;
  waiting?: Parameters<typeof session.GAME_DATA.saveGamePopInfo>[0][];
  card?: typeof timesCard;
  canCharge?: boolean;
}

/** A deal in the middle zone has ended like this. */
function endDealWith({ gold, won = false, waiting = [], card, canCharge = true }: Situation) {
  const { GAME_DATA, USER_DATA } = session;
  startDeal({ players: [101, 102, 103, 104].map((userId, i) => ({ userId, seatId: i + 1, ...card })) });
  endDeal({ places: won ? [1, 3, 2, 4] : [4, 1, 3, 2] });
  Object.assign(kl.CONFIG, { USE_PAY: canCharge });
  GAME_DATA.zoneInfo = ZONES[1];
  // Set after the deal has ended: it is what the player is left with, not what he started with.
  USER_DATA.gold = gold;
  for (const info of waiting) GAME_DATA.saveGamePopInfo(info);
}

/**
 * These may lie on the layer without being a stop of the walk, so they are neither counted nor
 * closed.
 */
const PASSING = ["Toast", "LoadingLayer", "FlashLoading"];
const shown = () => session.layer.node.children.find(({ name }) => !PASSING.includes(name));

/** The next screen that opens, or nothing when the walk is over: in the end it looks for a new grade. */
async function nextScreen(): Promise<Node | undefined> {
  // Each try moves the engine's clock by 0.2 seconds, so delays and animations get on. The error
  // only makes waitFor try again, until a screen is there or the walk has ended.
  await vi.waitFor(() => {
    clock.advance(0.2);
    if (!shown() && !atEnd.mock.calls.length) throw new Error("on the way");
  });
  // An open screen counts even if the end has been reached as well.
  return shown();
}

function walkOn(request: { first?: boolean; continueGame?: boolean } = { first: true }) {
  // Without this the end of an earlier walk would make nextScreen return at once with nothing.
  atEnd.mockReset();
  EventMgr.emit(Guandan.show_over_pop, request);
  return closeAll();
}

/** Closes whatever opens, and tells what that was. */
async function closeAll() {
  const seen: string[] = [];
  for (let screen = await nextScreen(); screen; screen = await nextScreen()) {
    // A question is told by its text without the markup, so the tests can see which zone it names;
    // other screens go by their node's name.
    seen.push(screen.find("body/content")?.get(RichText)?.text.replace(/<.*?>/g, "") ?? screen.name);
    screen.destroy();
  }
  return seen;
}

const LOWER = "金币不够啦，先去新手房练习下吧?";

// The room runs from 5000 to 50,000 and advises the next one from 30,000 on: 15,000 is too little
// for that question, 30,000 just enough, and 60,000 beyond the range. After a loss, 2000 is too
// little for this room but enough for the first, hence the question about the lower one. With 10
// no room is left to suggest, so the question is missing.
test.each<[string, Situation, string[]]>([
  ["has won a little", { gold: 15_000, won: true }, []],
  ["has won enough for the next room", { gold: 30_000, won: true }, ["去中级房吧"]],
  ["has won too much for any offer of this room", { gold: 60_000, won: true }, []],
  [
    "may win more by a video",
    { gold: 30_000, won: true, waiting: [bonus(eWinVideoAdGold)] },
    ["VideoAdWin", "去中级房吧"],
  ],
  ["has lost what he could spare", { gold: 30_000 }, []],
  ["has lost too much", { gold: 2000 }, ["FastChargeLose", LOWER]],
  ["has lost too much where nothing is sold", { gold: 2000, canCharge: false }, [LOWER]],
  [
    "is offered one thing after another",
    { gold: 2000, waiting: [bonus(eNoGoldVideoAdGift), sale(15), sale(7)] },
    ["VideoAdLose", "FastChargeLoseRecovery", "FastChargeLose", LOWER],
  ],
  ["may choose from two packs of gold", { gold: 2000, waiting: [sale(7, 2)] }, ["GoldNotEnough", LOWER]],
  ["has a times card", { gold: 2000, card: timesCard, canCharge: false }, ["AwardResult", LOWER]],
  ["has a pass that has helped him", { gold: 3010, waiting: [relief] }, ["AwardResult", LOWER]],
  ["has lost all, and is helped", { gold: 10, waiting: [bonus(eNoGoldGift)] }, ["AwardResult"]],
  ["has lost all", { gold: 10 }, ["FastChargeLose"]],
  ["has lost all where nothing is sold", { gold: 10, canCharge: false }, []],
])("a player who %s", async (_, situation, screens) => {
  endDealWith(situation);
  expect(await walkOn()).toEqual(screens);
  // Closing a question without an answer sends the player nowhere.
  expect(moved).not.toHaveBeenCalled();
});

test("gold is offered for money of itself only once, and then with all that there is", async () => {
  // Two packs this time. When the walk itself has asked for them, the first round still shows
  // FastChargeLose, and only the second lets the player choose.
  session.requests.chargeMoneyInfoReq.mockImplementation(
    answered(() => EventMgr.emit(Charge.charge_fast_menu_list, sale(7, 2))),
  );
  endDealWith({ gold: 2000 });
  expect(await walkOn()).toEqual(["FastChargeLose", LOWER]);
  expect(await walkOn({ continueGame: true })).toEqual(["GoldNotEnough", LOWER]);
  // Throws away the offer that the first walk fetched. It is not requested a second time, so only
  // the question is left.
  session.GAME_DATA.clearGamePopInfo();
  expect(await walkOn({ continueGame: true })).toEqual([LOWER]);
});

describe("a player who wants to go on without the gold", () => {
  test("is offered again what he has not taken", async () => {
    endDealWith({ gold: 2000, waiting: [sale(7), bonus(eNoGoldVideoAdGift)] });
    // Closing a screen does not use up its offer, so both rounds look the same.
    const way = ["FastChargeLose", "VideoAdLose", LOWER];
    expect([await walkOn(), await walkOn({ continueGame: true })]).toEqual([way, way]);
  });

  test("goes back to the hall when he can play nowhere", async () => {
    // With continueGame he is sent away; the same situation with first leaves him at the table, as
    // the table of situations above shows.
    endDealWith({ gold: 10, canCharge: false });
    await walkOn({ continueGame: true });
    expect(moved.mock.calls).toEqual([["the hall"]]);
  });
});

test("a gift waits until the help that is offered has been seen", async () => {
  endDealWith({ gold: 10, waiting: [bonus(eNoGoldGift)] });
  EventMgr.emit(Guandan.show_over_pop, { first: true });
  const help = (await nextScreen())!;
  const magics = itemsIn(relief);
  EventMgr.emit(EventDefs.Dialog.show_award_result_dialog, { magics, msg: relief });
  // Gives the award's dialog the time to load. Checked at once, the first screen would still be
  // there even if the award were about to push it aside.
  await vi.dynamicImportSettled();
  expect(help.isValid).toBe(true);
  help.destroy();
  expect((await nextScreen())?.name).toBe("AwardResult");
});

test("an award whose dialog can't be loaded keeps nobody from going on", async () => {
  vi.spyOn(console, "error").mockReturnValue();
  // Fails one load only, so the question can still open afterwards.
  vi.spyOn(bundleMgr, "loadAndInstantiatePrefab").mockRejectedValueOnce(new Error("gone"));
  endDealWith({ gold: 2000, canCharge: false });
  EventMgr.emit(EventDefs.Dialog.show_award_result_dialog, { magics: itemsIn(relief), msg: relief });
  expect(await walkOn({ continueGame: true })).toEqual([LOWER]);
});

describe("a player who has paid for gold that isn't there yet", () => {
  const pay = () => {
    session.COMMON_DATA.purchases = [{ step: "paid", isPaid: true }];
  };

  test("is led no further, whatever else waits", async () => {
    endDealWith({ gold: 2000, waiting: [sale(15), sale(7)] });
    atEnd.mockReset();
    EventMgr.emit(Guandan.show_over_pop, { first: true });
    // Leaves the first screen open, so that the payment happens while the player is looking at it.
    // closeAll then counts this screen, and neither the second offer nor the question follows.
    await nextScreen();
    pay();
    expect(await closeAll()).toEqual(["FastChargeLoseRecovery"]);
  });

  test("reads no word of having too little, and is sold nothing more", async () => {
    // Paid before the walk begins: the offer for money is left out, the video stays, and the
    // question speaks of the purchase that is still to come.
    pay();
    endDealWith({ gold: 2000, waiting: [sale(7), bonus(eNoGoldVideoAdGift)] });
    const way = ["VideoAdLose", "购买的商品还没到账，先去新手房练习下吧?"];
    expect(await walkOn({ continueGame: true })).toEqual(way);
  });

  test("stays at the table as long as it may come at any moment", async () => {
    for (const step of ["paid", "late"] as const) {
      session.COMMON_DATA.purchases = [{ step, isPaid: true }];
      endDealWith({ gold: 10 });
      await walkOn({ continueGame: true });
    }
    // One move for two rounds: with 10 gold he stays while the purchase is "paid", and goes to the
    // hall once it is "late".
    expect(moved.mock.calls).toEqual([["the hall"]]);
  });

  test("plays on in his room if the gold comes before he goes to a lower one", async () => {
    endDealWith({ gold: 2000, canCharge: false });
    EventMgr.emit(Guandan.show_over_pop, { first: true });
    await nextScreen();
    // The question was opened with 2000 gold and names the first room. What counts is the gold at
    // the moment of the answer, and 20,000 is enough for his own room.
    session.USER_DATA.gold = 20_000;
    await answer("left");
    expect(moved.mock.calls).toEqual([["初级房"]]);
  });
});

/** Goes past the other screens, and answers the question. */
async function answer(side: "left" | "right") {
  // Each screen has to be destroyed before the walk opens the next. The question itself is left
  // standing, to be tapped.
  let screen = await nextScreen();
  for (; screen && screen.name !== "CommonDialog1"; screen = await nextScreen()) screen.destroy();
  (await dialog()).tap(side);
}

describe("the question whether to go to a lower room", () => {
  test.each([
    [true, ["FastChargeLose"]],
    [false, []],
  ])("is asked once, and a player who stays can buy again: %s", async (canCharge, again) => {
    endDealWith({ gold: 2000, canCharge });
    atEnd.mockReset();
    EventMgr.emit(Guandan.show_over_pop, { first: true });
    // Here the right side means staying. The offer closed on the way to the question comes once
    // more if charging is on, but the question doesn't.
    await answer("right");
    expect(await closeAll()).toEqual(again);
  });

  test("leads there, and ends the walk", async () => {
    endDealWith({ gold: 2000 });
    atEnd.mockReset();
    EventMgr.emit(Guandan.show_over_pop, { first: true });
    await answer("left");
    // Ends the walk as the next deal would. The second that follows gives a walk still running the
    // chance to look for a grade, which must not happen.
    listener.clear();
    clock.advance(1);
    expect([moved.mock.calls, atEnd.mock.calls]).toEqual([[["新手房"]], []]);
  });
});

test("who has declined the next room is not asked again that day", async () => {
  endDealWith({ gold: 30_000, won: true });
  EventMgr.emit(Guandan.show_over_pop, { first: true });
  // The left side declines here, while in the question about a lower room it accepts. Declining
  // means going on in the same room.
  await answer("left");
  // The list of calls is live and compared last, so the single "on" also proves that the second
  // walk moved nobody.
  expect([moved.mock.calls, await closeAll(), await walkOn()]).toEqual([[["on"]], [], []]);
});

test("a video that was declined can still be had, and brings its gold once", async () => {
  const offer = bonus(eNoGoldVideoAdGift);
  endDealWith({ gold: 2000, waiting: [offer] });
  session.GAME_DATA.overBonusInfo = offer;
  const videoAdAwardReq = vi.fn();
  Object.assign(kl.NET, { OTHERMSG_PROXY: { videoAdAwardReq } });
  const showVideo = vi.spyOn(AdMgr, "showVideoAd").mockImplementation(() => {});
  // Plays the part of the video: hands the news to the callback of the latest showing.
  const tell = (news: VideoNews) => showVideo.mock.lastCall?.[2]?.(news);
  const tap = () => EventMgr.emit(Guandan.play_lose_videoad);
  tap();
  tell(Ad.videoad_canceled);
  expect(videoAdAwardReq).not.toHaveBeenCalled();
  tap();
  tell(Ad.videoad_finished);
  // The finished video leads to one request, and its offer is gone from what waits.
  expect([videoAdAwardReq.mock.calls, session.GAME_DATA.getGamePopInfoSize()]).toEqual([
    [[EAdAwardType.eNotEnoughAddWithAd, { strParam1: "2", adIdx: 0, afterAd: false }]],
    0,
  ]);
  // With the offer used up a third tap shows no video, so the count stays at the two from before.
  tap();
  expect(showVideo).toHaveBeenCalledTimes(2);
});
