/*
 * Plays the server to the left menu: each test sets the configuration, shows the menu, then
 * delivers answers in a chosen order and reads the names of the visible entries. The helpers write
 * the records before they emit, because the menu takes from most events only the fact that an
 * answer has come and reads the content from the records.
 */
import { create } from "@bufbuild/protobuf";
import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { newPopLayer } from "../../test/unit/popLayer";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { clock, Label, type Node, ScrollView, scenes } from "../engine";
import { EBonusListType } from "../wire/bonuses";
import { EEntryCategory, EHallModuleId } from "../wire/hall";
import {
  ChargeMenuItemInfoSchema,
  RespChargeMenuItemListSchema,
  RspModuleEntryInfoSchema,
  RspOtherBonusListSchema,
} from "../wire/messages";
import { hallLeftMenu } from "./HallLeftMenu.prefab";

const { Charge, Lobby, Other, User } = EventDefs;
const {
  eHallLeftSmallIconMonthCard: MONTH_CARD,
  eHallLeftSmallIconFirstRecharge: FIRST_RECHARGE,
  eHallLeftSmallIconLimitedTimeDiscount: DISCOUNT,
  eHallLeftSmallIconDailyReward: BENEFIT,
  eHallLeftSmallIconActivity: ACTIVITY,
  eHallLeftSmallIconVideoAd: VIDEO,
  eHallLeftSmallIconDailySup: SURPRISES,
} = EHallModuleId;
const LIST = [MONTH_CARD, FIRST_RECHARGE, DISCOUNT, ACTIVITY, BENEFIT, VIDEO];

let session: Awaited<ReturnType<typeof newPopLayer>>;
let menu: Node;

beforeEach(async () => {
  session = await newPopLayer();
  // Whatever proxy and method the menu asks for, it gets a function that does nothing. The
  // requests in start thus go nowhere, and answers come only from the helpers.
  const deaf = new Proxy({}, { get: () => () => {} });
  Object.assign(kl, { NET: new Proxy({}, { get: () => deaf }) });
});

/**
 * The configuration has to stand before the menu is shown, since start decides by it which answers
 * to wait for. The short advance of the clock lets start run.
 */
function open(config: { USE_PAY: boolean; USE_VIDEO_AD: boolean }) {
  Object.assign(kl.CONFIG, config);
  menu = hallLeftMenu();
  scenes.show(menu);
  clock.advance(0.1);
}

function hearEntries(list: readonly number[] = LIST) {
  const moduleEntry = list.map((moduleId) => ({ moduleId }));
  const answer = create(RspModuleEntryInfoSchema, { category: EEntryCategory.eLeft, moduleEntry });
  session.HALL_DATA.moduleEntryMap.set(EEntryCategory.eLeft, answer);
  EventMgr.emit(Lobby.hall_left_small_icon_list, answer);
}

/**
 * All three offer answers come, but only the discount has a record with something in it. The first
 * purchase therefore has no place in the column unless a test adds its records.
 */
function hearOffers() {
  session.COMMON_DATA.chargeMenuInfoLimitedTimeDiscount = [create(ChargeMenuItemInfoSchema)];
  const offers = create(RespChargeMenuItemListSchema);
  EventMgr.emit(Charge.charge_limited_time_discount_list, offers);
  EventMgr.emit(Charge.charge_surprise_gift_list, offers);
  EventMgr.emit(Charge.first_recharge_big_gift_package, offers);
}

function hearVideos(prospect: number) {
  const list = create(RspOtherBonusListSchema, { reqType: EBonusListType.eHallVideoAd, prospect });
  session.HALL_DATA.hallVideoBonusInfo = list;
  EventMgr.emit(Other.bonus_list, list);
}

/**
 * Hidden entries remain in the content, so they are filtered out by active.
 */
const column = () =>
  menu
    .find("column")!
    .get(ScrollView)!
    .content.children.filter(({ active }) => active)
    .map(({ name }) => name);

