import type { Card } from "../../cards/Card";
import type { GameStartData } from "../../cards/GameStartData";
import type { PlayTipInfo } from "../../cards/PlayTipInfo";
import { bytesOf, compareCardValues } from "../../cards/slots";
import { kl } from "../../core/kl";
import { fadeBeaten } from "../desk/GameDesk.play";
import type { MyPlayer } from "../hand/MyPlayer";
import type { GameScene } from "./GameScene";
import { askToMove, showLastPlay } from "./GameScene.start";

type Lying = { userId: number; srcCards: readonly Card[] } | undefined;

/**
 * The player was away from the deal that lies before him. It is shown as it stands now, and his hand stays as he has
 * arranged it.
 */
export function catchUp(scene: GameScene, shown: GameStartData, now: GameStartData): void {
  const own = scene.gameDesk.getMyPlayer();
  if (!own) return;
  const { currPlayTipInfo: pending } = own;
  if (pending && isSameTurn(shown, now) && mayStillPlay(own, now)) {
    kl.DATACENTER.GAME_DATA.startData = shown;
    playAgain(pending);
  } else showTable(scene, own, shown, now);
}

/** A play that has come back to its player needs no answer any more. */
const playToBeat = ({ lastPlayData: last, nextPlayUserId }: GameStartData) =>
  last?.userId === nextPlayUserId ? undefined : last;

const isSameTurn = (shown: GameStartData, now: GameStartData) =>
  shown.nextPlayUserId === now.nextPlayUserId && isSamePlay(playToBeat(shown), playToBeat(now));

/** The server has not heard of the player's last play, and it still fits. */
const mayStillPlay = ({ cardSpriteArray: hand, currPlayTipInfo: play }: MyPlayer, now: GameStartData) =>
  compareCardValues([...bytesOf(hand), ...bytesOf(play?.srcCards ?? [])], [...now.myUserData.card]);

const playAgain = ({ srcCards, cards, cardType, maxNum }: PlayTipInfo) =>
  kl.NET.GUANDAN_PROXY.playCardReq(bytesOf(srcCards), bytesOf(cards), cardType, maxNum);

function showTable(scene: GameScene, own: MyPlayer, shown: GameStartData, now: GameStartData): void {
  const { gameDesk: desk } = scene;
  const { currPlayTipInfo: pending, userId } = own;
  // Cards that lie there since another phase are a tribute, which has changed hands.
  const isSeen =
    shown.status === now.status &&
    isSamePlay(pending?.srcCards.length ? { ...pending, userId } : playToBeat(shown), playToBeat(now));
  for (const seat of desk.playerList) {
    seat.clearTurn();
    if (isSeen) continue;
    seat.showPassCardFlag(false);
    seat.removePlayCards();
  }
  now.useCardRecorder = shown.useCardRecorder;
  now.myUserData.isSysSortCard = shown.myUserData.isSysSortCard;
  desk.onGameStart(now);
  desk.gameBackUICom.readyGame(now);
  desk.initPlayerCards();
  desk.cardRecorder.count(now);
  scene.dealt = now;
  if (isSeen) keepLastPlay(scene, now);
  else showLastPlay(scene, now);
  askToMove(scene, now, now.secondsPassed);
}

/** It lies there already, maybe without the server's word that it has beaten the others. */
function keepLastPlay(scene: GameScene, now: GameStartData): void {
  now.lastPlayData = playToBeat(now);
  const seat = now.lastPlayData && scene.getPlayerByUserID(now.lastPlayData.userId);
  if (seat) fadeBeaten(scene.gameDesk, seat);
}

const isSamePlay = (one: Lying, other: Lying) =>
  one?.userId === other?.userId && compareCardValues(one?.srcCards ?? [], other?.srcCards ?? []);
