/*
 * Redraws a watched table from a position in one go, without playing the moves that led there. The
 * position is first written into the table's start data; then running animations are cleared, each
 * seat is emptied and drawn, and finally `fadeBeaten` is called for the player of the last play.
 */
import { Card } from "../../cards/Card";
import { EGameState } from "../../wire/table";
import type { WatchPlayer } from "../watch/WatchPlayer";
import type { WatchUI } from "../watch/WatchUI";
import { fadeBeaten } from "../watch/WatchUI.play";
import type { Position } from "./Position";
import { recordPosition } from "./recordPosition";

/** Puts the table into this position at once, wherever its deal stood before. */
export function showPosition(table: WatchUI, position: Position) {
  const { anim, playerList, startData } = table;
  if (!startData) return;
  // Has to come before the seats are drawn, because they take hand, ranking and last play from
  // their user data.
  recordPosition(startData, position);
  anim.clear();
  for (const seat of playerList) showSeat(seat, position);
  const best = table.getPlayerByUserId(startData.lastPlayUserId);
  if (best) fadeBeaten(table, best);
}

function showSeat(seat: WatchPlayer, { catchesWind, given, owing, phase, turn }: Position) {
  const { userData } = seat;
  if (!userData) return;
  const { card, currRanking, lastPlayData, userId } = userData;
  seat.clearField();
  seat.hold(card);
  seat.showRanking(currRanking);
  // The first case that fits wins, so a player who is to play is shown as ready and not with his
  // earlier play. If none fits, his field stays empty.
  if (phase === EGameState.eDouble) {
    seat.showDoubleStatus();
  } else if (owing.includes(userId)) {
    seat.askForCard(phase, 0);
  } else if (given[userId]) {
    seat.played.showCards([new Card(given[userId])]);
  } else if (userId === turn) {
    seat.readyPlayCard(0);
    if (catchesWind) seat.showJiefeng();
  } else if (lastPlayData) {
    seat.showPlayCardResult(lastPlayData, false);
  }
}
