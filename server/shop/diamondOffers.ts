import { EBankID } from "../../src/wire/enums";

const FIRST_ID = 10_001;

/** What diamonds cost, in yuan; the first purchase of each brings half as many on top. */
const offers = [
  { yuan: 1, diamonds: 10 },
  { yuan: 6, diamonds: 60 },
  { yuan: 12, diamonds: 125 },
  { yuan: 30, diamonds: 320, hot: 1 },
  { yuan: 68, diamonds: 750 },
  { yuan: 128, diamonds: 1450 },
  { yuan: 328, diamonds: 3800 },
  { yuan: 648, diamonds: 7800 },
];

export const diamondOffers = offers.map(({ yuan, diamonds, hot = 0 }, index) => ({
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
