/*
 * Handles the card that a player must give away. A press checks the selection and sends a request
 * but leaves the hand alone; layTributeDown moves the card to the table.
 */
import type { Card } from "../../cards/Card";
import { kl } from "../../core/kl";
import { ECardNumber } from "../../rules";
import { EGameState } from "../../wire/table";
import type { MyPlayer } from "./MyPlayer";

/** Gives the selected card away, if it is one that may go. */
export function onClickJingong(seat: MyPlayer) {
  const cards = seat.getSelectedCards();
  const refusal = refusalOf(seat, cards);
  if (refusal) kl.POPLAYER_MGR?.showToast(refusal);
  else kl.NET.GUANDAN_PROXY.guandanTributeReq(seat.turn.phase, cards[0]!.cardValue);
}

/**
 * Returns the text to show, or undefined if the card may go. The empty selection is refused first,
 * which is why onClickJingong can read cards[0].
 */
function refusalOf(seat: MyPlayer, [card, ...others]: readonly Card[]): string | undefined {
  if (!card) return "请选择一张牌";
  if (others.length > 0) return "只能选一张牌";
  if (card.isLaizi) return "不能选逢人配";
  if (seat.turn.phase === EGameState.eTribute) {
    // Wild cards can't be given, so they don't count towards the highest card.
    const hand = kl.CARD_UTILS.cardNodesToCards(seat.cardSpriteArray).filter(({ isLaizi }) => !isLaizi);
    return card.worth < Math.max(...hand.map(({ worth }) => worth)) ? "必须选最大的牌" : undefined;
  }
  const takesAny = kl.DATACENTER.GAME_DATA.buddyRoomInfo?.roomRule?.contributeBack === 1;
  return !takesAny && card.worth > ECardNumber.eR10 ? "不能选大于10的牌" : undefined;
}

/** The card leaves the hand and lies on the table until the exchange. */
export function layTributeDown(seat: MyPlayer, cardValue: number) {
  const isMeant = (slot: { cardValue: number }) => slot.cardValue === cardValue;
  // Equal cards can occur twice in a hand, so the selected one goes first.
  const slot = seat.getSelectedCardNodes().find(isMeant) ?? seat.cardSpriteArray.find(isMeant);
  if (!slot) return;
  const card = slot.getCard();
  seat.removeCard([card], 0, 0);
  seat.played.showCards([card], { pokerFrameId: seat.pokerFrameId });
}
