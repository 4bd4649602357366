/*
 * Tests the gold offers on a pop-up layer without a server: requests are mocks, and the tests send
 * the answers and the arrival of goods as events themselves. A test opens a screen with a list,
 * presses its buttons and then reads the purchases, the reported steps or the events heard. The
 * scene is the thread through it all, for it tells which screen sold the gold and so which screen
 * an arrival concerns. Covered are single offers after a game, the weekly packs and the screen for
 * a player short of gold.
 */
import { create, type MessageInitShape } from "@bufbuild/protobuf";
import { beforeEach, describe, expect, test, vi } from "vitest";
import { newPopLayer } from "../../../test/unit/popLayer";
import { sent } from "../../../test/unit/receive";
import type { GameOverData } from "../../cards/GameOverData";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { hear } from "../../core/listen";
import { PrefabConf } from "../../core/PrefabConf";
import { EStoreGoldFrom } from "../../core/TypeDefs";
import { clock, Digits, Label, type Node, press } from "../../engine";
import { EMagicEventSubType } from "../../wire/items";
import {
  ChargeMenuItemInfoSchema,
  GameZoneInfoSchema,
  RespChargeMenuItemListSchema,
  UseMagicNotifySchema,
} from "../../wire/messages";
import { EChargeInstMenu, EChargeSceneID } from "../../wire/shop";
import { LimitedTimeDiscount } from "./LimitedTimeDiscount";

const { Hall } = PrefabConf;
const { Charge, Guandan, Magic } = EventDefs;
const Scene = EChargeSceneID;

type Offer = MessageInitShape<typeof ChargeMenuItemInfoSchema>;

/**
 * Costs 6 yuan and brings 60 000 + 25 000 = 85 000 gold; the texts expected below follow from
 * these numbers.
 */
const SMALL: Offer = { menuItemID: 1, money: 600, cash: 60_000, donateCash: 25_000 };
const LARGE: Offer = { menuItemID: 2, money: 3000, cash: 980_000, donateCash: 300_000 };

const zoneInfo = create(GameZoneInfoSchema, { zoneAdaptID: 3, fortuneMin: 50_000 });
/**
 * The data that a screen is opened with, as a game would pass them: the room and the list
 * together.
 */
const offered = (...menuItemList: Offer[]) => ({
  zoneInfo,
  menuItemList: create(RespChargeMenuItemListSchema, { menuItemList }),
});

let session: Awaited<ReturnType<typeof newPopLayer>>;
const buy = vi.fn();
const report = vi.fn();
const chargeMoneyInfoReq = vi.fn();
const heard: string[] = [];

// Each test gets a new layer and its own network and report objects. By default a purchase ends
// with "arrived"; a test that needs another end sets it itself.
beforeEach(async () => {
  session = await newPopLayer();
  buy.mockResolvedValue("arrived");
  chargeMoneyInfoReq.mockReturnValue(sent);
  Object.assign(kl.NET, { DEPOSITE_PROXY: { buy, chargeMoneyInfoReq } });
  Object.assign(kl, { REPORT_MGR: { report } });
  // Emptied, not replaced, because the listener below pushes into this very array.
  heard.length = 0;
  hear({
    [Guandan.gameresult_show_lose_fastcharge_btn]: (on) => heard.push(`on the result: ${on}`),
  });
});

/**
 * Announces that gold has arrived which was sold in the given scene.
 */
const deliver = (chargeSceneID: number) =>
  EventMgr.emit(
    Magic.magic_notify,
    create(UseMagicNotifySchema, { eventType: 1, eventSubType: EMagicEventSubType.eCharge, chargeSceneID }),
  );

/**
 * What was bought and where, as pairs of item id and scene, in the order of the purchases.
 */
const scenes = () => buy.mock.calls.map(([offer, { scene }]) => [offer.menuItemID, scene]);
/**
 * The last part of a report's key: "guandan.fast_charge_win_first.charge.success" gives "success".
 */
const steps = () => report.mock.calls.map(([key]) => key.split(".").at(-1));
/**
 * Labels come first and digits after them, so the order is not that on the screen.
 */
const texts = (screen: Node) =>
  [...screen.inChildren(Label), ...screen.inChildren(Digits)].map(({ text }) => text);

