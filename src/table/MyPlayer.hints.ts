/*
 * Selects cards in the hand on the player's behalf, either as an answer to the table or as a
 * straight flush of a chosen suit. Both ways end in selectOnly, which passes the cards through the
 * same marking step as a finger does, so buttons and fire follow as after a touch. Playing the
 * cards is left to the player. The seat's currIndex remembers which flush was shown last.
 */
import { type CardSprite, ECardState } from "../cards/CardSprite";
import type { PlayTipInfo } from "../cards/PlayTipInfo";
import { StraightsCardTools } from "../cards/StraightsCardTools";
import { kl } from "../core/kl";
import { ECardSuit, ECardType } from "../rules";
import { columnsOf, takeByValue } from "./handColumns";
import type { MyPlayer } from "./MyPlayer";
import { setCardsStateOnTouchEnd } from "./MyPlayer.selection";

const SUITS = [ECardSuit.eDiamond, ECardSuit.eClub, ECardSuit.eHeart, ECardSuit.eSpade];

/** Selects the next play that the hand could answer with. */
export function selectHint(seat: MyPlayer) {
  // The setting decides the source of hints: one gives a play whose cards are found by name, the
  // other a list of numbers that are matched by value.
  if (!kl.CONFIG.USE_ROBOT_PLAYTIP) {
    const tip = kl.CARD_UTILS.playTipsNew();
    if (tip) selectPlay(seat, tip);
    return;
  }
  const cards = kl.CARD_UTILS.playTips2();
  if (cards.length > 0) selectServerHint(seat, cards);
  else kl.POPLAYER_MGR?.showToast("当前情况，建议不出", 1);
}

function selectPlay(seat: MyPlayer, { cards }: PlayTipInfo) {
  const names = new Set(cards.map(({ name }) => name));
  selectOnly(
    seat,
    seat.cardSpriteArray.filter(({ cardName }) => names.has(cardName)),
  );
}

/** A column that is the hint is taken as it stands. */
function selectServerHint(seat: MyPlayer, cards: readonly number[]) {
  const hand = seat.cardSpriteArray;
  // Trying whole columns first keeps an arranged column together, where picking by value could
  // gather the cards from several.
  const column = columnsOf(hand).find((slots) => kl.CARD_UTILS.compareCardValues(slots, cards));
  selectOnly(seat, column ?? takeByValue(hand, cards));
}

export function selectOnly(seat: MyPlayer, slots: readonly CardSprite[]) {
  // Old selections must go first, since setCardsStateOnTouchEnd turns a marked card that was
  // selected before back to normal.
  seat.onUnselectCards();
  for (const slot of slots) slot.setCardState(ECardState.eCardSelecting);
  setCardsStateOnTouchEnd(seat);
}

/** Lights the suits of which the hand has a straight flush. */
export function checkSuitButtons(seat: MyPlayer) {
  // Minus one makes the first step of selectFlush land on index 0.
  seat.currIndex = -1;
  seat.bottom.disableAllSuitBtn();
  const found = flushesOf(seat);
  for (const suit of SUITS) if (found.get(suit)?.length) seat.bottom.enableSuitBtn(suit, true);
}

/** Steps through the straight flushes of a suit, those that are arranged first. */
export function selectFlush(seat: MyPlayer, suit: ECardSuit) {
  seat.onUnselectCards();
  const flushes = arrangedFlushes(seat, suit);
  for (const flush of flushesOf(seat).get(suit) ?? []) {
    // A flush that already stands as a column is also found by the search, and would otherwise
    // come up twice in the round.
    if (!kl.CARD_UTILS.containsTipInfo(flushes, flush)) flushes.push(flush);
  }
  if (flushes.length === 0) return seat.bottom.enableSuitBtn(suit, false);
  // With two flushes the clicks give 0, 1, 0. The index is shared by all suits, so the bound also
  // catches a change to a suit with fewer flushes.
  seat.currIndex = seat.currIndex + 1 < flushes.length ? seat.currIndex + 1 : 0;
  selectPlay(seat, flushes[seat.currIndex]!);
}

const flushesOf = (seat: MyPlayer) =>
  StraightsCardTools.findFlushStraightsGroupBySuit(kl.CARD_UTILS.cardNodesToCards(seat.cardSpriteArray));

function arrangedFlushes(seat: MyPlayer, suit: ECardSuit): PlayTipInfo[] {
  return columnsOf(seat.cardSpriteArray)
    .map((column) => kl.CARD_UTILS.getOtherTipInfo(kl.CARD_UTILS.cardNodesToCards(column)))
    .filter(({ cardType, cards }) => cardType === ECardType.eFLUSH_BOMB && cards[0]?.suit === suit);
}
