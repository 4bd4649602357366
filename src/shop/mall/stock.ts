import { kl } from "../../core/kl";
import { isDressUp } from "../../core/TypeDefs";
import type { StoreMagicItem } from "../../wire/messages";

export const isSoldOut = ({ totalCount, stockCount }: StoreMagicItem) => totalCount > 0 && stockCount <= 0;

/** Of clothes one is enough. */
export const isOwned = ({ magicInfo }: StoreMagicItem) =>
  isDressUp(magicInfo) &&
  kl.DATACENTER.USER_DATA.userMagicInfoList.some(({ magicID }) => magicID === magicInfo?.magicID);

/** How many there are, in words. */
export function stockText(item: StoreMagicItem): string {
  if (isOwned(item)) return "已拥有";
  if (item.totalCount === 0) return "无限";
  return isSoldOut(item) ? "暂无库存" : `库存:${item.stockCount}`;
}