describe("an offer of gold", () => {
  test("goes when its own goods come, not with others, and is not made again", async () => {
    const data = offered(SMALL);
    // Puts the list among the waiting offers, so that the size of 0 at the end shows that the
    // purchase has cleared it.
    session.GAME_DATA.saveGamePopInfo(data.menuItemList);
    const screen = (await session.layer.open(Hall.fast_charge_degrade, data))!;
    clock.advance(0.5);
    // 25 000 on top reads 2万 and 60 000 reads 6万. Together they are 85 000, and 85 000 / 60 000 =
    // 1.416…, shown as 141%: these figures are cut, not rounded.
    expect(texts(screen)).toEqual(expect.arrayContaining(["2万", "6万", "85000", "141%", "6元"]));
    press(screen.find("body/btn_charge")!);
    expect(scenes()).toEqual([[1, Scene.eFastChargeDegrade]]);
    // Gold from another scene must leave the screen in place; the notice with its own scene, sent
    // next, closes it.
    deliver(Scene.eMallDiamond);
    expect(session.layer.findPopNodeByName("FastChargeDegrade")).toBe(screen);
    deliver(Scene.eFastChargeDegrade);
    expect(session.layer.findPopNodeByName("FastChargeDegrade")).toBeUndefined();
    expect(session.GAME_DATA.getGamePopInfoSize()).toBe(0);
    expect(steps()).toEqual(["show", "click", "success"]);
  });

  test("is none where nothing can be bought", async () => {
    // With payment switched off the offer must not stay on the layer.
    Object.assign(kl.CONFIG, { USE_PAY: false });
    await session.layer.open(Hall.fast_charge_degrade, offered(SMALL));
    expect(session.layer.findPopNodeByName("FastChargeDegrade")).toBeUndefined();
  });
});

// 60 000 equals the gold of SMALL, and the headline promises all of it back. A loss of 80 000 is
// more than that, so the word for "in full" is missing, even though pack and bonus together would
// cover it.
test.each([
  [60_000, "天降鸿福，本次输局全额返还"],
  [80_000, "天降鸿福，本次输局返还"],
])("a times card after a loss of %i says what it brings back", async (loss, headline) => {
  // A loss is kept as a negative number.
  session.GAME_DATA.overData = { myLostFortune: -loss } as GameOverData;
  const screen = await session.layer.open(Hall.fast_charge_lose_timescard, offered(SMALL));
  expect(texts(screen!)).toContain(headline);
});

test("the dearest offer after a loss can be had from the result until it is paid", async () => {
  // LARGE is the dearest offer, and the result screen can bring back this one alone.
  session.GAME_DATA.loseFastChargeMenuItemInfo = create(ChargeMenuItemInfoSchema, LARGE);
  const closeOffer = async (offer: Offer) => {
    const screen = (await session.layer.open(Hall.fast_charge_lose, offered(offer)))!;
    clock.advance(0.5);
    press(screen.find("body/btn_close")!);
    // Hands over what was heard and empties the list, so that the next closing is judged by
    // itself.
    return heard.splice(0);
  };
  // Closing SMALL says nothing to the result, closing LARGE turns its button on.
  expect([await closeOffer(SMALL), await closeOffer(LARGE)]).toEqual([[], ["on the result: 1"]]);
  // Once a purchase is paid for, closing the same offer turns the button off, even if the goods
  // are late.
  session.COMMON_DATA.purchases = [{ step: "late", isPaid: true }];
  expect(await closeOffer(LARGE)).toEqual(["on the result: 0"]);
  await session.layer.open(Hall.fast_charge_lose, offered(LARGE));
  deliver(Scene.eFastChargeLose);
  // The arrival of the goods turns the button off as well, with no press on the close button.
  expect(heard).toEqual(["on the result: 0"]);
});

test("packs that a player has not paid for after all are shown as before, and not reported anew", async () => {
  buy.mockResolvedValue("canceled");
  const list = create(RespChargeMenuItemListSchema, { menuItemList: [SMALL] });
  // Answers while the request is still being made: the list is sent out before the caller gets its
  // promise.
  const limitedTimeDiscountReq = vi.fn(() => {
    EventMgr.emit(Charge.charge_limited_time_discount_list, list);
    return sent;
  });
  Object.assign(kl.NET.DEPOSITE_PROXY, { limitedTimeDiscountReq });
  const screen = (await session.layer.open(Hall.limited_time_discount, { menuItemList: list }))!;
  screen.get(LimitedTimeDiscount)!.clickBtnBuy(0);
  // The request follows after the purchase has been cancelled, which takes a few turns of the
  // event loop.
  await vi.waitFor(() => expect(limitedTimeDiscountReq).toHaveBeenCalled());
  // The list has come twice, but "show" is reported once.
  expect(steps()).toEqual(["show", "click", "fail"]);
});

