import { EBankID } from "../../src/wire/enums";
import { itemInfo } from "../goods/catalogue";
import { diamondPrices, shelves } from "./content";

const FIRST_ID = 10_001;

/** A store's goods as the messages tell of them; nothing for a store that there isn't. */
export function goodsOf(storeType: number) {
  return shelves[storeType]?.map(({ item, count = 1, price, extra = 0, hot = 0 }, index) => {
    const magicInfo = itemInfo(item);
    return {
      storeMagicID: storeType * 100 + index + 1,
      storeID: storeType,
      storeType,
      storeMagicName: count === 1 ? magicInfo.magicName : `${count}${magicInfo.magicName}`,
      magicInfo,
      magicCount: count,
      exchMagicInfo: price,
      showOrder: index + 1,
      hot,
      donate: extra,
      donateTimes: extra ? 1 : 0,
    };
  });
}

/** Diamonds for money, as the messages tell of them. */
export const diamondOffers = diamondPrices.map(({ yuan, diamonds, hot = 0 }, index) => ({
  menuItemID: FIRST_ID + index,
  name: `${diamonds}钻石`,
  goodsName: `${diamonds}钻石`,
  description1: `${yuan}元购买${diamonds}钻石`,
  money: yuan * 100,
  cash: diamonds,
  donateCash: (diamonds / 2) | 0,
  donateTimes: 1,
  bankID: EBankID.eBankDiamond,
  showOrder: index + 1,
  hot,
}));
