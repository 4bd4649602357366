import { cardTypeToSortType, ESortCardType, type HandSlot } from "./arrangement";
import type { Card } from "./Card";

/** Takes the cards of a play out of the hand, and tells which slots they had. Groups that lose a card fall apart. */
export function removeCards(cards: readonly Card[], type: number, maxNum: number, slots: HandSlot[]) {
  const sortType = cardTypeToSortType(type, cards.length);
  const removed: HandSlot[] = [];
  for (const card of cards) {
    const slot = findSlot(card, sortType, maxNum, slots);
    if (!slot) continue;
    slots.splice(slots.indexOf(slot), 1);
    removed.push(slot);
    slot.node.destroy();
  }

  const broken = new Set(removed.map(({ sortKey }) => sortKey));
  for (const slot of slots) {
    if (broken.has(slot.sortKey)) slot.setCardSortInfo(ESortCardType.eInvalid);
  }
  return removed;
}

/** The very card where it is known; else one like it, best from a group of the same play. */
function findSlot(card: Card, sortType: ESortCardType, maxNum: number, slots: readonly HandSlot[]) {
  const alike = slots.filter(({ cardValue }) => cardValue === card.cardValue);
  const sameType = alike.filter(({ sortCardType }) => sortCardType === sortType);
  return (
    slots.find(({ cardName }) => card.name !== "" && cardName === card.name) ??
    sameType.find(({ sortMaxNum }) => sortMaxNum === maxNum) ??
    sameType[0] ??
    alike[0]
  );
}
