import type { GameOverData } from "../../cards/GameOverData";
import { countMissedBombs } from "../../common/game/totalMultiple";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { triggerGC } from "../../core/utils/device";
import { EGameState } from "../../wire/table";
import type { GameScene } from "./GameScene";
import { handlerDuplicateMatchOver } from "./GameScene.duplicate";
import { followMatch } from "./GameScene.matchOver";
import { openRoomResult } from "./GameScene.rooms";

/** After the last play. The hands and sums of the others have to be seen before the result covers them. */
const SEATS_SHOW_SECONDS = 0.5;
const CHEER_SECONDS = 1.5;
const RESULT_SECONDS = { won: 5.3, lost: 3 };

/** The deal is over: first the seats show it, then the result opens. */
export function gameOver(scene: GameScene, over: GameOverData): void {
  const { GAME_DATA } = kl.DATACENTER;
  const start = GAME_DATA.startData;
  if (over.guandanOverMsg.playId !== start?.gamePlayID) return;
  start.status = EGameState.eGameOver;
  countMissedBombs(start, over);
  GAME_DATA.overData = over;
  kl.AUDIO_MGR.stopMusic();
  triggerGC();
  if (start.isGuide) {
    endLesson(scene, over);
    return;
  }
  scene.scheduleOnce(() => {
    kl.AUDIO_MGR.playGameWin(over.isMyWin);
    scene.gameDesk.onGameOver(over);
  }, SEATS_SHOW_SECONDS);
  scene.scheduleOnce(() => {
    if (GAME_DATA.startData === start) scene.gameAnim.onGameOver(over);
  }, CHEER_SECONDS);
  const showEnd = () => {
    if (GAME_DATA.isDuplicateMatch) handlerDuplicateMatchOver(scene);
    else if (start.matchId > 0) endMatchDeal(scene, over);
    else startGameOver(scene, over);
  };
  scene.scheduleOnce(showEnd, over.isMyWin ? RESULT_SECONDS.won : RESULT_SECONDS.lost);
}

/** In a lesson nobody has won gold to look at. */
function endLesson(scene: GameScene, over: GameOverData): void {
  kl.AUDIO_MGR.playGameWin(over.isMyWin);
  scene.gameDesk.onGameOver(over);
  scene.gameAnim.onGameOver(over);
  scene.scheduleOnce(() => EventMgr.emit(EventDefs.Guandan.close_game_result), RESULT_SECONDS.lost);
}

function endMatchDeal(scene: GameScene, over: GameOverData): void {
  kl.AUDIO_MGR.playNewGameWin(over.isMyWin);
  followMatch(scene);
}

/** A new VIP grade comes before the result. */
async function startGameOver(scene: GameScene, over: GameOverData): Promise<void> {
  const { GAME_DATA } = kl.DATACENTER;
  const showResult = () => openResult(scene, over);
  const award = GAME_DATA.gradeUpAwardParam;
  GAME_DATA.gradeUpAwardParam = undefined;
  const dialog = award && (await kl.POPLAYER_MGR?.showAwardResultUpGrade(award, showResult));
  if (!dialog) showResult();
}

/** The way on leads through the result; without it the table offers the next deal itself. */
async function openResult(scene: GameScene, over: GameOverData): Promise<void> {
  kl.AUDIO_MGR.playNewGameWin(over.isMyWin);
  const result = await openRoomResult(scene, over);
  if (!result) EventMgr.emit(EventDefs.Guandan.close_game_result);
}
