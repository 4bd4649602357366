import { type CardSprite, ECardState } from "../../cards/CardSprite";
import { kl } from "../../core/kl";
import { ECardType } from "../../rules";
import type { Hand } from "./Hand";
import { isOneGroup } from "./handColumns";
import { group, loosen } from "./handGroups";

type Cards = Pick<Hand, "cardSpriteArray">;

/** The cards under a finger that is still down. */
export const selectingIn = (hand: Cards) => inState(hand, ECardState.eCardSelecting);
export const selectedIn = (hand: Cards) => inState(hand, ECardState.eCardSelected);

const inState = ({ cardSpriteArray: hand }: Cards, state: ECardState) =>
  hand.filter(({ cardState }) => cardState === state);

/** Selects these cards and no others. */
export function selectCard(hand: Hand, slots: readonly CardSprite[]) {
  for (const slot of [...selectedIn(hand), ...selectingIn(hand)]) slot.setCardState(ECardState.eCardNormal);
  for (const slot of slots) slot.setCardState(ECardState.eCardSelected);
  hand.onSelect();
}

/** The cards that the finger has marked are selected, and those that were selected already are not any more. */
export function setCardsStateOnTouchEnd(hand: Hand) {
  for (const slot of selectingIn(hand)) {
    const wasSelected = slot.getLastCardState() === ECardState.eCardSelected;
    slot.setCardState(wasSelected ? ECardState.eCardNormal : ECardState.eCardSelected);
  }
  hand.onSelect();
}

/** Makes the selected cards a group, or dissolves the group that they are. False when they can't be one. */
export function regroup(hand: Cards): boolean {
  const selected = selectedIn(hand);
  const keys = new Set(selected.map(({ sortKey }) => sortKey));
  const isGroup = isOneGroup(selected);
  const { cardType } = kl.CARD_UTILS.getOtherTipInfo(kl.CARD_UTILS.cardNodesToCards(selected));
  if (!isGroup && cardType <= ECardType.eTHREE) {
    kl.POPLAYER_MGR?.showToast("该牌型不支持理牌哦~");
    return false;
  }
  loosen(hand.cardSpriteArray.filter(({ sortKey }) => sortKey > 0 && keys.has(sortKey)));
  if (!isGroup) group(selected);
  return true;
}
