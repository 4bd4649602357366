import type { PlayTipInfo } from "../../cards/PlayTipInfo";
import { StraightsCardTools } from "../../cards/StraightsCardTools";
import { kl } from "../../core/kl";
import { ECardSuit, ECardType } from "../../rules";
import { columnsOf, takeByValue } from "./handColumns";
import { selectCard } from "./handSelection";
import type { MyPlayer } from "./MyPlayer";

const SUITS = [ECardSuit.eDiamond, ECardSuit.eClub, ECardSuit.eHeart, ECardSuit.eSpade];

/** Selects the next play that the hand could answer with. */
export function onClickTipPlayCards(seat: MyPlayer) {
  if (kl.CONFIG.USE_ROBOT_PLAYTIP) return selectServerHint(seat);
  const hint = nextHint(seat);
  if (hint) selectCard(seat, slotsOf(seat, hint));
}

/** Cards that are selected already may come again, read in another way: the player wants to see others. */
function nextHint(seat: MyPlayer): PlayTipInfo | undefined {
  const selected = seat.getSelectedCards();
  const first = kl.CARD_UTILS.playTipsNew();
  let hint = first;
  while (hint && kl.CARD_UTILS.compareCardValues(hint.srcCards, selected)) {
    hint = kl.CARD_UTILS.playTipsNew();
    if (hint === first) break;
  }
  return hint;
}

function slotsOf(seat: MyPlayer, { cards }: PlayTipInfo) {
  const names = new Set(cards.map(({ name }) => name));
  return seat.cardSpriteArray.filter(({ cardName }) => names.has(cardName));
}

/** A column that is the hint is taken as it stands. */
function selectServerHint(seat: MyPlayer) {
  const cards = kl.CARD_UTILS.playTips2();
  if (cards.length === 0) {
    kl.POPLAYER_MGR?.showToast("当前情况，建议不出", 1);
    return;
  }
  const hand = seat.cardSpriteArray;
  const column = columnsOf(hand).find((slots) => kl.CARD_UTILS.compareCardValues(slots, cards));
  selectCard(seat, column ?? takeByValue(hand, cards));
}

/** Lights the suits of which the hand has a straight flush. */
export function checkBtnSameSuit(seat: MyPlayer) {
  seat.currIndex = -1;
  seat.bottom.disableAllSuitBtn();
  const found = flushesOf(seat);
  for (const suit of SUITS) if (found.get(suit)?.length) seat.bottom.enableSuitBtn(suit, true);
}

/** Steps through the straight flushes of a suit, those that are arranged first. */
export function onClickSameSuit(seat: MyPlayer, suit: ECardSuit) {
  const flushes = arrangedFlushes(seat, suit);
  for (const flush of flushesOf(seat).get(suit) ?? []) {
    if (!kl.CARD_UTILS.containsTipInfo(flushes, flush)) flushes.push(flush);
  }
  seat.currIndex = seat.currIndex + 1 < flushes.length ? seat.currIndex + 1 : 0;
  const flush = flushes[seat.currIndex];
  if (flush) selectCard(seat, slotsOf(seat, flush));
}

const flushesOf = (seat: MyPlayer) =>
  StraightsCardTools.findFlushStraightsGroupBySuit(kl.CARD_UTILS.cardNodesToCards(seat.cardSpriteArray));

function arrangedFlushes(seat: MyPlayer, suit: ECardSuit): PlayTipInfo[] {
  return columnsOf(seat.cardSpriteArray)
    .map((column) => kl.CARD_UTILS.getOtherTipInfo(kl.CARD_UTILS.cardNodesToCards(column)))
    .filter(({ cardType, cards }) => cardType === ECardType.eFLUSH_BOMB && cards[0]?.suit === suit);
}