// The offers come last, so the column is still empty after entries and videos. Of the six in LIST
// three remain: the first purchase has no record, the videos have no prospect, and the column
// knows no entry for the activity.
test("the column stands when all is known, and holds what there is", () => {
  open({ USE_PAY: true, USE_VIDEO_AD: true });
  hearEntries();
  hearVideos(0);
  expect(column()).toEqual([]);
  hearOffers();
  expect(column()).toEqual(["btn_vip_month", "btn_limited_time_discount", "btn_daily_benefit"]);
});

// The month card is missing too, as nothing is sold and the player holds none.
test("where nothing is sold and no video shown, only the entries are waited for", () => {
  open({ USE_PAY: false, USE_VIDEO_AD: false });
  hearEntries();
  expect(column()).toEqual(["btn_daily_benefit"]);
});

test("a month card's holder sees that his reward is due, wherever its entry stands, and though none is sold", () => {
  const dots = vi.fn();
  const { addRedDot2Node, removeRedDot4Node } = session.layer;
  // The spy takes the place of the layer's own method, so the calls show which entry got a dot;
  // the originals are put back when the test ends.
  Object.assign(session.layer, { addRedDot2Node: dots, removeRedDot4Node() {} });
  onTestFinished(() => void Object.assign(session.layer, { addRedDot2Node, removeRedDot4Node }));
  const isDue = vi.spyOn(session.USER_DATA, "isCardAwardDue").mockReturnValue(true);
  const isValid = vi.spyOn(session.USER_DATA, "isCardValid").mockReturnValue(true);
  open({ USE_PAY: false, USE_VIDEO_AD: false });
  hearEntries([BENEFIT, MONTH_CARD, SURPRISES]);
  expect(dots.mock.calls.map(([entry]) => entry.name)).toEqual(["btn_vip_month"]);
  // The order is that of the server's list, and the surprises are left out because nothing is
  // sold.
  expect(column()).toEqual(["btn_daily_benefit", "btn_vip_month"]);
  isDue.mockReturnValue(false);
  isValid.mockReturnValue(false);
  // The event makes the menu ask the records again. With no valid card left, the entry that was
  // there for its holder is hidden.
  EventMgr.emit(User.month_card_award, { isMonthCardValid: false, data: undefined });
  expect(column()).toEqual(["btn_daily_benefit"]);
});

test("entries that come late don't wait for offers that never come", () => {
  open({ USE_PAY: true, USE_VIDEO_AD: false });
  // Nine seconds exceed the eight that the menu waits. It then stops waiting with no entries
  // known, so the column stays empty until the list arrives and builds it at once.
  clock.advance(9);
  hearEntries();
  expect(column()).toEqual(["btn_vip_month", "btn_daily_benefit"]);
});

test("when a first purchase has run out, its entry is that of the surprise", () => {
  const { COMMON_DATA } = session;
  COMMON_DATA.chargeMenuInfoSurpriseGiftList = [create(ChargeMenuItemInfoSchema)];
  COMMON_DATA.firstRechargeBigGiftPackageList = [create(ChargeMenuItemInfoSchema)];
  // The offer has 60,000 ms left, counted from now. Moving the time difference on by the same
  // amount below uses it up.
  COMMON_DATA.firstRechargeBigGiftRemainTime = { ms: 60_000, st: COMMON_DATA.nowTime };
  open({ USE_PAY: true, USE_VIDEO_AD: false });
  hearEntries();
  hearOffers();
  // Looked up anew at each reading. The column is not built a second time; each answer only renews
  // the text of the entry that stands there.
  const name = () => menu.find("column")!.get(ScrollView)!.content.find("btn_first_recharge/plate/txt");
  const names = [name()!.get(Label)!.text];
  COMMON_DATA.theDifTime += 60_000;
  hearOffers();
  names.push(name()!.get(Label)!.text);
  expect(names).toEqual(["首充礼包", "惊喜礼包"]);
});
