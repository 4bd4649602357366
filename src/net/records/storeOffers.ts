import type { ChargeMenuItemInfo, StoreMagicItem } from "../../wire/messages";
import { EGoodsMark } from "../../wire/shop";

const { eHidden } = EGoodsMark;

const byCount = (a: StoreMagicItem, b: StoreMagicItem) => a.magicCount - b.magicCount;

/** The smallest item that makes up for the shortfall, else the largest. */
export function suitableItem(items: readonly StoreMagicItem[], shortfall: number, hiddenOnly = false) {
  const choice = items.filter(({ hot }) => (hot === eHidden) === hiddenOnly).sort(byCount);
  return choice.find(({ magicCount }) => magicCount >= shortfall) ?? choice.at(-1);
}

/** The same among what is sold for money. The mall shows its items in this order from then on. */
export function suitableCharge(items: ChargeMenuItemInfo[], shortfall: number) {
  items.sort((a, b) => a.cash - b.cash);
  return items.find(({ cash }) => cash >= shortfall) ?? items.at(-1);
}

/** The hidden item at exactly this price, else the last hidden one. */
export function hiddenItemFor(items: readonly StoreMagicItem[], price: number) {
  const choice = items.filter(({ hot }) => hot === eHidden);
  return choice.find(({ exchMagicInfo }) => exchMagicInfo?.count === price) ?? choice.at(-1);
}

/** Single items stand at odd places of the store and ten-packs at even ones, by number or by position. */
export function itemsAtPlaces(items: readonly StoreMagicItem[], remainder: 0 | 1) {
  return items.filter(
    ({ showOrder }, i) => (showOrder > 0 && showOrder % 2 === remainder) || (i + 1) % 2 === remainder,
  );
}
