/*
 * Ends random deals for one shopper and taps at random until the game moves on to another deal or
 * to the hall. For each deal the zone, the gold, the result and the server's offers are drawn
 * anew; payments and videos go to fakes whose outcome is drawn too. The fake payment and the check
 * on messages write into one list of faults, which has to be empty after each deal. All these
 * draws share one seeded source, so an added or moved draw changes the rest of the run for the
 * same SEED.
 */
import { expect, vi } from "vitest";
import { pick, seeded } from "../../server/random";
import { offerRelief } from "../../server/relief/relief";
import { type Chance, offerChance } from "../../server/shop/chances";
import { payAt } from "../../server/shop/payAt.fixture";
import { offerVideo } from "../../server/videos/offers";
import { zones } from "../../server/zones/content";
import { pass, until } from "../../test/unit/online";
import type { GameOverData } from "../cards/GameOverData";
import { GameResultListener } from "../common/offers/GameResultListener";
import { AdMgr } from "../common/videos/AdMgr";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { hear } from "../core/listen";
import { type ChargeRequest, ESdkChargeResultType } from "../core/phone/SdkConstants";
import { ChargeFactory } from "../core/phone/SdkFactory";
import { Button, clock, Node, press, Sprite, scenes } from "../engine";
import { isOpen } from "../engine/touch";
import { EChargeInstMenu, EChargeType } from "../wire/shop";
import { test } from "./shopper.fixture";

/** `DEALS=3000 SEED=7` ends so many deals, each in another way. */
const DEALS = Number(process.env.DEALS ?? 5);
const random = seeded(Number(process.env.SEED ?? 1));
const any = <T>(from: readonly T[]) => pick(from, random);

/** Whoever taps at random has found a way on by then. */
const MOST_TAPS = 150;
const LATE_MS = 40_000;
/** So soon nobody wants the same once more: he only doesn't see it yet. */
const SOON_MS = 30_000;

const { Ad, Guandan } = EventDefs;
const { eSucess, eCancel } = ESdkChargeResultType;
const CHANCES = Object.values(EChargeInstMenu).filter((kind): kind is Chance =>
  ([6, 7, 8, 10, 15, 16, 17] as number[]).includes(kind),
);

const sells = ({ node }: Button) => !!node.find("price") || node.name === "btn_charge";

/** While nothing happens but that time goes by. */
async function passQuickly(seconds: number) {
  // Stops early once no goods are awaited. Imports settle after each second, so that what is
  // loaded on demand is there before time goes on.
  for (let second = 0; second < seconds && kl.DATACENTER.COMMON_DATA.areGoodsOnTheirWay; second++) {
    clock.advance(1, 0.1);
    await vi.dynamicImportSettled();
  }
}

/** What was paid for, and whether it is there. */
interface Payment {
  offer: number;
  at: number;
  hasArrived: boolean;
}

