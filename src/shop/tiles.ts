import { NetAddress } from "../core/NetAddress";
import { isNoChargeFunction } from "../core/utils/charging";
import { exchangeMoneyNum, yuan } from "../core/utils/money";
import type { PictureName } from "../engine";
import { EMagicFid } from "../wire/items";
import type { ChargeMenuItemInfo, StoreMagicItem } from "../wire/messages";
import { EGoodsMark } from "../wire/shop";
import { extraOf } from "./extra";

/** What stands on the store's shelves: gold for diamonds, or anything for money. */
export type Goods = StoreMagicItem | ChargeMenuItemInfo;

export interface TileLook {
  title: string;
  picture: PictureName;
  /** A picture from the server, in place of the other one. */
  url: string;
  price: string;
  /** What comes on top: "首充额外赠送5000". */
  extra: string;
  isHot: boolean;
  /** Whether a player's VIP grade multiplies it. */
  isGold: boolean;
}

/** Up to each amount one more picture. */
const GOLD_STEPS = [1000, 3000, 5000, 8000, 10_000, 20_000, 40_000];
const DIAMOND_STEPS = [10, 30, 50, 80, 100, 200, 400];
const STEPS = [1, 2, 3, 4, 5, 6, 7, 8] as const;

function stepOf(amount: number, steps: readonly number[]) {
  const index = steps.findIndex((most) => amount <= most);
  return STEPS[index < 0 ? steps.length : index]!;
}

export const isForDiamonds = (goods: Goods): goods is StoreMagicItem => "storeMagicID" in goods;

export function tileOf(goods: Goods): TileLook {
  const look = isForDiamonds(goods) ? lookOfGold(goods) : lookOfOffer(goods);
  return { ...look, extra: extraText(goods), isHot: goods.hot === EGoodsMark.eHot };
}

function lookOfGold({
  storeMagicName,
  magicCount,
  storeMagicIcon,
  exchMagicInfo,
  magicInfo,
}: StoreMagicItem) {
  return {
    title: storeMagicName,
    picture: `icons/goods-gold-${stepOf(magicCount, GOLD_STEPS)}` as const,
    url: storeMagicIcon && NetAddress.instance.storeMagicIconUrl(storeMagicIcon),
    price: String(exchMagicInfo?.count ?? 0),
    isGold: magicInfo?.fid === EMagicFid.eFid_Gold,
  };
}

function lookOfOffer({ goodsName, cash, icon, money }: ChargeMenuItemInfo) {
  return {
    title: goodsName,
    picture: `icons/goods-gem-${stepOf(cash, DIAMOND_STEPS)}` as const,
    url: icon && NetAddress.instance.chargeMenuIconUrl(icon),
    price: `￥${yuan(money)}`,
    isGold: false,
  };
}

/** Nobody is led to buy where he can't. */
function extraText(goods: Goods): string {
  const extra = isNoChargeFunction() ? 0 : extraOf(goods);
  if (!extra) return "";
  return (goods.donateTimes === 1 ? "首充额外赠送" : "多送") + exchangeMoneyNum(extra);
}
