import type { ChargeMenuItemInfo, StoreMagicItem } from "../../wire/messages";

/** Items with this mark are offered in moments of need, all others in the store. */
const HOT = 3;

const byCount = (a: StoreMagicItem, b: StoreMagicItem) => a.magicCount - b.magicCount;

/** The smallest item that makes up for the shortfall, else the largest. */
export function suitableItem(items: readonly StoreMagicItem[], shortfall: number, hotOnly = false) {
  const choice = items.filter(({ hot }) => (hot === HOT) === hotOnly).sort(byCount);
  return choice.find(({ magicCount }) => magicCount >= shortfall) ?? choice.at(-1);
}

/** The same among what is sold for money. The mall shows its items in this order from then on. */
export function suitableCharge(items: ChargeMenuItemInfo[], shortfall: number) {
  items.sort((a, b) => a.cash - b.cash);
  return items.find(({ cash }) => cash >= shortfall) ?? items.at(-1);
}

/** The hot item at exactly this price, else the last hot one. */
export function hotItemFor(items: readonly StoreMagicItem[], price: number) {
  const choice = items.filter(({ hot }) => hot === HOT);
  return choice.find(({ exchMagicInfo }) => exchMagicInfo?.count === price) ?? choice.at(-1);
}

/** Single items stand at odd places of the store and ten-packs at even ones, by number or by position. */
export function itemsAtPlaces(items: readonly StoreMagicItem[], remainder: 0 | 1) {
  return items.filter(
    ({ showOrder }, i) => (showOrder > 0 && showOrder % 2 === remainder) || (i + 1) % 2 === remainder,
  );
}
