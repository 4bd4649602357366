/*
 * Tests the own player's bar on a full desk: his gold, name, picture and place, the buttons for
 * his hand, and the card whose time runs out. `atTable` lays the desk and hands out its bar. The
 * tests then change the shared user, room or deal data, tell the bar by an event or a direct call,
 * and read the nodes. Changing the data alone is not enough, since the bar has to be told to look.
 */
import { create } from "@bufbuild/protobuf";
import { beforeEach, expect, test, vi } from "vitest";
import { PlayerHead } from "../../common/players/PlayerHead";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { formatDate } from "../../core/utils/dates";
import { clock, Label } from "../../engine";
import { keepFirstGift } from "../../net/items/firstGift";
import { EHeadId } from "../../wire/accounts";
import { EMagicFid } from "../../wire/items";
import {
  GuandanOverPlayerSchema,
  MagicCountInfoSchema,
  RspGDBuddyRoomInfoSchema,
  UseMagicNotifySchema,
  UserMagicInfoSchema,
  UserVipInfoSchema,
} from "../../wire/messages";
import { EGameState } from "../../wire/table";
import { arrivals, layTable } from "../desk/desk.fixture";
import type { GameBottomUI } from "./GameBottomUI";

beforeEach(() => {
  // Only `Date` is faked: `arrivals` waits on a real `setTimeout` and would hang if that were
  // faked as well. The fixed day makes the expiry times the same in every run.
  vi.useFakeTimers({ now: new Date(2027, 0, 1), toFake: ["Date"] });
});

async function atTable() {
  const table = await layTable();
  const bar = table.desk.gameBottomUICom;
  clock.advance(0.1);
  return { ...table, bar, gold: () => bar.part("nd_left/ndGold/lb_score", Label).text };
}

/**
 * The text sits in a label inside a mask, so that a long name can move behind its edges.
 */
const ownName = (bar: GameBottomUI) => bar.part("nd_left/lb_name/mask/lb_roll", Label);

test("the player's gold follows the news, and its change stays until the next deal", async () => {
  const { bar, gold, start, USER_DATA } = await atTable();
  expect(gold()).toBe("1.01万");
  // The stored gold and the event carry the same amount. 25,000 is written in units of ten
  // thousand, hence "2.5万".
  USER_DATA.gold = 25_000;
  EventMgr.emit(EventDefs.User.update_gold, 25_000);
  expect(gold()).toBe("2.5万");
  const result = { win: false, fortune: -3000, score: 12, grade: 4, totalScore: 80, gradeScore: 100 };
  bar.onGameOver(start.myUserData, create(GuandanOverPlayerSchema, { userId: 101, result }));
  const change = bar.part("nd_left/lb_gold", Label);
  expect([change.text, change.node.active]).toEqual(["金币-3000", true]);
  // The total of 80 becomes the user's score, not the 12 won in this deal, and `gradeScore`
  // becomes `nextGradeScore`.
  expect(start.myUserData.userInfo).toMatchObject({ grade: 4, score: 80, nextGradeScore: 100 });
  // Three seconds show that the change does not go by itself; `clear` takes it away.
  clock.advance(3);
  expect(change.node.active).toBe(true);
  bar.clear();
  expect(change.node.active).toBe(false);
});

test("a VIP's name has its colour before the first deal", async () => {
  const { bar, USER_DATA } = await atTable();
  vi.spyOn(USER_DATA, "getUserVipNicknameColor").mockReturnValue("#39ff3e");
  bar.start();
  expect(ownName(bar).color).toBe("#39ff3e");
});

test("a VIP who comes back to a deal gets his colour as soon as his grade is known", async () => {
  const { bar, USER_DATA } = await atTable();
  // White as long as no grade has come, which proves that the colour below is due to the event.
  expect(ownName(bar).color).toBe("#FFFFFF");
  // The expiry lies one second ahead of the faked time, so the grade still counts.
  USER_DATA.userVipInfo = create(UserVipInfoSchema, { vipGrade: 10, expTime: Date.now() + 1000 });
  EventMgr.emit(EventDefs.User.user_vip_user_rsp);
  expect(ownName(bar).color).toBe("#ffc703");
});

test("a name that is longer than its room rolls by instead of shrinking", async () => {
  const { bar, USER_DATA } = await atTable();
  USER_DATA.nickname = "江淮第一掼蛋高手老王头";
  bar.start();
  clock.advance(1);
  // A negative x means that the text has moved left behind the mask.
  expect(ownName(bar).node.x).toBeLessThan(0);
});

test("who comes back before his picture is known has no other face until then", async () => {
  const { bar, USER_DATA } = await atTable();
  const head = bar.part("nd_left/headIcon", PlayerHead);
  const face = () => head.findHeadIconSpr().picture;
  // Removes the picture that `layTable` gave him, so that a face seen later can only come from the
  // steps below.
  head.clearPlayerHead();
  head.setRandomIcon(-1);
  USER_DATA.iconID = EHeadId.eNone;
  const { userInfo } = USER_DATA;
  // Taken away before `start` and put back before the event, as when the user's data comes later
  // than the table.
  USER_DATA.userInfo = undefined;
  bar.start();
  const before = face();
  USER_DATA.userInfo = userInfo;
  EventMgr.emit(EventDefs.User.update_user_info_ui, true);
  // The anonymous head has to come first; a numbered one may appear only when the data is there.
  expect([before, face()]).toEqual(["heads/anonymous", expect.stringMatching(/^heads\/\d/)]);
});

