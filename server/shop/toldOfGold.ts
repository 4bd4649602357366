import { EBankID, type EChargeInstMenu } from "../../src/wire/shop";

/** What the messages tell of gold beside its price. Bought for diamonds, 10000 cost a yuan. */
export function toldOfGold(count: number, instMenu: EChargeInstMenu) {
  const name = `${count}金币`;
  const regularMoney = Math.round(count / 100);
  return { name, goodsName: name, bankID: EBankID.eBankGold, hot: 0, regularMoney, instMenu };
}
