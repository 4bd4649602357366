/*
 * Runs the own turn: beginTurn sets up the row of buttons, and playCards or pass ends it by
 * telling the server and showing the result at once. Whether the hand can beat the last play
 * decides which buttons appear. An empty last play means that the player leads.
 */
import type { Card } from "../cards/Card";
import { EGameState } from "../cards/GameEnums";
import { PlayTipInfo } from "../cards/PlayTipInfo";
import { bytesOf } from "../cards/slots";
import { kl } from "../core/kl";
import { ECardNumber, ECardType } from "../rules";
import type { MyPlayer } from "./MyPlayer";
import { ONLY_PASS, setBtnEnable, showOptBtns, showTip } from "./MyPlayer.bars";
import { checkIsCanPlayOut } from "./MyPlayer.selection";

/** Offers what the hand can do about the play on the table. */
export function beginTurn(seat: MyPlayer, seconds: number) {
  seat.raiseHand(false);
  // Comes before the tip at the end of this method, because showOptBtns hides the tip in this
  // phase.
  showOptBtns(seat, EGameState.ePlayCard);
  const last = seat.getLastPlayCards();
  const canBeat = kl.CARD_UTILS.preparePlayTipsNew(seat.cardSpriteArray, last).length > 0;
  if (!seat.isGuide) seat.setClockIsActive(true, seconds, canBeat);
  const { startData } = kl.DATACENTER.GAME_DATA;
  // In an automatic game the play buttons are left as they are; a local one goes on to play by
  // itself.
  if (startData?.isAutoGame) return;
  if (startData?.isLocalAutoGame) return seat.localAutoPlayCard();

  // The leader sees this button greyed, as there is nothing to pass on. When the hand cannot beat
  // the table, btn_must_pass takes its place and the other three are hidden.
  setBtnEnable(seat, "btn_pass_card", last.length > 0, canBeat);
  setBtnEnable(seat, "btn_tip_card", true, canBeat);
  setBtnEnable(seat, "btn_play_card", true, canBeat);
  setBtnEnable(seat, "btn_must_pass", true, !canBeat);
  if (canBeat) checkIsCanPlayOut(seat);
  else showTip(seat, ONLY_PASS);
}

export function playSelectedCards(seat: MyPlayer) {
  const cards = seat.getSelectedCards();
  if (cards.length > 0) playCards(seat, cards);
  else kl.POPLAYER_MGR?.showToast("没有选中牌");
}

/** Shows the play without waiting for the server, which confirms or corrects it. */
export function playCards(seat: MyPlayer, cards: readonly Card[]) {
  const { canPlay, selectedTipInfo: play } = kl.CARD_UTILS.checkSelectedCard(cards, seat.getLastPlayCards());
  if (!canPlay) return;
  const { cardType, maxNum } = play;
  // Both lists go out: the cards as they were taken from the hand, and the cards of the play they
  // were recognised as.
  kl.NET.GUANDAN_PROXY.playCardReq(bytesOf(cards), bytesOf(play.cards), cardType, maxNum);
  seat.showPlayCardResult(cards, play.cards, cardType, maxNum);
  seat.currPlayTipInfo = play;
}

export function pass(seat: MyPlayer) {
  seat.showPlayCardResult([], [], ECardType.eInvalid, ECardNumber.eInvalid);
  kl.NET.GUANDAN_PROXY.playCardReq([], []);
  // An empty play replaces the last one, so that it is not taken for the current play after a
  // pass.
  seat.currPlayTipInfo = new PlayTipInfo();
}

/** Plays for a player who doesn't: all cards if they win, else the last column or a pass. */
export function playByItself(seat: MyPlayer) {
  const cards = kl.CARD_UTILS.cardNodesToCards(seat.cardSpriteArray);
  const last = seat.getLastPlayCards();
  if (kl.CARD_UTILS.checkSelectedCard(cards, last).canPlay) return playCards(seat, cards);
  // Does not look for a smaller play that would beat the table; short of playing the whole hand,
  // it passes.
  if (last.length > 0) return pass(seat);
  // Leading, it plays the column of the last card: if that has col 4, all cards with col 4 go. An
  // empty hand gives an empty list.
  const { col } = cards.at(-1) ?? {};
  playCards(
    seat,
    cards.filter((card) => card.col === col),
  );
}
