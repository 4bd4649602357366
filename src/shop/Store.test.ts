/*
 * Opens the store and the exchange dialog through the pop layer, presses their nodes and reads the
 * labels that result. Answers come with a delay, so the tests wait with until for a certain text,
 * and use pass where time has to go by before something is checked. Purchases and payments are
 * entered straight into the server's records instead of being played through.
 */
import { expect, vi } from "vitest";
import { enterPayment } from "../../server/players/vip";
import { enterPurchase } from "../../server/shop/bought";
import { line, logIn, pass, test, until } from "../../test/unit/online";
import { standInForWx } from "../../test/unit/standInForWx";
import { kl } from "../core/kl";
import { PrefabConf } from "../core/PrefabConf";
import { renewPopLayer } from "../core/popups/PopLayerMgr";
import { StoreMenuType } from "../core/TypeDefs";
import { Label, type Node, press, Sprite } from "../engine";
import { EStoreType } from "../wire/shop";
import { DiamondExchange } from "./DiamondExchange";
import { findExchangeItem } from "./exchange";
import { StoreItem } from "./StoreItem";
import { test as shopperTest, texts } from "./shopper.fixture";
import "../core/phone/wechat/WechatSDK";

const titles = (store: Node) =>
  store
    .inChildren(StoreItem)
    .filter(({ node }) => node.activeInHierarchy)
    .map((tile) => tile.part("title", Label).text);

test("each shelf comes when it is wanted, and what comes late goes to no other", async ({ net: _ }) => {
  await logIn();
  await renewPopLayer();
  // Nothing can be drawn here.
  vi.spyOn(Sprite.prototype, "setRemote").mockResolvedValue(true);
  const store = (await kl.POPLAYER_MGR!.open(PrefabConf.Hall.store, { moneyType: "jinbi" }))!;
  const tabs = store.child("tabs")!.children;
  await pass(0.05);
  press(tabs[1]!);
  await until(() => titles(store).includes("60钻石"));
  // Gives a late answer for the gold shelf time to arrive; it must not replace the diamonds.
  await pass(0.5);
  expect(titles(store)).toContain("60钻石");
  press(tabs[2]!);
  await until(() => titles(store).includes("新手礼包"));
  press(tabs[0]!);
  await until(() => titles(store).includes("1万金币"));
  expect(titles(store)).toContain("钻石兑换金币");
  expect(titles(store)).not.toContain("新手礼包");
});

shopperTest(
  "who leaves before a shelf has come waits for it no longer than it takes",
  async ({ shopper: _ }) => {
    // Slows the line, so that answers are still out when a store is destroyed.
    line.ms = 100;
    for (const moneyType of Object.values(StoreMenuType)) {
      const store = await kl.POPLAYER_MGR!.open(PrefabConf.Hall.store, { moneyType });
      store!.destroy();
    }
    await pass(2);
    expect(kl.POPLAYER_MGR!.findPopNodeByName("LoadingLayer")).toBeUndefined();
  },
);

shopperTest("a gift's picture leads to what is in it, as its price does", async ({ shopper: _ }) => {
  vi.spyOn(Sprite.prototype, "setRemote").mockResolvedValue(true);
  const store = (await kl.POPLAYER_MGR!.open(PrefabConf.Hall.store, { moneyType: StoreMenuType.GIFT }))!;
  await until(() => titles(store).includes("新手礼包"));
  await pass(0.5);
  // The picture has no click of its own: the tile around it carries the same clickBtnCharge as the
  // price buttons.
  press(store.inChildren(StoreItem)[0]!.at("icon"));
  await until(() => kl.POPLAYER_MGR!.findPopNodeByName("StoreItemGift"));
});

shopperTest("what came on top of a first purchase is not promised again", async ({ shopper }) => {
  vi.spyOn(Sprite.prototype, "setRemote").mockResolvedValue(true);
  const open = () => kl.POPLAYER_MGR!.open(PrefabConf.Hall.store, { moneyType: "zuans" });
  const store = await open();
  await until(() => texts().includes("首充额外赠送5"));
  store!.destroy();
  enterPurchase(shopper.player, 10_001, 1);
  // The list from the first opening is still remembered and may show at first, so the new state
  // appears once the store has asked again.
  await open();
  // The second half alone would also hold while nothing is drawn yet.
  await until(() => texts().includes("首充额外赠送30") && !texts().includes("首充额外赠送5"));
});

shopperTest("the exchange of diamonds tells a VIP by how much he gets more gold", async ({ shopper }) => {
  const open = () => kl.POPLAYER_MGR!.open(PrefabConf.Hall.diamond_exchange);
  await open();
  await pass(0.1);
  expect(texts().filter((text) => text.startsWith("兑换 x"))).toEqual([]);
  enterPayment(shopper.player, 6800);
  kl.NET.USER_PROXY.vipInfoReq();
  await until(() => kl.DATACENTER.USER_DATA.userVipGrade);
  // The tag is set up in onLoad, so the dialog has to be opened anew once the grade is known.
  const dialog = await open();
  await pass(0.1);
  const tag = dialog!.find("body/result/vip_benefits")!;
  expect([tag.active, tag.find("txt")!.get(Label)!.text]).toEqual([true, "兑换 x2倍"]);
  kl.NET.MAGIC_PROXY.storeMagicListReq(EStoreType.eST_Gold);
  // The gold is worked out from the exchange item, which has to be there before the figure can
  // grow.
  await until(findExchangeItem);
  // From the usual 10 this leads to 1244 diamonds, whose gold must still end to the left of the
  // tag.
  dialog!.get(DiamondExchange)!.changeDiamondNum(1234);
  const gold = dialog!.find("body/result/lb_gold")!.worldBox;
  expect(gold.x + gold.width).toBeLessThan(tag.worldBox.x);
});

test("a player whose login to the mini game has run out logs in anew, so that he can pay", async ({
  net: _,
}) => {
  await logIn();
  await renewPopLayer();
  const { wx } = standInForWx();
  // The platform reports a session that has run out through the fail callback.
  wx.checkSession!.mockImplementation(({ fail }) => fail());
  kl.DATACENTER.USER_DATA.wxOpenID = "ada";
  const relogin = vi.spyOn(kl.NET.CA_PROXY, "relogin").mockReturnValue();
  await kl.POPLAYER_MGR!.open(PrefabConf.Hall.store, { moneyType: "jinbi" });
  // The store doesn't wait for the login check when it opens, so the call may come later.
  await vi.waitFor(() => expect(relogin).toHaveBeenCalled());
});
