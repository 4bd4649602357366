import { type GamePopInfo, isBonusList, isItemNotice } from "../../cards/postGame";
import { kl } from "../../core/kl";
import { isNoChargeFunction } from "../../core/utils/charging";
import { EChargeInstMenu } from "../../wire/shop";
import { offerGold, openOffer, type Place } from "./openOffer";
import type { Stop } from "./Walk";

/** Whether a player has too little gold for the place. */
export const isShort = ({ zoneInfo }: Place) => kl.DATACENTER.USER_DATA.gold < zoneInfo.fortuneMin;

/** All that waits for a player; if that is nothing and he lacks gold, gold for money. */
export function* offersFor(place: Place): Generator<Stop, void> {
  const { GAME_DATA } = kl.DATACENTER;
  const seen = new Set<GamePopInfo>();
  const next = () => GAME_DATA.getGamePopInfoQueue().find((info) => !seen.has(info));
  for (let info = next(); info; info = next()) {
    seen.add(info);
    countShowing(info);
    yield openOffer(info, place);
  }
  if (seen.size === 0 && isShort(place) && !isNoChargeFunction()) yield offerGold(place);
}

/** News is told once, and some offers are made only so many times. */
function countShowing(info: GamePopInfo) {
  const { GAME_DATA } = kl.DATACENTER;
  if (isItemNotice(info)) return GAME_DATA.removeAwardResultPopInfo(info.issueType);
  if (isBonusList(info) || info.menuItemList[0]?.instMenu !== EChargeInstMenu.eDowngrade) return;
  const left = (Number(info.param) || 1) - 1;
  info.param = String(left);
  if (left <= 0) GAME_DATA.removeDegradePopChargeMenu(info);
}
