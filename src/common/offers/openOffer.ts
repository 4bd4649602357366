import { type GamePopInfo, isBonusList, isItemNotice } from "../../cards/postGame";
import { kl } from "../../core/kl";
import { PrefabConf } from "../../core/PrefabConf";
import type { OpenArgs, ScreenEntry } from "../../core/Screens";
import { EPopNodeSiblingIndex, EPopUpScene, EStoreGoldFrom } from "../../core/TypeDefs";
import { itemsIn } from "../../net/items/notice";
import { EBonusListType } from "../../wire/bonuses";
import type { GameZoneInfo, RespChargeMenuItemList, RspOtherBonusList } from "../../wire/messages";
import { EChargeInstMenu } from "../../wire/shop";
import { askForGold } from "./gold";
import type { Stop } from "./Walk";

const { Hall } = PrefabConf;
const { eGameResult, eGameZoneItem } = EStoreGoldFrom;
const Kind = EChargeInstMenu;
const List = EBonusListType;

/** The zone that a player has played in or wants to enter, and where he is offered something. */
export interface Place {
  zoneInfo: GameZoneInfo;
  from: typeof eGameResult | typeof eGameZoneItem;
}

const open = <Entry extends ScreenEntry>({ path }: Entry, uiData: OpenArgs<Entry>[0]) =>
  kl.POPLAYER_MGR?.showPopup({ path, uiData, siblingIndex: EPopNodeSiblingIndex.eAwardDialog });

const giveGift = (bonusInfo: RspOtherBonusList, { zoneInfo }: Place) =>
  kl.POPLAYER_MGR?.showAwardResult({ bonusInfo, zoneInfo });

/** What the player may have for nothing or for a video. */
const BONUSES: Partial<Record<number, (list: RspOtherBonusList, place: Place) => Stop>> = {
  [List.eNoGoldAddGift]: giveGift,
  [List.eNoGoldGift]: giveGift,
  [List.eNoGoldVideoAdGift]: (list) => open(Hall.videoad_lose, list),
  [List.eWinVideoAdGold]: (list) => open(Hall.videoad_win, list),
  [List.eWinDirectGold]: (list) => open(Hall.videoad_win, list),
  [List.eWinSurpriseAd]: (bonusInfo) => open(Hall.video_win_surprise, { bonusInfo, isWin: true }),
  [List.eLoseIncentiveFundAd]: (bonusInfo) =>
    open(Hall.video_lose_incentivefund, { bonusInfo, isWin: false }),
};

/** What is sold on a screen of its own, by the kind of its first item. */
const SALES = {
  [Kind.eDowngrade]: Hall.fast_charge_degrade,
  [Kind.eWin]: Hall.fast_charge_win_lose_protect_card,
  [Kind.ePlay]: Hall.fast_charge_oneyuan_playgift,
  [Kind.eLoseFree]: Hall.fast_charge_lose_recovery,
  [Kind.eWinDouble]: Hall.fast_charge_win_doublecard,
  [Kind.eSubCard]: Hall.fast_charge_lose_timescard,
};

const hasOwnScreen = (kind: number): kind is keyof typeof SALES => kind in SALES;

/** Opens what has waited for the player. */
export function openOffer(info: GamePopInfo, place: Place): Stop {
  if (isBonusList(info)) return BONUSES[info.reqType]?.(info, place);
  if (isItemNotice(info)) return kl.POPLAYER_MGR?.showAwardResultDialog({ magics: itemsIn(info), msg: info });
  const { instMenu = 0 } = info.menuItemList[0] ?? {};
  if (instMenu === Kind.eStepUp || instMenu === Kind.eFirstCharge) return openPacks(info, place);
  if (!hasOwnScreen(instMenu)) return openGold(info, place);
  const isGoldBack = instMenu === Kind.eDowngrade && info.view !== 0;
  const screen = isGoldBack ? Hall.fast_charge_lose_recovery : SALES[instMenu];
  return open(screen, { menuItemList: info, zoneInfo: place.zoneInfo });
}

/** Those of the first purchase share their screen with those that come as a surprise. */
const openPacks = (menuItemList: RespChargeMenuItemList, { zoneInfo, from: fromSource }: Place): Stop =>
  open(Hall.firstRechargeBigGiftPackage, {
    ...{ menuItemList, zoneInfo, fromSource },
    reqType: menuItemList.reqType,
  });

/** Gold for money, if there is any for a player who lacks it. He has `seen` it then, and it waits for him as all else. */
export async function offerGold({ zoneInfo, from }: Place, seen: Set<GamePopInfo>) {
  const menuItemList = await askForGold(zoneInfo);
  if (!menuItemList?.menuItemList.length) return undefined;
  seen.add(menuItemList);
  kl.DATACENTER.GAME_DATA.saveGamePopInfo(menuItemList);
  if (from === eGameResult) return open(Hall.fast_charge_lose, { zoneInfo, menuItemList });
  return open(Hall.gold_notenough, { zoneInfo, menuItemList, fromSource: from });
}

function openGold(menuItemList: RespChargeMenuItemList, { zoneInfo, from }: Place): Stop {
  const count = menuItemList.menuItemList.length;
  if (count === 4) return open(Hall.four_charge, { from: EPopUpScene.eGameEnd, zoneInfo, menuItemList });
  if (count < 2 && from === eGameResult) return open(Hall.fast_charge_lose, { zoneInfo, menuItemList });
  // It decides under which scenes the packs are sold: two of them as in the hall, unless the player has a month card.
  const isAsInHall = count === 2 && !kl.DATACENTER.USER_DATA.isMonthCardValid();
  const fromSource = isAsInHall ? eGameZoneItem : from;
  return open(Hall.gold_notenough, { zoneInfo, menuItemList, fromSource });
}
