import { isMessage } from "@bufbuild/protobuf";
import { kl } from "../core/kl";
import { isNoChargeFunction } from "../core/utils/charging";
import { EBonusListType } from "../wire/bonuses";
import { EMagicIssueType } from "../wire/items";
import {
  type RespChargeMenuItemList,
  RespChargeMenuItemListSchema,
  type RspOtherBonusList,
  RspOtherBonusListSchema,
  type UseMagicNotify,
  UseMagicNotifySchema,
} from "../wire/messages";
import { EChargeInstMenu, EDepositeReqType } from "../wire/shop";

/** What may be offered or told to the player after a deal. */
export type GamePopInfo = RspOtherBonusList | RespChargeMenuItemList | UseMagicNotify;

export const isBonusList = (info: GamePopInfo) => isMessage(info, RspOtherBonusListSchema);
export const isChargeMenu = (info: GamePopInfo) => isMessage(info, RespChargeMenuItemListSchema);
export const isItemNotice = (info: GamePopInfo) => isMessage(info, UseMagicNotifySchema);

const always = () => true;
const withVideos = () => kl.CONFIG.USE_VIDEO_AD;

/** The bonus lists that wait for the end of a deal, and when. */
const BONUS_LISTS: Partial<Record<number, () => boolean>> = {
  [EBonusListType.eNoGoldAddGift]: always,
  [EBonusListType.eNoGoldGift]: always,
  [EBonusListType.eNoGoldDegrade]: always,
  [EBonusListType.eWinVideoAdGold]: withVideos,
  [EBonusListType.eWinDirectGold]: withVideos,
  [EBonusListType.eWinSurpriseAd]: withVideos,
  [EBonusListType.eLoseIncentiveFundAd]: withVideos,
  [EBonusListType.eNoGoldVideoAdGift]: withVideos,
};

export function mayWait(info: GamePopInfo): boolean {
  if (isBonusList(info)) return BONUS_LISTS[info.reqType]?.() ?? false;
  return !isChargeMenu(info) || !isNoChargeFunction();
}

/** Gift packs, a free charge after a loss, a doubled win and a partial charge. */
const LASTING_MENUS: readonly number[] = [
  EDepositeReqType.eSurpriseGiftPackage,
  EDepositeReqType.eFirstRechargeBigGiftPackage,
  EChargeInstMenu.eLoseFree,
  EChargeInstMenu.eWinDouble,
  EChargeInstMenu.eSubCard,
];

/** Whether an offer outlives the server's wish to begin anew with a video or a charge. */
export function isLasting(info: GamePopInfo): boolean {
  if (isItemNotice(info)) return info.issueType === EMagicIssueType.eCWLBMoneyMIT;
  return isChargeMenu(info) && LASTING_MENUS.includes(info.reqType);
}
