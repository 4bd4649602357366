import type { CardSprite } from "../../cards/CardSprite";
import { bytesOf } from "../../cards/slots";
import { kl } from "../../core/kl";
import { showFire } from "./handFrames";
import type { MyPlayer } from "./MyPlayer";
import { showTurn } from "./MyPlayer.turn";

/** Lets what depends on the selection follow it: the fire around a bomb, the buttons, and who looks on. */
export function checkIsCanPlayOut(seat: MyPlayer) {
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
