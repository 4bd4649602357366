import { create } from "@bufbuild/protobuf";
import { cardTypeToSortType, ESortCardType, type HandSlot } from "../../cards/arrangement";
import { bytesOf } from "../../cards/slots";
import { kl } from "../../core/kl";
import { ECardNumber, ECardType } from "../../rules";
import { type PlayCardTips, PlayCardTipsSchema } from "../../wire/messages";
import { columnsOf, takeByValue } from "./handColumns";

const ALL_JOKERS = 4;

export function loosen(slots: readonly HandSlot[]) {
  for (const slot of slots) slot.setCardSortInfo(ESortCardType.eInvalid);
}

/** Gives the cards one key and what they are as a play; wild cards learn what they stand for. */
export function group(slots: readonly HandSlot[], told?: PlayCardTips) {
  const { cardType, maxNum } = kl.CARD_UTILS.getCardsPlayTipInfo(kl.CARD_UTILS.cardNodesToCards(slots));
  const isKnown = cardType > ECardType.eTHREE || !told;
  const count = isKnown ? slots.length : told.playSrcCard.length;
  const sortType = cardTypeToSortType(isKnown ? cardType : told.playCardType, count);
  const key = kl.DATACENTER.COMMON_DATA.sortKey;
  for (const slot of slots) {
    slot.setCardSortInfo(sortType, isKnown ? maxNum : told.playCardValue, key, count);
  }
}

/** Groups the cards as the entries say, as far as they are in the hand. */
export function groupAll(hand: readonly HandSlot[], entries: readonly PlayCardTips[]) {
  for (const entry of entries) {
    if (entry.playCardType <= ECardType.eTHREE) continue;
    group(takeByValue(kl.CARD_UTILS.getNoSortedCardNodes(hand), entry.playSrcCard), entry);
  }
}

/** All four jokers are a bomb of their own, unless the player has arranged them otherwise. */
export function joinJokers(hand: readonly HandSlot[]) {
  const jokers = kl.CARD_UTILS.getNoSortedCardNodes(hand).filter(
    ({ cardNum }) => cardNum >= ECardNumber.eBlackJoker,
  );
  if (jokers.length !== ALL_JOKERS) return;
  const key = kl.DATACENTER.COMMON_DATA.sortKey;
  for (const joker of jokers) {
    joker.setCardSortInfo(ESortCardType.eROCKET, ECardNumber.eRedJoker, key, ALL_JOKERS);
  }
}

/** What a sorted hand looks like, for others to lay it out the same way: one entry for each column. */
export const tellColumns = (hand: readonly HandSlot[]) => columnsOf(hand).map(toTips);

function toTips(column: readonly HandSlot[]) {
  const { cardType, maxNum } = kl.CARD_UTILS.getOtherTipInfo(kl.CARD_UTILS.cardNodesToCards(column));
  return create(PlayCardTipsSchema, {
    playCardType: cardType,
    playCardValue: maxNum,
    playSrcCard: Uint8Array.from(bytesOf(column)),
  });
}
