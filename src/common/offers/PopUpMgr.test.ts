import { create } from "@bufbuild/protobuf";
import { beforeEach, expect, test, vi } from "vitest";
import { newPopLayer } from "../../../test/unit/popLayer";
import { answered, sent } from "../../../test/unit/receive";
import { bundleMgr, type Layouts } from "../../core/BundleMgr";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { PrefabConf } from "../../core/PrefabConf";
import { EPopUpScene } from "../../core/TypeDefs";
import { clock, Node, node, screen } from "../../engine";
import type { PopUpMoment } from "../../net/records/UserData";
import { EBonusListType } from "../../wire/bonuses";
import { EPopUpId } from "../../wire/hall";
import { EMagicEventSubType } from "../../wire/items";
import {
  ChargeMenuItemInfoSchema,
  RespChargeMenuItemListSchema,
  RspOtherBonusListSchema,
  UseMagicNotifySchema,
} from "../../wire/messages";
import { LoginPopDialogComponent, type Occasion } from "./LoginPopDialogComponent";
import { PopUpMgr } from "./PopUpMgr";

const { Charge, Dialog, Global, Other } = EventDefs;
const { Hall, Public } = PrefabConf;
const Id = EPopUpId;

/** Stands in for each of the screens, and tells what it has been told. */
class Offer extends LoginPopDialogComponent {
  override updateUI(data: Occasion) {
    super.updateUI(data);
    // The tests know a screen by what follows the last slash of its path, such as "month_card".
    opened.push([this._config!.path.split("/").at(-1)!, data]);
  }
}
/**
 * Shaped like a dynamically imported module: the default export builds a new screen at each call.
 */
const standIn = async () => ({ default: () => screen(Offer, node("offer", [node("body")])) });
const screens: Layouts = Object.fromEntries(
  [
    Hall.month_card,
    Hall.four_charge,
    Hall.firstRechargeBigGiftPackage,
    Hall.limited_time_discount,
    Hall.ad_reward_daily,
    Hall.version_update,
    Public.award_result,
  ].map(({ path }) => [path, standIn]),
);

let session: Awaited<ReturnType<typeof newPopLayer>>;
let opened: [name: string, data: object][];
const notices = vi.fn();
const names = () => opened.map(([name]) => name);
/**
 * `findDiscount` passes over an item whose `myDonateTimes` is 1, so `item(1)` is taken and
 * `item()` is still to be had.
 */
const item = (myDonateTimes = 0) => create(ChargeMenuItemInfoSchema, { myDonateTimes });
/**
 * The list is empty because the answer merely ends the wait; whether there is an offer is then
 * read from `COMMON_DATA`, which the tests fill themselves.
 */
const answerWith = (
  key: typeof Charge.charge_surprise_gift_list | typeof Charge.first_recharge_big_gift_package,
) => EventMgr.emit(key, create(RespChargeMenuItemListSchema));

beforeEach(async () => {
  session = await newPopLayer(screens);
  opened = [];
  EventMgr.on(Global.ctrl_point_pop_show, notices);
  const menu = (key: Parameters<typeof answerWith>[0]) => answered(() => answerWith(key));
  Object.assign(kl.NET, {
    DEPOSITE_PROXY: {
      surpriseGiftPackageChargeReq: menu(Charge.charge_surprise_gift_list),
      firstRechargeBigGiftPackageReq: menu(Charge.first_recharge_big_gift_package),
      limitedTimeDiscountReq: menu(Charge.charge_limited_time_discount_list as never),
    },
    OTHERMSG_PROXY: {
      hallVideoAdListReq: answered(() =>
        EventMgr.emit(
          Other.bonus_list,
          create(RspOtherBonusListSchema, { reqType: EBonusListType.eHallVideoAd, keepCount: 2 }),
        ),
      ),
    },
  });
});

function start(ids: readonly number[], moment: PopUpMoment = EPopUpScene.eLogin) {
  // The ids have to be there first: `startPop` takes them out of the user data at once.
  session.USER_DATA.putPopUps(moment, [...ids]);
  // One manager serves all tests, and `startPop` ends whatever walk an earlier one left behind.
  PopUpMgr.instance.startPop(moment);
}

const top = () => session.layer.getCurPopNode()?.get(Offer);

