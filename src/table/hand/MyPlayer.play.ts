import type { Card } from "../../cards/Card";
import { PlayTipInfo } from "../../cards/PlayTipInfo";
import { bytesOf } from "../../cards/slots";
import { kl } from "../../core/kl";
import type { MyPlayer } from "./MyPlayer";

export function onClickPlayCards(seat: MyPlayer) {
  const cards = seat.getSelectedCards();
  if (cards.length > 0) playSelectCards(seat, cards);
  else kl.POPLAYER_MGR?.showToast("没有选中牌");
}

/** Shows the play without waiting for the server, which confirms or corrects it. */
function playSelectCards(seat: MyPlayer, cards: readonly Card[]) {
  const { canPlay, selectedTipInfo: play } = kl.CARD_UTILS.checkSelectedCard(cards, seat.getLastPlayCards());
  if (!canPlay) return;
  const { cardType, maxNum } = play;
  kl.NET.GUANDAN_PROXY.playCardReq(bytesOf(cards), bytesOf(play.cards), cardType, maxNum);
  seat.showPlayCardResult(play);
  seat.currPlayTipInfo = play;
}

export function onClickPassPlayCards(seat: MyPlayer) {
  const pass = new PlayTipInfo();
  kl.NET.GUANDAN_PROXY.playCardReq([], []);
  seat.showPlayCardResult(pass);
  seat.currPlayTipInfo = pass;
}

/** Plays for a player who doesn't: all cards if they win, else the last column or a pass. */
export function localAutoPlayCard(seat: MyPlayer) {
  const cards = kl.CARD_UTILS.cardNodesToCards(seat.cardSpriteArray);
  const last = seat.getLastPlayCards();
  if (kl.CARD_UTILS.checkSelectedCard(cards, last).canPlay) return playSelectCards(seat, cards);
  if (last.length > 0) return onClickPassPlayCards(seat);
  const { col } = cards.at(-1) ?? {};
  playSelectCards(
    seat,
    cards.filter((card) => card.col === col),
  );
}
