/*
 * Plays a shopper through the screens that sell packs, against the server's own occasions and
 * limits. SCREENS says how to open a screen and which prices it shows before and after a purchase;
 * one long test runs through all of them. The helpers find things by the price written on a
 * button, so they work whatever the layout. Since the list of occasions is shared, timeFor swaps
 * its opening times and puts them back when the test is over. Further tests cover turning to
 * another pack, the clock, a new week and screens that open unasked.
 */
import { beforeEach, expect, onTestFinished, vi } from "vitest";
import { useUp } from "../../../server/shop/limits";
import { type Occasion, occasions } from "../../../server/shop/occasions/occasions";
import { pass, until } from "../../../test/unit/online";
import { firstCharge } from "../../common/offers/firstCharge";
import { kl } from "../../core/kl";
import { PrefabConf } from "../../core/PrefabConf";
import { EPopUpScene } from "../../core/TypeDefs";
import { Button, Label, type Node, press, Sprite } from "../../engine";
import { EChargeSceneID, EDepositeReqType } from "../../wire/shop";
import { SURPRISE_GIFT } from "../prefabs";
import { isCovered, test, texts } from "../shopper.fixture";
import { nextMonday } from "./untilRefresh";

const { Hall } = PrefabConf;
const Type = EDepositeReqType;
const layer = () => kl.POPLAYER_MGR!;

/**
 * One row of the big test. The kind and scene serve to find the occasion on the server; the prices
 * are the texts of the buttons, in the order of the tree.
 */
interface Screen {
  kind: number;
  /** Seasons and frames share a kind. */
  scene?: number;
  open: () => Promise<Node | undefined>;
  /** What can be bought there, and after the first of it was. */
  prices: string[];
  left: string[];
}

/** What the screens of a first purchase show is known before they open. */
async function openPacks(open: () => Promise<Node | undefined>) {
  const { COMMON_DATA } = kl.DATACENTER;
  // Emptied first, so that the wait below ends with the fresh answer and not with a pack from an
  // earlier opening.
  COMMON_DATA.chargeMenuInfoSurpriseGift = undefined;
  kl.NET.DEPOSITE_PROXY.firstRechargeBigGiftPackageReq();
  kl.NET.DEPOSITE_PROXY.surpriseGiftPackageChargeReq();
  await until(() => COMMON_DATA.chargeMenuInfoSurpriseGift);
  return open();
}

/**
 * Returns a function, so nothing is requested while the table SCREENS is being built.
 */
const openFirst = (reqType: number) => () =>
  openPacks(() => layer().open(Hall.firstRechargeBigGiftPackage, { reqType }));

const SCREENS: Record<string, Screen> = {
  "a first purchase": {
    kind: Type.eFirstRechargeBigGiftPackage,
    open: openFirst(Type.eFirstRechargeBigGiftPackage),
    prices: ["6元"],
    left: ["12元"],
  },
  "a surprise": {
    kind: Type.eSurpriseGiftPackage,
    open: openFirst(Type.eSurpriseGiftPackage),
    prices: ["6元"],
    left: ["12元"],
  },
  "a surprise alone": {
    kind: Type.eSurpriseGiftPackage,
    open: () => openPacks(() => layer().showPopup({ path: SURPRISE_GIFT })),
    prices: ["特惠价：6元"],
    left: ["特惠价：12元"],
  },
  "a choice of packs": {
    kind: Type.eChargeDailySup,
    open: () => layer().open(Hall.four_charge, { reqType: Type.eChargeDailySup }),
    prices: ["6元", "12元", "30元", "45元购买所有礼包"],
    left: [],
  },
  "packs beside the month card": {
    kind: Type.eChargeGodSup2,
    open: () => layer().open(Hall.upgrade_charge_a, { reqType: Type.eChargeGodSup2 }),
    prices: ["12元", "68元", "购买月卡(30元)"],
    left: ["12元", "68元", "购买月卡(30元)"],
  },
  "the packs of a week": {
    kind: Type.eLimitedTimeDiscount,
    open: () => layer().open(Hall.limited_time_discount, {}),
    prices: ["特惠价：6元", "特惠价：12元", "特惠价：30元"],
    left: ["特惠价：12元", "特惠价：30元"],
  },
  "the packs of a season": {
    kind: Type.eChargeActivity,
    scene: EChargeSceneID.eSpringGift,
    open: () => layer().open(Hall.duanwu, {}),
    prices: ["12元"],
    left: ["30元"],
  },
  "frames for the head": {
    kind: Type.eDressUp4,
    scene: EChargeSceneID.eDressup4,
    open: () => layer().open(Hall.dress_up4, {}),
    prices: ["12元", "12元", "12元", "12元", "40元购买所有"],
    left: ["12元", "12元", "12元"],
  },
};

