import { kl } from "../../core/kl";
import { isDressUp } from "../../core/TypeDefs";
import { EMagicFid } from "../../wire/items";
import type { StoreMagicItem } from "../../wire/messages";

export const isSoldOut = ({ totalCount, stockCount }: StoreMagicItem) => totalCount > 0 && stockCount <= 0;

/** Of clothes one is enough. What is in a set only the server knows: it sells each player one. */
export const isOwned = ({ magicInfo, userDaylimitStatus }: StoreMagicItem) =>
  magicInfo?.fid === EMagicFid.eFid_SJT
    ? userDaylimitStatus > 0
    : isDressUp(magicInfo) &&
      kl.DATACENTER.USER_DATA.userMagicInfoList.some(({ magicID }) => magicID === magicInfo?.magicID);

/** How many there are, in words. */
export function stockText(item: StoreMagicItem): string {
  if (isOwned(item)) return "已拥有";
  if (item.totalCount === 0) return "无限";
  return isSoldOut(item) ? "暂无库存" : `库存:${item.stockCount}`;
}