test("no card recorder is used up for a deal that is over", async () => {
  const { bar, start } = await atTable();
  const icon = bar.at("nd_btns/card_record_icon");
  EventMgr.emit(EventDefs.Guandan.event_card_recoder, { event: 2 });
  // Without this check the last one could pass with an icon that had never been shown.
  expect(icon.active).toBe(true);
  bar.onGameOver(start.myUserData, create(GuandanOverPlayerSchema, { userId: 101 }));
  expect(icon.active).toBe(false);
});

test("the hand's buttons come with its cards, not when all have doubled", async () => {
  const { bar, desk, start } = await atTable();
  const isOpen = () => bar.at("nd_btns/btn_sortCard").active;
  bar.clear();
  // This event alone must not open the buttons; `readyGame` does so below.
  EventMgr.emit(EventDefs.Guandan.end_exchange_card, EGameState.ePlayCard);
  expect(isOpen()).toBe(false);
  desk.readyGame(start);
  expect(isOpen()).toBe(true);
});

test("a place closes the hand's buttons", async () => {
  const { bar, desk, start } = await atTable();
  const isOpen = () => bar.at("nd_btns/btn_sortCard").active;
  desk.readyGame(start);
  // Four players cannot reach a fifth place, so 5 counts as still playing: the buttons stay and no
  // icon shows. With 1 it is the other way round.
  start.myUserData.currRanking = 5;
  bar.showRankIcon();
  expect([isOpen(), bar.getRankIcon().active]).toEqual([true, false]);
  start.myUserData.currRanking = 1;
  bar.showRankIcon();
  expect([isOpen(), bar.getRankIcon().active]).toEqual([false, true]);
});

test("in a friends' room only who still holds cards may let the server arrange them", async () => {
  const { bar, start } = await atTable();
  const room = create(RspGDBuddyRoomInfoSchema, { roomRule: { settleCardFlag: 1 } });
  const isOffered = () => {
    // The offer is decided in this call, so it is made again each time the ranking has changed.
    bar.onBuddyRoomPlayer(room, undefined);
    return bar.at("nd_btns/btn_sortCard_sys").active;
  };
  expect(isOffered()).toBe(true);
  start.myUserData.currRanking = 1;
  expect(isOffered()).toBe(false);
});

// The units follow the size of the rest: 11,107 seconds are 3 × 3600 + 5 × 60 + 7, hence
// "03:05:07". A month counts as 30 days, so 40 days read as one month and 10 days. Parts that do
// not fit are dropped, not rounded, so one second less than 30 days already reads as 29 days and
// 23 hours. The last row crosses into the expired text.
test.each([
  [90, "1分30秒", "1分29秒"],
  [11_107, "03:05:07", "03:05:06"],
  [40 * 86_400, "1月10天", "1月9天"],
  [30 * 86_400, "1月", "29天23时"],
  [1, "1秒", "已过期"],
])("a card that opens all rooms for %i s more tells so", async (seconds, now, later) => {
  const { bar, start, COMMON_DATA, USER_DATA } = await atTable();
  const expireTime = formatDate(Date.now() + seconds * 1000);
  const fid = EMagicFid.eFid_PLAY_ANYWAY_Card;
  USER_DATA.userMagicInfoList = [create(UserMagicInfoSchema, { fid, expireTime, magicCount: 1 })];
  bar.updateBottomUI(start.myUserData);
  const text = () => bar.part("nd_left/play_anyway_card/lb_timer", Label).text;
  expect(text()).toBe(now);
  // The rest is measured against `nowTime`, which the test moves by hand; the clock then only has
  // to give the label time to be written again.
  COMMON_DATA.nowTime += 1000;
  clock.advance(0.2);
  expect(text()).toBe(later);
});

test("a new player's first gold rains onto his bar, at a table that shows it", async () => {
  const { bar, gold, GAME_DATA, USER_DATA } = await atTable();
  const item = create(MagicCountInfoSchema, { count: 50_000, magicInfo: { fid: EMagicFid.eFid_Gold } });
  // The gold already contains the gift of 50,000. While the gift is kept back the bar leaves it
  // out, and so shows 0.
  USER_DATA.gold = 50_000;
  keepFirstGift({ magics: [item], msg: create(UseMagicNotifySchema), times: 1 });
  const sitDown = async () => {
    bar.start();
    // What `start` loads has to arrive first; the two seconds after it let the gold come down.
    await arrivals();
    clock.advance(2);
  };
  // In a friends' room the gift is not shown and must stay kept for later.
  GAME_DATA.buddyRoomInfo = create(RspGDBuddyRoomInfoSchema);
  await sitDown();
  expect([gold(), !!USER_DATA.registerAward]).toEqual(["0", true]);
  GAME_DATA.buddyRoomInfo = undefined;
  await sitDown();
  // Outside such a room the full amount appears, and the kept gift is gone, so it cannot rain
  // twice.
  expect([gold(), !!USER_DATA.registerAward]).toEqual(["5万", false]);
});