/**
 * Buttons that can be pressed now and whose first label holds a digit followed by 元. The first
 * label is what counts: "特惠价：6元" is taken and a struck "原价" after it is not, and a button such as
 * "更多" drops out.
 */
const pricesOn = (screen: Node) =>
  screen
    .inChildren(Button)
    .filter(({ node, interactable }) => interactable && node.activeInHierarchy)
    .flatMap((button) => ({ button, text: button.node.inChildren(Label).map(({ text }) => text)[0] ?? "" }))
    .filter(({ text }) => /\d元/.test(text));

/**
 * A closed screen may be destroyed or merely taken off the layer; either counts as closed.
 */
const isOpen = (screen: Node) => screen.isValid && screen.parent === layer().node;

/**
 * Waits for at least count prices, then half a second more, so that late ones are there too. With
 * a count of 0 the wait ends at once.
 */
async function open({ open }: Screen, count = 1) {
  const screen = (await open())!;
  await until(() => pricesOn(screen).length >= count);
  await pass(0.5);
  return screen;
}

const readPrices = (screen: Node) => pricesOn(screen).map(({ text }) => text);
const buyFirst = (screen: Node) => press(pricesOn(screen)[0]!.button.node);

/** Makes it the time for an occasion, or not, whatever the day. */
function timeFor({ kind, scene }: Screen) {
  // A row without a scene matches just those occasions that have none either.
  const same = occasions.filter(({ offers, ...each }) => offers[0]?.kind === kind && each.scene === scene);
  const usual = same.map(({ isOpen }) => isOpen);
  const set = (isOpen: (index: number) => Occasion["isOpen"]) => {
    for (const [index, occasion] of same.entries()) occasion.isOpen = isOpen(index);
  };
  // Registered before anything is changed, and run after a failure as well; otherwise later tests
  // would meet altered occasions.
  onTestFinished(() => set((index) => usual[index]));
  // Of several occasions that match, the first alone is opened and the rest are shut, so that one
  // list answers.
  return (on: boolean) => set((index) => () => on && index === 0);
}

/** Nothing can be drawn here. */
beforeEach(() => void vi.spyOn(Sprite.prototype, "setRemote").mockResolvedValue(true));

test.for(Object.entries(SCREENS))(
  "%s: shown, not paid for, over, bought, and sold out",
  async ([, screen], { shopper }) => {
    // From here on the calendar plays no part: last(true) and last(false) open and end the
    // occasion.
    const last = timeFor(screen);
    last(true);
    let node = await open(screen);
    expect(readPrices(node)).toEqual(screen.prices);

    // Neither giving up nor a failed payment may close the screen, leave it covered or change its
    // prices.
    for (const choice of ["btn_cancel", "btn_fail"] as const) {
      buyFirst(node);
      await shopper.tapOnSheet(choice);
      await pass(3);
      expect([isOpen(node), isCovered(), readPrices(node)]).toEqual([true, false, screen.prices]);
    }

    // The occasion ends while the screen is still open, so the purchase comes too late: the player
    // reads that the activity is over, and the screen goes.
    last(false);
    buyFirst(node);
    await until(() => texts().includes("活动已结束"));
    await until(() => !isOpen(node));

    last(true);
    // Copies the number before paying. The account itself goes on changing, and the check below
    // reads it anew.
    const { gold } = shopper.player.account;
    node = await open(screen);
    buyFirst(node);
    await shopper.tapOnSheet("btn_pay");
    await until(() => !isOpen(node));
    expect(shopper.player.account.gold).toBeGreaterThan(gold);

    // Where nothing is left, as with "a choice of packs", the count is 0; waiting for one price
    // would never end.
    node = await open(screen, Math.min(1, screen.left.length));
    expect(readPrices(node)).toEqual(screen.left);
  },
);