/** Closes whatever opens, until the notices' turn has come. */
async function lookThrough() {
  // Each try that fails closes the screen in front and moves the clock on, so the walk gets one
  // step further before the next try.
  await vi.waitFor(() => {
    top()?.close();
    clock.advance(0.3);
    expect(notices).toHaveBeenCalledOnce();
  });
  return names();
}

test("what the server lists opens one after another, and knows the occasion", async () => {
  // Not the default moment, so that a manager which forgot to pass it on would be noticed.
  start([Id.ePopUp_MYCard_Sale, Id.ePopUp_God_Sup_Charge], EPopUpScene.eEnterGameZone);
  await vi.waitFor(() => expect(names()).toEqual(["month_card"]));
  expect(notices).not.toHaveBeenCalled();
  expect(await lookThrough()).toEqual(["month_card", "four_charge"]);
  expect(opened[0]?.[1]).toEqual({ from: EPopUpScene.eEnterGameZone });
  // Taking the ids empties the list, so the same moment doesn't show them again.
  expect(session.USER_DATA.popUpIdsMap[EPopUpScene.eEnterGameZone]).toEqual([]);
});

// Each row gives the ids, what is arranged beforehand and the screens expected. An unknown id ends
// the list: of card, unknown, card only the first card opens. A missing prefab skips just its own
// screen.
test.each<[string, number[], () => void, string[]]>([
  ["of ids that this version doesn't know", [Id.ePopUp_Notice, Id.ePopUp_Welfare_TL], () => {}, []],
  [
    "with an end",
    [Id.ePopUp_MYCard_Sale, Id.ePopUp_Unknown, Id.ePopUp_MYCard_Sale],
    () => {},
    ["month_card"],
  ],
  [
    "of a screen that this edition hasn't got",
    [Id.ePopUp_Vip_Propaganda, Id.ePopUp_MYCard_Sale],
    () => vi.spyOn(bundleMgr, "hasPrefab").mockResolvedValueOnce(false),
    ["month_card"],
  ],
  [
    "where nothing is sold",
    [Id.ePopUp_MYCard_Sale, Id.ePopUp_First_Charge, Id.ePopUp_Daily_Sup_Charge, Id.ePopUp_Daily_Start_Money],
    () => Object.assign(kl.CONFIG, { USE_PAY: false, USE_VIDEO_AD: true }),
    ["ad_reward_daily"],
  ],
  [
    "without videos",
    [Id.ePopUp_Daily_Start_Money],
    () => Object.assign(kl.CONFIG, { USE_VIDEO_AD: false }),
    [],
  ],
  ["of a first purchase without offers", [Id.ePopUp_First_Charge], () => {}, []],
  [
    "of offers that are taken",
    [Id.ePopUp_Limit_Charge],
    () => Object.assign(session.COMMON_DATA, { chargeMenuInfoLimitedTimeDiscount: [item(1)] }),
    [],
  ],
  [
    "of offers of which one is left",
    [Id.ePopUp_Limit_Charge],
    () => Object.assign(session.COMMON_DATA, { chargeMenuInfoLimitedTimeDiscount: [item(1), item()] }),
    ["limited_time_discount"],
  ],
])("a greeting %s", async (_, ids, given, expected) => {
  // Set before `given`, so that a row can still switch payments off.
  Object.assign(kl.CONFIG, { USE_PAY: true });
  given();
  start(ids);
  // A greeting that shows nothing still comes to its end, so this returns with an empty list.
  expect(await lookThrough()).toEqual(expected);
});

test("a new version is told of once", async () => {
  start([Id.ePopUp_New_Version, Id.ePopUp_New_Version]);
  expect(await lookThrough()).toEqual(["version_update"]);
});

test("the surprise stands in for a first purchase's own offer", async () => {
  // With no big gift package, this list alone makes `hasFirstCharge` true, and `firstCharge` picks
  // the surprise's type.
  session.COMMON_DATA.chargeMenuInfoSurpriseGiftList = [item()];
  start([Id.ePopUp_First_Charge]);
  await lookThrough();
  expect(opened[0]?.[1]).toMatchObject({ reqType: 5 });
});

