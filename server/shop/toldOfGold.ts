import { EBankID, type EChargeInstMenu } from "../../src/wire/shop";

/** What the messages tell of gold beside its price. Bought for diamonds, 10000 cost a yuan, also those that come `later`. */
export function toldOfGold(count: number, instMenu: EChargeInstMenu, later = 0) {
  const name = `${count}金币`;
  const regularMoney = Math.round((count + later) / 100);
  return { name, goodsName: name, bankID: EBankID.eBankGold, hot: 0, regularMoney, instMenu };
}
