import type { GameOverData } from "../../cards/GameOverData";
import type { GameStartData } from "../../cards/GameStartData";
import { kl } from "../../core/kl";
import { PrefabConf } from "../../core/PrefabConf";
import { EPopNodeName } from "../../core/TypeDefs";
import { EGameState } from "../../wire/table";
import { WatchResult } from "./WatchResult";
import type { WatchUI } from "./WatchUI";
import { askForStandings } from "./WatchUI.duplicate";

const { game_result, watch_result } = PrefabConf.Guandan;

/** The last cards have to be seen before the result covers them. */
const RESULT_SECONDS = 2;
/** A round of a match ends with its last deal. */
const ROUND_END_SECONDS = 1;

/** The deal is over: first the seats show it, then the result opens. */
export function onGameOver(table: WatchUI, over: GameOverData) {
  const { startData: start, isWatchMode } = table;
  if (!start) return;
  if (!start.isReplay) kl.DATACENTER.GAME_DATA.overData = over;
  start.status = EGameState.eGameOver;
  kl.AUDIO_MGR.stopMusic();
  kl.AUDIO_MGR.playGameWin(over.isWin(table.watchUserId));
  table.show("bars/lb_play_info", false);
  table.show("bars/lb_wait_tips", isWatchMode && !start.endsRound);
  for (const player of over.guandanOverMsg.players) {
    const seat = table.getPlayerByUserId(player.userId);
    seat?.onGameOver(player);
    // Who was away has not seen what was played last.
    if (isWatchMode) seat?.hold(player.cards);
  }
  table.scheduleOnce(() => {
    if (table.startData === start && start.isOver) showEnd(table, start, over);
  }, RESULT_SECONDS);
}

function showEnd(table: WatchUI, start: GameStartData, over: GameOverData) {
  const { buddyRoomInfo: room } = kl.DATACENTER.GAME_DATA;
  if (start.isDuplicate) {
    if (table.isWatchMode && room) askForStandings(room);
    return;
  }
  if (start.isWatch && start.endsRound) table.scheduleOnce(() => table.node.destroy(), ROUND_END_SECONDS);
  openResult(table, start, over);
}

/** A player's own result may be open below. */
async function openResult(table: WatchUI, start: GameStartData, over: GameOverData) {
  if (start.isGold) {
    kl.POPLAYER_MGR?.open(game_result, over, { popName: `Watch_${EPopNodeName.GameResult}` });
    return;
  }
  const result = await kl.POPLAYER_MGR?.open(watch_result, { start, over });
  if (table.roomEnd) result?.get(WatchResult)?.onBuddyDismissInfo(table.roomEnd);
}
