import { createPlayCardData } from "../../cards/slots";
import { ECardType } from "../../rules";
import type { GuandanPlayCard } from "../../wire/messages";
import { CATCHES_WIND } from "../../wire/table";
import type { WatchPlayer } from "./WatchPlayer";
import type { WatchUI } from "./WatchUI";

/** A play or a pass. The seat shows it before the record knows it. */
export function onPlayCard(table: WatchUI, play: GuandanPlayCard) {
  const { startData: start } = table;
  const seat = table.getPlayerByUserId(play.playUserId);
  if (!start || !seat?.userData) return;
  const leader = start.lastPlayUserId;
  const isPass = play.playCard.length === 0;
  const data = createPlayCardData(play);
  start.nextPlayUserId = play.nextPlayUseId;
  start.beforeLastPlayData = start.lastPlayData;
  seat.showPlayCardResult(data);
  seat.userData.lastPlayData = data;
  if (!isPass) {
    start.lastPlayData = data;
    fadeBeaten(table, seat);
    seat.removeCard(data.srcCards, play.playCardType, play.playCardValue);
  } else if (play.flag === CATCHES_WIND || (play.nextPlayUseId > 0 && play.nextPlayUseId === leader)) {
    endRound(table);
  }
  // The words on the cards name all others.
  if (play.playCardType >= ECardType.eBOMB) table.anim.onPlayCard(play);
  else table.anim.clear();
  if (play.playUserRanking > 0) seat.showRanking(play.playUserRanking);

  const next = table.getPlayerByUserId(play.nextPlayUseId);
  next?.readyPlayCard(table.isWatchMode ? play.nextTimeout : 0);
  if (play.flag === CATCHES_WIND) next?.showJiefeng();
}

/** Only the play to beat is bright. */
export function fadeBeaten({ playerList }: WatchUI, player: WatchPlayer | undefined) {
  for (const seat of playerList) if (seat !== player) seat.played.fade();
}

/** Nobody is left to beat the last play. */
function endRound({ startData, playerList }: WatchUI) {
  startData!.lastPlayData = undefined;
  for (const seat of playerList) {
    seat.endRound();
    if (seat.userData) seat.userData.lastPlayData = undefined;
  }
}
