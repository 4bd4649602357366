import { type GamePopInfo, isBonusList, isChargeMenu, isItemNotice } from "../../cards/postGame";
import { kl } from "../../core/kl";
import { isNoChargeFunction } from "../../core/utils/charging";
import { EChargeInstMenu } from "../../wire/shop";
import { offerGold, openOffer, type Place } from "./openOffer";
import type { Stop } from "./Walk";

/** Whether a player has too little gold for the place. */
export const isShort = ({ zoneInfo }: Place) => kl.DATACENTER.USER_DATA.gold < zoneInfo.fortuneMin;

/**
 * All that waits for a player. If that is nothing and he lacks gold, he is offered some for money the first time. Nothing
 * is sold to who has paid already, and waits for the goods.
 */
export function* offersFor(place: Place, isFirst: boolean): Generator<Stop, void> {
  const { COMMON_DATA, GAME_DATA } = kl.DATACENTER;
  const seen = new Set<GamePopInfo>();
  const isDue = (info: GamePopInfo) =>
    !seen.has(info) && !(isChargeMenu(info) && COMMON_DATA.areGoodsOnTheirWay);
  const next = () => GAME_DATA.getGamePopInfoQueue().find(isDue);
  if (isFirst && GAME_DATA.getGamePopInfoSize() === 0 && needsGold(place)) yield offerGold(place, seen);
  for (let info = next(); info; info = next()) {
    seen.add(info);
    countShowing(info);
    yield openOffer(info, place);
  }
}

const needsGold = (place: Place) =>
  isShort(place) && !isNoChargeFunction() && !kl.DATACENTER.COMMON_DATA.areGoodsOnTheirWay;

/** News is told once, and some offers are made only so many times. */
function countShowing(info: GamePopInfo) {
  const { GAME_DATA } = kl.DATACENTER;
  if (isItemNotice(info)) return GAME_DATA.removeAwardResultPopInfo(info.issueType);
  if (isBonusList(info) || info.menuItemList[0]?.instMenu !== EChargeInstMenu.eDowngrade) return;
  const left = (Number(info.param) || 1) - 1;
  info.param = String(left);
  if (left <= 0) GAME_DATA.removeDegradePopChargeMenu(info);
}
