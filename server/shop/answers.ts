import { EDepositeReqType, EMagicReqType } from "../../src/wire/kinds";
import {
  ReqChargeMoneyInfoSchema,
  ReqMagicInfoSchema,
  ReqStoreMagicListSchema,
  RespChargeMenuItemListSchema,
  RespMagicStoreDeptListSchema,
  RespStoreMagicListSchema,
} from "../../src/wire/messages";
import { on } from "../answers/handler";
import { refused } from "../answers/outcome";
import { diamondOffers, goodsOf } from "./offers";

/** What the stores sell for gold and diamonds, and what can be bought with money. */
export const shopAnswers = [
  on(ReqMagicInfoSchema, EMagicReqType.eStoreDeptList, (player) => {
    player.send(RespMagicStoreDeptListSchema, {});
  }),

  on(ReqStoreMagicListSchema, (player, { storeType, deptId }) => {
    const magicItem = goodsOf(storeType);
    if (!magicItem) return refused("没有这个商店");
    player.send(RespStoreMagicListSchema, { storeType, deptId, magicItem });
  }),

  /** A kind of offer that this server hasn't got is an empty list. */
  on(ReqChargeMoneyInfoSchema, (player, { type, menuID, transmit }) => {
    const offers = type === EDepositeReqType.eMallMenu ? diamondOffers : [];
    player.send(RespChargeMenuItemListSchema, {
      menuID,
      reqType: type,
      transmit,
      menuItemList: menuID ? offers.filter(({ menuItemID }) => menuItemID === menuID) : offers,
    });
  }),
];
