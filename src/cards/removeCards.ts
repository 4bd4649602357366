import { cardTypeToSortType, ESortCardType, type HandSlot } from "./arrangement";
import type { Card } from "./Card";

/** What is remembered of a card that left the hand. */
export interface RemovedCard {
  cardValue: number;
  col: number;
  sortCardType: ESortCardType;
  sortFlag: number;
  num: number;
}

/** Takes the cards of a play out of the hand. Groups that lose a card fall apart. */
export function removeCards(cards: readonly Card[], type: number, maxNum: number, slots: HandSlot[]) {
  const datasToRemove: RemovedCard[] = [];
  for (const card of cards) {
    const slot = findSlot(card, cardTypeToSortType(type, cards.length), maxNum, slots);
    if (!slot) continue;
    slots.splice(slots.indexOf(slot), 1);
    const { cardValue, col, sortCardType, sortKey: sortFlag, cardNum: num } = slot;
    datasToRemove.push({ cardValue, col, sortCardType, sortFlag, num });
    slot.node.destroy();
  }

  const colsToRemove = new Set(datasToRemove.map(({ col }) => col));
  const flagsToRemove = new Set(datasToRemove.map(({ sortFlag }) => sortFlag));
  for (const slot of slots) {
    if (flagsToRemove.has(slot.sortKey)) slot.setCardSortInfo(ESortCardType.eInvalid);
  }
  return { datasToRemove, colsToRemove, flagsToRemove };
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
