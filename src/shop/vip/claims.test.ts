/*
 * Checks the VIP page and the card page by playing a shopper against a test server. A test sets up
 * the server's account, lets the client fetch or activate what it needs, opens a page on the
 * pop-up layer, presses its buttons and waits for what they show. Where gold or diamonds must have
 * stayed or grown, the server's account is asked, not the screen.
 */
import { expect, onTestFinished } from "vitest";
import { addTo } from "../../../server/goods/holdings";
import { vip } from "../../../server/players/vip";
import { pass, until } from "../../../test/unit/online";
import { NO_ANSWER } from "../../core/ask";
import { kl } from "../../core/kl";
import { PrefabConf } from "../../core/PrefabConf";
import { calendar } from "../../core/utils/dates";
import { Label, press } from "../../engine";
import { EMagicFid } from "../../wire/items";
import { ReqOtherBonusSchema } from "../../wire/messages";
import { isCovered, test, texts } from "../shopper.fixture";

const { month_card, VipInfoList } = PrefabConf.Hall;
const layer = () => kl.POPLAYER_MGR!;

test("a grade's gift can be claimed again after a refusal, and comes once", async ({ server, shopper }) => {
  const { account } = shopper.player;
  vip.of(account).points = 600;
  const list = (await layer().open(VipInfoList, {}))!;
  const claim = list.find("body/gift/btn_receive")!;
  await until(() => list.find("body/gift")!.active);
  const { gold } = account;

  // Nothing takes the refusal back, so the second press counts on it holding for one request only.
  server.refusals.add(ReqOtherBonusSchema);
  press(claim);
  // The page drops taps while a claim runs, so the second press must wait until the refusal is
  // told and nothing covers the page.
  await until(() => texts().includes("测试") && !isCovered());
  expect(account.gold).toBe(gold);
  press(claim);
  await until(() => list.find("body/gift/got")!.active);
  expect(account.gold).toBeGreaterThan(gold);
});

test("who taps twice on a pack that takes most of his diamonds reads of no lack", async ({ shopper }) => {
  const { account } = shopper.player;
  // Enough for a grade of 3 or more, below which no offer is shown.
  vip.of(account).points = 6000;
  account.diamonds = 50;
  const { USER_DATA } = kl.DATACENTER;
  // The account was changed on the server only, and the VIP page itself asks for no more than the
  // VIP records.
  kl.NET.USER_PROXY.guandanUserInfoReq();
  await until(() => USER_DATA.diamond === 50);
  const list = (await layer().open(VipInfoList, {}))!;
  await until(() => list.find("body/offer")!.active);
  const buy = list.find("body/offer/btn_buy")!;
  press(buy);
  // Now the diamonds are spent, but the button still offers the pack until the new VIP records
  // come. The second tap has to fall into this gap, where isClaiming keeps the toast away.
  await until(() => USER_DATA.diamond < 50);
  press(buy);
  await until(() => buy.find("txt")!.get(Label)!.text === "已领取");
  expect(texts()).not.toContain("钻石不足，无法领取");
});

test("the last grade, which leads to no other, counts no points", async ({ shopper: _ }) => {
  const list = (await layer().open(VipInfoList, {}))!;
  const counted = () => list.find("body/grade/lb_progress")!.get(Label)!.text;
  await until(() => counted() === "0/600");
  const next = list.find("body/iconArrowRight")!;
  // Each press redraws at once, so the arrow's state is current at every turn, and it goes out at
  // the highest grade.
  while (next.active) press(next);
  expect(counted()).toBe("");
});

test("a grade's offer that was given up costs no diamonds later", async ({ server, shopper }) => {
  const { account } = shopper.player;
  vip.of(account).points = 6000;
  account.diamonds = 100;
  kl.NET.USER_PROXY.guandanUserInfoReq();
  await until(() => kl.DATACENTER.USER_DATA.diamond === 100);
  const list = (await layer().open(VipInfoList, {}))!;
  await until(() => list.find("body/offer")!.active);
  server.sockets.drop({ stayDown: true });
  await pass(0.1);
  press(list.find("body/offer/btn_buy")!);
  await until(() => texts().includes(NO_ANSWER));
  server.sockets.bringUp();
  await until(() => kl.NET.isConnected);
  // Time for a purchase that was kept back to go out after all, if there were one.
  await pass(2);
  expect(account.diamonds).toBe(100);
});

test("the notice of a new grade comes again until it was read, also after a new start", async ({
  shopper,
}) => {
  const { USER_DATA } = kl.DATACENTER;
  const notice = () => layer().findPopNodeByName("VipGradeUp");
  const startAnew = async () => {
    // Marks the grade as untold, so that 0 or more shows that the answer has come.
    USER_DATA.userLastVipGrade = -1;
    kl.NET.USER_PROXY.vipInfoReq();
    await until(() => USER_DATA.userLastVipGrade >= 0);
    USER_DATA.checkVipGradeUpAndTriggerEvent();
  };
  // Notes the grade before the points are given, so that there is a rise to tell of.
  await startAnew();
  vip.of(shopper.player.account).points = 600;
  await startAnew();
  await until(notice);
  // Takes the notice away without its close button, which must not count as read.
  layer().removeAllPopNode();
  USER_DATA.checkVipGradeUpAndTriggerEvent();
  press((await until(notice)).find("body/btn_close")!);
  await until(() => !notice());
  await startAnew();
  expect(USER_DATA.userLastVipGrade).toBe(USER_DATA.userVipGrade);
  expect(notice()).toBeUndefined();
});

test("a month card's award is there again at midnight, with the page open", async ({ shopper }) => {
  const { COMMON_DATA, USER_DATA } = kl.DATACENTER;
  const { account, clock } = shopper.player;
  addTo(account, EMagicFid.eFid_MONTH_Card, 1, clock.now());
  USER_DATA.activateMonthCard();
  const card = (await layer().open(month_card, {}))!;
  const shown = (name: string) => card.find(`body/${name}`)!.active;
  press(card.find("body/btn_receive")!);
  await until(() => shown("btn_received"));
  // Moves the client's clock to the start of the next day; the page is not opened again.
  COMMON_DATA.nowTime = calendar.dayStart(COMMON_DATA.nowTime, 1);
  await until(() => shown("btn_receive"));
  expect(shown("btn_received")).toBe(false);
});

test("who holds a year card finds its award, not the month card's price", async ({ shopper }) => {
  const { account, clock } = shopper.player;
  addTo(account, EMagicFid.eFid_YEAR_Card, 1, clock.now());
  kl.DATACENTER.USER_DATA.activateCard("yearCard");
  const card = (await layer().open(month_card, {}))!;
  const { gold } = account;
  press(card.find("body/btn_receive")!);
  await until(() => card.find("body/btn_received")!.active);
  expect(account.gold).toBeGreaterThan(gold);
});

test("where nothing is sold, a card's holder still finds its award, and no price", async ({ shopper: _ }) => {
  Object.assign(kl.CONFIG, { USE_PAY: false });
  // CONFIG is shared by the tests, so it is put back even when this one fails.
  onTestFinished(() => void Object.assign(kl.CONFIG, { USE_PAY: true }));
  kl.DATACENTER.USER_DATA.activateMonthCard();
  const card = (await layer().open(month_card, {}))!;
  const buttons = ["btn_receive", "btn_buy", "btn_other"].map((name) => card.find(`body/${name}`)!.active);
  expect(buttons).toEqual([true, false, false]);
});