// Each row names a screen and how to find the button that leads to another pack: the second tab,
// or the right arrow.
test.for([
  ["a first purchase", (node: Node) => node.find("body/tabs")!.children[1]!],
  ["the packs of a season", (node: Node) => node.find("offer/body/ndArrowRight")!],
] as const)("%s: who changes his mind about a pack finds it again", async ([name, next], { shopper }) => {
  const screen = SCREENS[name]!;
  timeFor(screen)(true);
  const node = await open(screen);
  press(next(node));
  // The next pack may take a while to appear, so this waits for a price other than the first and
  // keeps it.
  const chosen = await until(() => readPrices(node).find((price) => price !== screen.prices[0]));
  buyFirst(node);
  await shopper.tapOnSheet("btn_cancel");
  await pass(3);
  // The list has been renewed after the cancelled payment, yet the pack turned to is on show, not
  // the first one.
  expect(readPrices(node)).toEqual([chosen]);
});

test("time runs on the server's clock, and takes a first purchase away", async ({ shopper: _ }) => {
  const { COMMON_DATA } = kl.DATACENTER;
  const node = await open(SCREENS["a first purchase"]!);
  // The offer runs for 72 hours. A second after it began the display already reads 71:59:59, so
  // both hours are allowed.
  expect(texts()).toContainEqual(expect.stringMatching(/^礼包有效期：7[12]:\d\d:\d\d$/));
  // Moves the difference to the server's clock by 259 200 000 ms, the whole term, without waiting.
  // The first purchase then lapses, and firstCharge names the surprise instead.
  COMMON_DATA.theDifTime += 72 * 3_600_000;
  expect(firstCharge()).toEqual({ reqType: Type.eSurpriseGiftPackage });
  await until(() => !isOpen(node));
  expect(COMMON_DATA.firstRechargeBigGiftPackageList).toEqual([]);
});

test("the packs of a new week are asked for once it has begun", async ({ shopper: _ }) => {
  const { COMMON_DATA } = kl.DATACENTER;
  await open(SCREENS["the packs of a week"]!);
  // Spied on after the screen has opened, so its own first request is not counted.
  const ask = vi.spyOn(kl.NET.DEPOSITE_PROXY, "limitedTimeDiscountReq");
  // Two seconds before the week turns. One second later no request may have gone out.
  COMMON_DATA.nowTime = nextMonday(COMMON_DATA.nowTime) - 2000;
  await pass(1);
  expect(ask).not.toHaveBeenCalled();
  // The device sleeps over the last second.
  COMMON_DATA.theDifTime += 60_000;
  // The ten seconds leave room for further requests; a countdown that asked on every tick after
  // the end would fail here.
  await pass(10);
  expect(ask).toHaveBeenCalledOnce();
});

test("what opens by itself goes by itself when nothing of it is left to buy", async ({ shopper }) => {
  const { offers } = occasions.find((each) => each.offers[0]?.kind === Type.eChargeGodSup)!;
  const openUnasked = () => layer().open(Hall.four_charge, { from: EPopUpScene.eReturnGameZone });
  const node = (await openUnasked())!;
  await until(() => pricesOn(node).length);
  // Uses up the limits on the first offer directly in the account, with no purchase that would
  // close the screen already open.
  for (const limit of offers[0]!.limits!) useUp(shopper.player.account, limit, Date.now());
  // The screen still opens, since what is left is known only with the list, and then closes on its
  // own.
  const next = (await openUnasked())!;
  await until(() => !isOpen(next));
});
