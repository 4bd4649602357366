import {
  ReqBuyMagicSchema,
  ReqChargeMoneyInfoSchema,
  ReqChargeOrderSchema,
  ReqStoreMagicListSchema,
  ReqUpSDKStatusSchema,
  RespBuyMagicSchema,
  RespChargeMenuItemListSchema,
  RespChargeOrderInfoSchema,
  RespStoreMagicListSchema,
} from "../../src/wire/messages";
import { EBuyResult, EChargeType } from "../../src/wire/shop";
import { on } from "../answers/handler";
import { refused } from "../answers/outcome";
import { goodsOf } from "../goods/storeGoods";
import { wechat } from "../players/wechat";
import { timesBought } from "./bought";
import { buyGoods } from "./buyGoods";
import { listFor } from "./lists";
import { menuItem } from "./offers";
import { placeOrder } from "./orders";

/** What a client may call an order. */
const UUID = /^[\w-]{1,40}$/;

/** What the stores sell for gold and diamonds, and what can be bought with money. */
export const shopAnswers = [
  on(ReqStoreMagicListSchema, (player, { storeType, deptId }) => {
    const goods = goodsOf(storeType);
    if (!goods) return refused("没有这个商店");
    const magicItem = goods.map((each) => {
      const bought = timesBought(player.account, each.storeMagicID);
      return { ...each, myDonateTimes: Math.min(each.donateTimes, bought) };
    });
    player.send(RespStoreMagicListSchema, { storeType, deptId, magicItem });
  }),

  on(ReqBuyMagicSchema, (player, { storeMagicID, storeID, count }) => {
    const goods = goodsOf(storeID)?.find((each) => each.storeMagicID === storeMagicID);
    if (!goods) return refused("没有这个商品");
    const result = buyGoods(player, goods, count) ? EBuyResult.eDone : EBuyResult.eTooLittle;
    player.send(RespBuyMagicSchema, { storeMagicID, storeID, result });
  }),

  /** All offers of a kind, or the one that the player wants. */
  on(ReqChargeMoneyInfoSchema, (player, request) => {
    const { type, menuID, transmit } = request;
    const { offers, param, reason } = listFor(player, request);
    if (reason) return refused(reason);
    player.send(RespChargeMenuItemListSchema, {
      menuID,
      reqType: type,
      transmit,
      param,
      menuItemList: offers.map((offer) => menuItem(player, offer)),
    });
    return undefined;
  }),

  on(ReqChargeOrderSchema, (player, { menuId, uuid, chargeSceneID }, { store, testMode }) => {
    const order = UUID.test(uuid) && placeOrder(player, menuId, uuid, chargeSceneID, store);
    if (!order) return refused("没有这个商品");
    const { orderId, word, fen } = order;
    player.send(RespChargeOrderInfoSchema, {
      menuId,
      uuid,
      orderId,
      actualmoney: fen,
      chargeType: wechat.of(player.account).openid ? EChargeType.eWeChatCharge : EChargeType.eOrbelCharge,
      orderData: testMode ? word : "",
    });
  }),

  /** A client says that a payment has failed. It may be wrong: the order can be paid all the same. */
  on(ReqUpSDKStatusSchema, () => undefined),
];