test("gold that was bought during the deal ends the offer that follows it", async () => {
  await session.layer.open(Hall.fast_charge_win_lose_protect_card, offered(SMALL));
  // The gold comes from the scene of the win offer, while the screen on show is the one with the
  // protecting card. It closes nevertheless, and the success is reported under the name of the
  // earlier offer.
  deliver(Scene.eFastChargeWinFirst);
  expect(report.mock.lastCall?.[0]).toBe("guandan.fast_charge_win_first.charge.success");
  expect(session.layer.findPopNodeByName("FastChargeWinProtectCard")).toBeUndefined();
});

describe("a player short of gold", () => {
  const { eGameZoneItem: fromSource } = EStoreGoldFrom;

  // A single pack is sold as the right one, and a source given on opening moves the scene from the
  // table to the hall. Of three packs the first two are shown, so the third row expects two
  // purchases.
  test.each([
    ["one pack at the table", offered(LARGE), [[2, Scene.eGameGoldNotEnoughRight]]],
    ["one pack in the hall", { ...offered(LARGE), fromSource }, [[2, Scene.eHallGoldNotEnoughRight]]],
    [
      "two of three packs",
      offered(SMALL, LARGE, LARGE),
      [
        [1, Scene.eGameGoldNotEnoughLeft],
        [2, Scene.eGameGoldNotEnoughRight],
      ],
    ],
  ])("may buy %s", async (_, data, bought) => {
    const screen = (await session.layer.showGoldNotEnough(data))!;
    clock.advance(0.5);
    // Places without a pack are inactive; pressing their buttons would prove nothing.
    const packs = screen.find("body/goods")!.children.filter(({ active }) => active);
    for (const pack of packs) press(pack.child("btn")!);
    expect(scenes()).toEqual(bought);
  });

  test("is asked what he needs, and sees it when it comes", async () => {
    const opening = session.layer.showGoldNotEnough({});
    const screen = (await opening)!;
    // Opened without a list, the screen has to ask for one itself.
    expect(chargeMoneyInfoReq.mock.lastCall?.[0]).toMatchObject({
      menuID: 0,
      param1: EChargeInstMenu.eFastCharge,
    });
    const list = { reqType: 2, menuItemList: [SMALL] };
    EventMgr.emit(Charge.charge_fast_menu_list, create(RespChargeMenuItemListSchema, list));
    // The 85 000 of SMALL in its short form; unlike the whole units of the single offer, it keeps
    // one decimal.
    await vi.waitFor(() => expect(texts(screen)).toContain("8.5万"));
  });

  test("is offered no second pack once he has paid, though the gold is still on its way", async () => {
    await session.layer.showGoldNotEnough(offered(SMALL, LARGE));
    // Paid, but no notice of goods has been sent. The screen closes on the payment alone, so a
    // second pack cannot be pressed meanwhile.
    EventMgr.emit(Charge.charge_succ);
    expect(session.layer.findPopNodeByName("GoldNotEnough")).toBeUndefined();
    expect(steps()).toEqual(["show", "success"]);
  });

  test("reads nothing of that when gold comes that he has paid for before", async () => {
    const toast = vi.spyOn(session.layer, "showToast");
    await session.layer.showGoldNotEnough({});
    // The gold has already risen when the empty list comes, so the need is met: the screen closes
    // and no toast appears.
    session.USER_DATA.gold += 60_000;
    EventMgr.emit(Charge.charge_fast_menu_list, create(RespChargeMenuItemListSchema, { reqType: 2 }));
    await vi.waitFor(() => expect(session.layer.findPopNodeByName("GoldNotEnough")).toBeUndefined());
    expect(toast).not.toHaveBeenCalled();
  });

  test("sees no empty offer", async () => {
    await session.layer.showGoldNotEnough({});
    // No gold has come here, and the list is just as empty. The screen closes in this case too,
    // instead of standing there without packs.
    EventMgr.emit(Charge.charge_fast_menu_list, create(RespChargeMenuItemListSchema, { reqType: 2 }));
    await vi.waitFor(() => expect(session.layer.findPopNodeByName("GoldNotEnough")).toBeUndefined());
  });
});
