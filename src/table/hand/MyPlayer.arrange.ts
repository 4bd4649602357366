import { bytesOf } from "../../cards/slots";
import { kl } from "../../core/kl";
import type { GuandanSettleCard } from "../../wire/messages";
import { groupAll, loosen, tellColumns } from "./handGroups";
import { regroup, selectCard } from "./handSelection";
import type { MyPlayer } from "./MyPlayer";

const ANSWER_SECONDS = 3;

export function onClickSortCard(seat: MyPlayer) {
  if (regroup(seat)) rearrange(seat);
}

/** Lets the server arrange the whole hand, or undoes that. */
export function onClickSortCardSys(seat: MyPlayer) {
  if (seat.userData?.isSysSortCard) {
    loosen(seat.cardSpriteArray);
    seat.bottom.resetBtnSysSort(false);
    rearrange(seat);
    return;
  }
  kl.POPLAYER_MGR?.showLoadingLayer({ timeout: ANSWER_SECONDS });
  kl.NET.GUANDAN_PROXY.sysSortCardReq();
}

/** An arranged hand arrives: the own one from the server, or the partner's, who still plays. */
export function onGuandanSettleCard(seat: MyPlayer, { playUserId, cards, playCardTips }: GuandanSettleCard) {
  const { startData } = kl.DATACENTER.GAME_DATA;
  const partner = startData?.faceUserData;
  if (playUserId === partner?.userId && !seat.isGuide) {
    if (seat.currRanking === 0) return;
    partner.card = cards;
    seat.initWithCards(partner);
    groupAll(seat.cardSpriteArray, playCardTips);
    seat.sortHandCardNodes();
  } else if (playUserId === seat.userId) {
    loosen(seat.cardSpriteArray);
    groupAll(seat.cardSpriteArray, playCardTips);
    seat.bottom.resetBtnSysSort(true);
    rearrange(seat);
    kl.POPLAYER_MGR?.hideLoadingLayer();
  }
}

/** Tells the partner who has finished, and those who look on, how the hand lies. */
export function sendSettleCard(seat: MyPlayer) {
  const { canWatch, startData } = kl.DATACENTER.GAME_DATA;
  if (!canWatch && !startData?.faceUserData.currRanking) return;
  const hand = seat.cardSpriteArray;
  kl.NET.GUANDAN_PROXY.settleCardReq(bytesOf(hand), tellColumns(hand));
}

/** What follows every change of the arrangement. */
function rearrange(seat: MyPlayer) {
  seat.sortHandCardNodes();
  selectCard(seat, []);
  sendSettleCard(seat);
  if (seat.isChoosing) kl.CARD_UTILS.preparePlayTipsNew(seat.cardSpriteArray, seat.getLastPlayCards());
}
