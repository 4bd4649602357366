import { EGameState } from "../../cards/GameEnums";
import type { GameOverData } from "../../cards/GameOverData";
import { kl } from "../../core/kl";
import type { WatchUI } from "./WatchUI";

/** The deal is over. */
export function onGameOver(table: WatchUI, over: GameOverData) {
  const { startData: start, isWatchMode } = table;
  if (!start) return;
  kl.DATACENTER.GAME_DATA.overData = over;
  start.status = EGameState.eGameOver;
  kl.AUDIO_MGR.stopMusic();
  kl.AUDIO_MGR.playGameWin(over.isWin(table.watchUserId));
  table.show("bars/lb_play_info", false);
  table.show("bars/lb_wait_tips", isWatchMode);
  for (const player of over.guandanOverMsg.players)
    table.getPlayerByUserId(player.userId)?.onGameOver(player);
}
