/*
 * Brings a deal from its start data to the first request for a move. onGameStart clears the table,
 * stores the data and then branches: to doubling, straight on for a resumed or guided deal, or to
 * the level card animation, after which onLevelCardAniFinish deals the cards. The last two ways
 * meet in readyGame, which reports to the server and asks whoever has to act.
 */
import type { GameStartData } from "../../cards/GameStartData";
import { playOf } from "../../cards/slots";
import { kl } from "../../core/kl";
import { EPopNodeName } from "../../core/TypeDefs";
import { EDoubling, EGameState, ENoticeType } from "../../wire/table";
import { MyPlayer } from "../hand/MyPlayer";
import type { GameScene } from "./GameScene";
import { clearGame } from "./GameScene.clear";
import { onRoomGameStart, quitRoom } from "./GameScene.rooms";
import { askForCard } from "./GameScene.tribute";
import { doTrumpCard } from "./GameScene.trumpCard";

const SECONDS_TO_DOUBLE = 5;

/** A new deal begins, or one that was interrupted goes on. */
export function onGameStart(scene: GameScene, start: GameStartData): void {
  const { GAME_DATA } = kl.DATACENTER;
  // Read before the table is cleared and laid again; it keeps the toast from a player whose seat
  // was already filled.
  const isNews = !scene.gameDesk.getMyPlayer()?.userData;
  // Clearing with the deal drops startData, so the new data may be stored only afterwards.
  clearGame(scene, true);
  kl.AUDIO_MGR.resumeMusic();
  GAME_DATA.replayData = undefined;
  GAME_DATA.startData = start;
  kl.POPLAYER_MGR?.hideLoadingLayer();
  // The room's overlay survives because onRoomGameStart still uses it; for a match quitRoom takes
  // it away.
  kl.POPLAYER_MGR?.removeAllPopNode([EPopNodeName.InviteUI]);
  if (start.matchId > 0) quitRoom();
  if (start.matchId > 0) kl.NET.GUANDAN_MATCH_PROXY.infoDetail(start.matchId, start.instMatchID);
  if (!start.isWatch && !start.isReplay) GAME_DATA.zoneInfo = start.gameZoneInfo;

  layTable(scene, start);
  if (start.isInviteRoom) onRoomGameStart(scene, start);
  if (start.isResume && isNews) kl.POPLAYER_MGR?.showToast("上局游戏未结束，已为你恢复对局");
  if (start.status === EGameState.eDouble) readyDouble(scene, start);
  else if (start.isResume || start.isGuide) goOn(scene, start);
  else scene.gameDesk.showAniLevelCardAni();
}

function layTable(scene: GameScene, start: GameStartData): void {
  const isGoldGame = start.matchId === 0 && start.roomId === 0;
  if (isGoldGame && !start.isWatch && !start.isGuide)
    kl.DATACENTER.COMMON_DATA.saveLastZoneInfo(start.gameZoneInfo);
  scene.gameDesk.onGameStart(start);
}

/** The level is known: the cards are dealt. */
export function onLevelCardAniFinish(scene: GameScene): void {
  const start = kl.DATACENTER.GAME_DATA.startData;
  if (start) {
    scene.gameDesk.showLevelInfo();
    scene.gameDesk.initPlayerCards();
  }
  if (start && start.tcUserId1 > 0) {
    doTrumpCard(scene, start);
    // The table is laid once more after 2.5 seconds. Message handling resumes only then, in
    // beginWithPartners, hence the return before the call below.
    scene.scheduleOnce(() => beginWithPartners(scene, start), 2.5);
    return;
  }
  if (start) readyGame(scene, start);
  kl.NET.resumeMsgConsume("levelCard");
}

function beginWithPartners(scene: GameScene, start: GameStartData): void {
  layTable(scene, start);
  scene.gameDesk.hideTrumpCardStatus();
  readyGame(scene, start);
  kl.NET.resumeMsgConsume("levelCard");
}

/** Tells the server that the deal is on the screen, and lets the first player begin, or go on after some seconds. */
export function readyGame(scene: GameScene, start: GameStartData, secondsPassed = 0): void {
  kl.DATACENTER.GAME_DATA.loseFastChargeMenuItemInfo = undefined;
  scene.dealt = start;
  scene.gameDesk.readyGame(start);
  kl.NET.GUANDAN_PROXY.guandanNoticeReq(ENoticeType.eReady);
  askToMove(scene, start, secondsPassed);
}

/** Whoever has to play or to give a card is asked for it. */
export function askToMove(scene: GameScene, start: GameStartData, secondsPassed: number): void {
  if (start.status === EGameState.ePlayCard) {
    scene.gameDesk.showKangGong(start);
    // At least one second is left: with a timeout of 20 and 25 seconds passed the player gets 1,
    // not -5.
    scene
      .getPlayerByUserID(start.nextPlayUserId)
      ?.readyPlayCard(Math.max(1, start.playTimeout - secondsPassed));
  }
  if (start.status === EGameState.eTribute || start.status === EGameState.eHuangong)
    askForCards(scene, start, Math.max(1, start.tributeTimeout - secondsPassed));
}

/**
 * Indexed by tributeStatus: 0 owes nothing, 1 a card in eTribute, 2 one in eHuangong.
 */
const OWED = [undefined, EGameState.eTribute, EGameState.eHuangong] as const;

function askForCards(scene: GameScene, start: GameStartData, seconds: number): void {
  for (const { playerPos, tributeStatus } of start.userDatas) {
    const owed = OWED[tributeStatus];
    // What is owed in eHuangong is asked for here only when a deal is resumed.
    if (owed && (owed === EGameState.eTribute || start.isResume)) {
      askForCard(scene.getPlayerByPos(playerPos), owed, seconds);
    }
  }
}

function readyDouble(scene: GameScene, start: GameStartData): void {
  // A timeout of 0 counts as not given and becomes 5. The own player gets at most 5 seconds: 12
  // left gives 5, 3 left gives 3.
  const secondsLeft = start.startMsg.doubleTimeout || SECONDS_TO_DOUBLE;
  for (const { playerPos, doubleFlag } of start.userDatas) {
    const seat = scene.getPlayerByPos(playerPos);
    if (!(seat instanceof MyPlayer)) seat?.showDoubleFlag();
    else if (doubleFlag === EDoubling.eOpen) seat.readyDouble(Math.min(SECONDS_TO_DOUBLE, secondsLeft));
  }
}

/** Shows a deal as it stands. */
function goOn(scene: GameScene, start: GameStartData): void {
  // The last play is settled before readyGame asks for a move, since showLastPlay may take
  // lastPlayData away.
  scene.gameDesk.showLevelInfo();
  scene.gameDesk.initPlayerCards();
  showLastPlay(scene, start);
  readyGame(scene, start, start.secondsPassed);
}

/** A play that has come back to its player needs no answer any more. */
export function showLastPlay(scene: GameScene, start: GameStartData): void {
  const last = start.lastPlayData;
  if (!last) return;
  // The same shift as at the end of a round in onPlayCard; the early return keeps the old cards
  // from being shown.
  if (last.userId === start.nextPlayUserId) {
    start.beforeLastPlayData = last;
    start.lastPlayData = undefined;
    return;
  }
  scene.getPlayerByUserID(last.userId)?.showPlayCardResult(playOf(last), false);
}
