import type { Card } from "../../cards/Card";
import type { GameStartData } from "../../cards/GameStartData";
import type { PlayTipInfo } from "../../cards/PlayTipInfo";
import { bytesOf, compareCardValues } from "../../cards/slots";
import { kl } from "../../core/kl";
import { EGameState } from "../../wire/table";
import type { MyPlayer } from "../hand/MyPlayer";
import { takeOver } from "../hand/MyPlayer.trust";
import type { GameScene } from "./GameScene";
import { askToMove, showLastPlay } from "./GameScene.start";

type Lying = { userId: number; srcCards: readonly Card[] } | undefined;

/**
 * The player was away from the deal that lies before him. Only what has changed is shown anew, and his hand stays as he
 * has arranged it.
 */
export function catchUp(scene: GameScene, shown: GameStartData, now: GameStartData): void {
  const own = scene.gameDesk.getMyPlayer();
  if (!own) return;
  if (turnOf(shown) !== turnOf(now) || (own.currPlayTipInfo && !mayStillPlay(own, now))) {
    showTable(scene, own, shown, now);
    return;
  }
  kl.DATACENTER.GAME_DATA.startData = shown;
  if (own.currPlayTipInfo) playAgain(own.currPlayTipInfo);
  else goOn(scene, own, now);
}

/** Who has to do what, in words that can be compared. */
function turnOf(start: GameStartData): string {
  const { status, nextPlayUserId, userDatas } = start;
  if (status !== EGameState.ePlayCard)
    return `${status} ${userDatas.map(({ tributeStatus }) => tributeStatus)}`;
  const top = playToBeat(start);
  return `${status} ${nextPlayUserId} ${top?.userId} ${top && bytesOf(top.srcCards)}`;
}

/** A play that has come back to its player needs no answer any more. */
const playToBeat = ({ lastPlayData: last, nextPlayUserId }: GameStartData) =>
  last?.userId === nextPlayUserId ? undefined : last;

/** Nothing has happened but time. */
function goOn(scene: GameScene, own: MyPlayer, now: GameStartData): void {
  if (own.isTrusted) takeOver(own);
  const isPlay = now.status === EGameState.ePlayCard;
  const mover = isPlay
    ? scene.getPlayerByUserID(now.nextPlayUserId)
    : now.myUserData.tributeStatus > 0
      ? own
      : undefined;
  const seconds = isPlay ? now.playTimeout : now.tributeTimeout;
  mover?.correctClock(Math.max(1, seconds - now.secondsPassed));
}

/** The server has not heard of the player's last play, and it still fits. */
const mayStillPlay = ({ cardSpriteArray: hand, currPlayTipInfo: play }: MyPlayer, now: GameStartData) =>
  compareCardValues([...bytesOf(hand), ...bytesOf(play?.srcCards ?? [])], [...now.myUserData.card]);

const playAgain = ({ srcCards, cards, cardType, maxNum }: PlayTipInfo) =>
  kl.NET.GUANDAN_PROXY.playCardReq(bytesOf(srcCards), bytesOf(cards), cardType, maxNum);

function showTable(scene: GameScene, own: MyPlayer, shown: GameStartData, now: GameStartData): void {
  const { gameDesk: desk } = scene;
  const { currPlayTipInfo: pending, userId } = own;
  const isSeen = isSamePlay(
    pending?.srcCards.length ? { ...pending, userId } : playToBeat(shown),
    playToBeat(now),
  );
  for (const seat of desk.playerList) {
    seat.clearTurn();
    if (!isSeen) seat.removePlayCards();
  }
  now.useCardRecorder = shown.useCardRecorder;
  desk.onGameStart(now);
  desk.gameBackUICom.readyGame(now);
  desk.initPlayerCards();
  desk.cardRecorder.count(now);
  scene.dealt = now;
  if (isSeen) now.lastPlayData = playToBeat(now);
  else showLastPlay(scene, now);
  askToMove(scene, now, now.secondsPassed);
}

const isSamePlay = (one: Lying, other: Lying) =>
  one?.userId === other?.userId && compareCardValues(one?.srcCards ?? [], other?.srcCards ?? []);
