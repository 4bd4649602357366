import { type CardSprite, ECardState } from "../cards/CardSprite";
import { bytesOf } from "../cards/slots";
import { kl } from "../core/kl";
import { clearAniSeqbombTip, showFire } from "./handFrames";
import type { MyPlayer } from "./MyPlayer";
import { showTurn } from "./MyPlayer.turn";

/** Selects these cards and no others. */
export function selectCard(seat: MyPlayer, slots: readonly CardSprite[]) {
  for (const slot of [...seat.getSelectedCardNodes(), ...seat.getSelectingCardNodes()]) {
    slot.setCardState(ECardState.eCardNormal);
  }
  for (const slot of slots) slot.setCardState(ECardState.eCardSelected);
  checkIsCanPlayOut(seat);
}

/** The cards that the finger has marked are selected, and those that were selected already are not any more. */
export function setCardsStateOnTouchEnd(seat: MyPlayer) {
  for (const slot of seat.getSelectingCardNodes()) {
    const wasSelected = slot.getLastCardState() === ECardState.eCardSelected;
    slot.setCardState(wasSelected ? ECardState.eCardNormal : ECardState.eCardSelected);
  }
  checkIsCanPlayOut(seat);
}

/** Lets what depends on the selection follow it: the fire around a bomb, the buttons, and who looks on. */
export function checkIsCanPlayOut(seat: MyPlayer) {
  clearAniSeqbombTip(seat.handCardNode);
  showFire(seat);
  if (seat.isChoosing) {
    const { canPlay } = kl.CARD_UTILS.checkSelectedCard(seat.getSelectedCards(), seat.getLastPlayCards());
    seat.turn.canPlay = canPlay;
    if (kl.DATACENTER.GAME_DATA.canWatch) reportSelection(seat.getSelectedCardNodes());
  }
  showTurn(seat);
}

function reportSelection(selected: readonly CardSprite[]) {
  kl.NET.GUANDAN_PROXY.selectCardReq(
    bytesOf(selected),
    selected.map(({ cardName }) => Number(cardName)),
  );
}
