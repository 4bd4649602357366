import { EDepositeReqType } from "../../src/wire/kinds";
import { ReqChargeMoneyInfoSchema, RespChargeMenuItemListSchema } from "../../src/wire/messages";
import { on } from "../answers/handler";
import { diamondOffers } from "./diamondOffers";

/** What can be bought with money. A kind of offer that this server hasn't got is an empty list. */
export const chargeAnswers = [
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
