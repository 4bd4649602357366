import { EPlayerPos } from "../../cards/GameEnums";
import type { GameStartData } from "../../cards/GameStartData";
import { playOf } from "../../cards/slots";
import { kl } from "../../core/kl";
import type { GuandanPlayCard } from "../../wire/messages";
import { sendSettleCard } from "../hand/MyPlayer.arrange";
import type { GamePlayer } from "../seats/GamePlayer";
import type { GameDesk } from "./GameDesk";
import { guideOf } from "./GameDesk.guide";
import { endDoubling } from "./GameDesk.offers";

/** Lays the hands out. A player who has finished sees his partner's, if the server sends it. */
export function initPlayerCards(desk: GameDesk) {
  const start = kl.DATACENTER.GAME_DATA.startData;
  if (!start) return;
  const { myUserData, faceUserData, userDatas } = start;
  for (const userData of userDatas) {
    const seat = desk.getPlayerByPos(userData.playerPos);
    seat?.showRankImg(userData.currRanking > 0, userData.currRanking);
    if (userData.currRanking === 0) seat?.initWithCards(userData);
  }
  if (myUserData.currRanking === 0 || faceUserData.card.length === 0) return;
  myUserData.showFaceCard = true;
  desk.getMyPlayer()?.initWithCards(faceUserData);
  desk.getMyPlayer()?.showFaceCardTip();
  // It lies open there, and not at his own seat.
  desk.getPlayerByPos(EPlayerPos.eFacePlayer)?.removeCardsFromScreen();
}

export function onPlayCard(desk: GameDesk, seat: GamePlayer, msg: GuandanPlayCard) {
  const { startData: start, overData } = kl.DATACENTER.GAME_DATA;
  if (!start || (start.isGuide && overData?.isMyWin)) return;
  const play = playOf(kl.CARD_UTILS.createPlayCardData(msg));
  seat.showPlayCardResult(play);
  if (play.srcCards.length > 0) fadeBeaten(desk, seat);
  if (msg.playUserRanking > 0) onFinished(desk, seat, msg, start);
  if (seat.isFacePlayer && start.myUserData.showFaceCard && play.srcCards.length > 0) {
    desk.getMyPlayer()?.removeCard(play.srcCards, play.cardType, play.maxNum);
  }
  if (!seat.isMe) desk.cardRecorder.onPlayCard(msg, seat.playerPos);
  else if (play.srcCards.length > 0) endDoubling(desk, start.myUserData);
  desk.gameBackUICom.onPlayCard(msg);
  guideOf(desk)?.onPlayCard(msg);
}

/** Only the play to beat is bright. */
export function fadeBeaten({ playerList }: GameDesk, player: GamePlayer) {
  for (const seat of playerList) if (seat !== player) seat.played.fade();
}

/** One of the first two places lets partners see each other's cards. */
function onFinished(desk: GameDesk, seat: GamePlayer, msg: GuandanPlayCard, start: GameStartData) {
  const { playUserRanking: place, faceCard } = msg;
  seat.showRankImg(true, place);
  if (start.isGuide || place > 2) return;
  if (seat.isMe && faceCard.length > 0) {
    start.myUserData.showFaceCard = true;
    desk.getMyPlayer()?.showFaceCardTip();
  }
  const own = desk.getMyPlayer();
  if (own && seat.isFacePlayer && own.currRanking === 0) sendSettleCard(own);
}

/** The losers hold red jokers and need not pay tribute: two of them, or one of each. */
export function showKangGong(desk: GameDesk, { isResume, isKangGong, kgUserId1, kgUserId2 }: GameStartData) {
  if (isResume || !isKangGong) return;
  const holders = [kgUserId1, kgUserId2].filter((id) => id > 0);
  for (const id of holders) desk.getPlayerByUserId(id)?.resistTribute(2 / holders.length);
}