test("the next one waits until the player has seen what he has got", async () => {
  start([Id.ePopUp_MYCard_Sale, Id.ePopUp_God_Sup_Charge]);
  await vi.waitFor(() => expect(names()).toEqual(["month_card"]));
  // Kept now, because the award dialog will be in front afterwards.
  const card = top()!;
  await session.layer.showAwardResultDialog({ magics: [], msg: create(UseMagicNotifySchema) });
  card.node.destroy();
  // Gives the next screen time to load, so that its absence means it was held back.
  await vi.dynamicImportSettled();
  expect(names()).toEqual(["month_card", "award_result"]);
  top()!.close();
  // The walk wakes on this event and then asks again whether a result is displayed, so the dialog
  // is closed first.
  EventMgr.emit(Dialog.close_award_result_dialog);
  await vi.waitFor(() => expect(names()).toEqual(["month_card", "award_result", "four_charge"]));
});

test("who has bought something is offered nothing more", async () => {
  start([Id.ePopUp_MYCard_Sale, Id.ePopUp_God_Sup_Charge]);
  await vi.waitFor(() => expect(names()).toEqual(["month_card"]));
  const goods = { eventType: 1, eventSubType: EMagicEventSubType.eCharge };
  EventMgr.emit(EventDefs.Magic.magic_notify, create(UseMagicNotifySchema, goods));
  // A purchase cuts the way short but still counts as its end, so the notices come although
  // "four_charge" doesn't.
  expect(await lookThrough()).toEqual(["month_card"]);
});

test("what a player opens himself comes first", async () => {
  start([Id.ePopUp_MYCard_Sale]);
  // A plain node without a `PopComponent` counts as a screen in front, and `untilAlone` waits for
  // it.
  const own = session.layer.node.addChild(new Node("own"));
  await vi.dynamicImportSettled();
  expect(names()).toEqual([]);
  own.destroy();
  await vi.waitFor(() => expect(names()).toEqual(["month_card"]));
});

test("the player goes on while the server looks for an offer, which then waits for him", async () => {
  Object.assign(kl.CONFIG, { USE_VIDEO_AD: true });
  // Keeps the request that answers, before a silent one takes its place.
  const { hallVideoAdListReq: answer } = kl.NET.OTHERMSG_PROXY;
  const ask = vi.fn(() => sent);
  const cover = vi.spyOn(session.layer, "showLoadingLayer");
  Object.assign(kl.NET.OTHERMSG_PROXY, { hallVideoAdListReq: ask });
  start([Id.ePopUp_Daily_Start_Money]);
  await vi.waitFor(() => expect(ask).toHaveBeenCalled());
  // Less than the 5 seconds of patience in `findOffers`, so the question is still open.
  clock.advance(1);
  expect(cover).not.toHaveBeenCalled();
  // Opened after the first wait for an empty layer; only the second one, after the content has
  // come, can notice it.
  const own = session.layer.node.addChild(new Node("own"));
  answer();
  await vi.dynamicImportSettled();
  expect(names()).toEqual([]);
  own.destroy();
  await vi.waitFor(() => expect(names()).toEqual(["ad_reward_daily"]));
});

test("who opens the zones meanwhile is shown what there is for them, and not the rest", async () => {
  start([Id.ePopUp_MYCard_Sale, Id.ePopUp_Limit_Charge]);
  await vi.waitFor(() => expect(names()).toEqual(["month_card"]));
  const card = top()!;
  // `inFront` doesn't count the zones, so the next offer opens over them.
  await session.layer.open(Hall.gamezone_list, 1);
  start([Id.ePopUp_God_Sup_Charge], EPopUpScene.eEnterGameZone);
  await vi.waitFor(() => expect(names()).toEqual(["month_card", "four_charge"]));
  // Wakes the earlier walk, which finds another way in its place and stops.
  card.node.destroy();
  expect(await lookThrough()).toEqual(["month_card", "four_charge"]);
});

test("who goes elsewhere is shown nothing more", async () => {
  start([Id.ePopUp_MYCard_Sale, Id.ePopUp_God_Sup_Charge]);
  await vi.waitFor(() => expect(names()).toEqual(["month_card"]));
  PopUpMgr.instance.stopPop();
  top()!.node.destroy();
  await vi.dynamicImportSettled();
  expect(names()).toEqual(["month_card"]);
  // A walk that was ended from outside doesn't go on to the notices either.
  expect(notices).not.toHaveBeenCalled();
});
