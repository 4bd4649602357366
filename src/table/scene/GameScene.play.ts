/*
 * Applies each play or pass to the seats, the desk and the deal's records, then starts the next
 * player's turn; a second handler switches the own player's automatic play on or off. The round's
 * end is judged against whoever led before this message, so that user is read ahead of the records
 * changing. Messages with another play id are dropped.
 */
import { kl } from "../../core/kl";
import { getRightPlayerPos } from "../../core/utils/seats";
import type { GameZoneMandateMsg, GuandanPlayCard } from "../../wire/messages";
import { CATCHES_WIND, EMandateType } from "../../wire/table";
import type { GamePlayer } from "../seats/GamePlayer";
import type { GameScene } from "./GameScene";

/** A play or a pass. The seats show it before the records know it. */
export function onPlayCard(scene: GameScene, play: GuandanPlayCard): void {
  const start = kl.DATACENTER.GAME_DATA.startData;
  if (!start || play.playId !== start.gamePlayID) return;
  const leader = start.lastPlayUserId;
  start.nextPlayUserId = play.nextPlayUseId;
  const seat = scene.getPlayerByUserID(play.playUserId);
  if (!seat) return;
  seat.setCurrRanking(play.playUserRanking);
  scene.gameDesk.onPlayCard(seat, play);
  scene.gameAnim.onPlayCard(play);

  const isPass = play.playCard.length === 0;
  // If user 7 led and a pass hands the turn back to 7, nobody has beaten the play. The test for
  // more than 0 keeps an absent next player from matching.
  const endsRound = play.flag === CATCHES_WIND || (play.nextPlayUseId > 0 && play.nextPlayUseId === leader);
  if (!isPass) {
    start.beforeLastPlayData = start.lastPlayData ?? start.beforeLastPlayData;
    start.lastPlayData = kl.CARD_UTILS.createPlayCardData(play);
  } else if (endsRound) {
    start.beforeLastPlayData = start.lastPlayData;
    start.lastPlayData = undefined;
    scene.gameDesk.removeAllPlayCardsAndPass();
  }

  const next = scene.getPlayerByUserID(play.nextPlayUseId);
  next?.readyPlayCard(play.nextTimeout);
  if (next) clearBetween(scene, seat, next);
}

/** Players who have finished are passed over, and their last cards go. */
function clearBetween(scene: GameScene, seat: GamePlayer, next: GamePlayer): void {
  let pos = getRightPlayerPos(seat.playerPos);
  // With the next player two seats on, one seat is cleared; with the direct neighbour, none. The
  // second condition ends the walk after a full circle.
  while (pos !== next.playerPos && pos !== seat.playerPos) {
    scene.getPlayerByPos(pos)?.removePlayCards();
    pos = getRightPlayerPos(pos);
  }
}

/** The server plays for the own player, or does not any more. */
export function mandantNotify(scene: GameScene, { type, playId, userId }: GameZoneMandateMsg): void {
  const { GAME_DATA, USER_DATA } = kl.DATACENTER;
  if (GAME_DATA.startData?.isGuide || playId !== GAME_DATA.gamePlayID || !USER_DATA.isMyUserId(userId))
    return;
  scene.gameDesk.getMyPlayer()?.onAutoGame(type === EMandateType.eOn);
}