test(`after ${DEALS} deals everybody finds a way on, reads what is true and pays once, however late the money comes`, {
  timeout: 60_000 + DEALS * 5000,
}, async ({ server, shopper: { player } }) => {
  vi.spyOn(Sprite.prototype, "setRemote").mockResolvedValue(true);
  Object.assign(kl.CONFIG, { USE_PAY: true, USE_VIDEO_AD: true });
  const { COMMON_DATA, GAME_DATA, HALL_DATA, USER_DATA } = kl.DATACENTER;
  const layer = kl.POPLAYER_MGR!;
  kl.NET.LOBBY_PROXY.allGameZoneListReq();
  await until(() => HALL_DATA.hasGameZoneInfoList);

  const payments: Payment[] = [];
  const faults: string[] = [];
  // A function, because both the gold and the zone change while the test runs.
  const lacksGold = () => USER_DATA.gold < GAME_DATA.zoneInfo!.fortuneMin;

  async function deliver(order: ChargeRequest, payment: Payment) {
    await payAt(server.address, order);
    payment.hasArrived = true;
  }
  function charge(order: ChargeRequest) {
    const say = (ret: number) =>
      EventMgr.emit("ChargeCallback", JSON.stringify({ ret, orderId: order.orderId }));
    const outcome = any(["at once", "late", "never", "canceled"] as const);
    if (outcome === "canceled") return say(eCancel);
    const [offer, at] = [order.itemID, clock.now];
    // A second payment for an offer is a fault while the first is still under way and less than 30
    // seconds old: after 29 seconds it counts, after 30 it doesn't. Late money takes 40 seconds,
    // so buying again in the last ten is allowed.
    const isDouble = payments.some(
      (other) => other.offer === offer && !other.hasArrived && at - other.at < SOON_MS,
    );
    if (isDouble) faults.push(`offer ${offer} is paid twice`);
    const payment = { offer, at, hasArrived: false };
    payments.push(payment);
    // Success is told before the money is there, even for "at once", so the game has to cope with
    // the gap. With "never" nothing is delivered, and hasArrived stays false.
    say(eSucess);
    if (outcome === "at once") deliver(order, payment);
    if (outcome === "late") clock.after(LATE_MS, () => deliver(order, payment));
    return undefined;
  }
  ChargeFactory.register(EChargeType.eOrbelCharge, { charge, checkCachedOrder() {} });
  vi.spyOn(AdMgr, "showVideoAd").mockImplementation((_, __, tell) => {
    clock.after(5000, () => tell?.(any([Ad.videoad_finished, Ad.videoad_canceled])));
  });

  // Judges only texts that say the gold doesn't suffice. They are true when the player has less
  // than the zone's fortuneMin and nothing that he paid for is still on its way.
  const judge = (text: string) => {
    const isTrue = lacksGold() && !COMMON_DATA.areGoodsOnTheirWay;
    if (/金币不[够足]/.test(text) && !isTrue) faults.push(`"${text}" with ${USER_DATA.gold} gold`);
  };
  // Taken before the spies replace them, so that the replacements can still call the real methods.
  const { showToast, showCommonDialog1 } = layer;
  vi.spyOn(layer, "showToast").mockImplementation((text, seconds) => {
    judge(text);
    return showToast.call(layer, text, seconds);
  });
  vi.spyOn(layer, "showCommonDialog1").mockImplementation((options) => {
    judge(options.contentText ?? "");
    return showCommonDialog1.call(layer, options);
  });

  let hasMoved = false;
  const moveOn = () => {
    hasMoved = true;
  };
  // With too little gold the end of the deal is announced again instead of a move, so the loop
  // below keeps tapping.
  const goOn = () => {
    if (lacksGold()) EventMgr.emit(Guandan.show_over_pop, { continueGame: true });
    else moveOn();
  };
  hear({
    [Guandan.click_btn_continue]: goOn,
    [Guandan.matching_game]: moveOn,
    [Guandan.exit_go_hall_scene]: moveOn,
  });

  for (let deal = 1; deal <= DEALS; deal++) {
    const zone = any(zones);
    // For a zone whose least is 1000 the gold is 500, 300, 700 or 1500, and a draw of 0.25 makes
    // the change -350, a loss. Draws above 0.6 make a win.
    const gold = Math.floor(any([500, zone.least * 0.3, zone.least * 0.7, zone.least * 1.5]));
    const change = Math.floor(zone.least * (random() - 0.6));
    // The server's account and the client's copy are set together, so that both start the deal
    // with the same gold.
    player.account.gold = gold;
    USER_DATA.gold = gold;
    const all = [...HALL_DATA.gameZoneInfoMap.values()].flat();
    GAME_DATA.zoneInfo = all.find(({ zoneAdaptID }) => zoneAdaptID === zone.id);
    GAME_DATA.overData = { isMyWin: change > 0, myLostFortune: change } as GameOverData;
    const table = new Node("table");
    table.add(GameResultListener);
    scenes.show(table);
    for (const offer of [
      () => offerRelief(player),
      () => offerVideo(player, zone, change),
      () => offerChance(player, any(CHANCES), Math.abs(change)),
    ]) {
      if (random() < 0.5) offer();
    }
    await pass(0.2);
    // Reset after the pause, so that a move heard during it isn't taken for the way on from this
    // deal.
    hasMoved = false;
    EventMgr.emit(Guandan.show_over_pop, { first: true });
    const seen: string[] = [];
    for (let taps = 0; !hasMoved && taps < MOST_TAPS; taps++) {
      await pass(any([0.5, 1, 5]));
      const buttons = layer.node
        .inChildren(Button)
        .filter(({ node, interactable }) => interactable && isOpen(node));
      // Buttons that sell are in the list three times, the others once, and undefined stands for
      // going on without a button. With four buttons of which one sells there are seven entries,
      // and the selling one is drawn in three of seven cases.
      const button = any([...buttons, ...buttons.filter(sells), ...buttons.filter(sells), undefined])?.node;
      seen.push(button ? `${button.parent?.parent?.name}/${button.name}` : "继续");
      if (button) press(button);
      else if (!layer.getCurPopNode()) goOn();
    }
    // The message names the last 20 taps. The faults are never cleared, but the first one already
    // ends the test here.
    expect([hasMoved, faults], `deal ${deal}: ${seen.slice(-20).join(", ")}`).toEqual([true, []]);
    layer.removeAllPopNode();
    GAME_DATA.clearOverData();
    GAME_DATA.clearGameData();
    // What has not come by then is expected no more.
    if (random() < 0.3) await passQuickly(300);
  }
});
