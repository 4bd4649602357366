import { type CardSprite, ECardState } from "../cards/CardSprite";
import { bytesOf } from "../cards/slots";
import { kl } from "../core/kl";
import { isOneGroup } from "./handColumns";
import { clearAniFire, clearAniSeqbombTip, showFire } from "./handFrames";
import type { MyPlayer } from "./MyPlayer";
import { setBtnEnable } from "./MyPlayer.bars";

/** The cards that the finger has marked are lifted, and those that were lifted already are put down. */
export function setCardsStateOnTouchEnd(seat: MyPlayer) {
  for (const slot of seat.getSelectingCardNodes()) {
    const wasSelected = slot.getLastCardState() === ECardState.eCardSelected;
    slot.setCardState(wasSelected ? ECardState.eCardNormal : ECardState.eCardSelected);
  }
  clearAniSeqbombTip(seat.handCardNode);
  checkIsCanPlayOut(seat);
}

/** Lets what depends on the selection follow it: the fire around a bomb, the play button, and who looks on. */
export function checkIsCanPlayOut(seat: MyPlayer) {
  const selected = seat.getSelectedCardNodes();
  setBtnSortOnSelectedCard(seat);
  showFire(seat);
  if (!seat.isChoosing) return;
  const cards = kl.CARD_UTILS.cardNodesToCards(selected);
  const { canPlay } = kl.CARD_UTILS.checkSelectedCard(cards, seat.getLastPlayCards());
  setBtnEnable(seat, "btn_play_card", canPlay, !seat.mustPass);
  if (canPlay) seat.raiseHand(false);
  if (kl.DATACENTER.GAME_DATA.canWatch) reportSelection(selected);
}

function reportSelection(selected: readonly CardSprite[]) {
  kl.NET.GUANDAN_PROXY.selectCardReq(
    bytesOf(selected),
    selected.map(({ cardName }) => Number(cardName)),
  );
}

export function unselectCards(seat: MyPlayer) {
  for (const slot of [...seat.getSelectedCardNodes(), ...seat.getSelectingCardNodes()]) {
    slot.setCardState(ECardState.eCardNormal);
  }
  clearAniFire(seat.handCardNode);
  clearAniSeqbombTip(seat.handCardNode);
  setBtnSortOnSelectedCard(seat);
}

/** The arrange button undoes a group when all that is selected belongs to it. It is gone once the hand is played. */
function setBtnSortOnSelectedCard(seat: MyPlayer) {
  if (!seat.isPlaying) return;
  const selected = seat.getSelectedCardNodes();
  seat.bottom.setBtnSort(selected.length, !isOneGroup(selected));
}
