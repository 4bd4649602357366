/*
 * Overwrites the changing parts of a deal's start data with a position, for the whole table first
 * and then for each player. Whatever the position has no entry for is set back to an empty or
 * starting value, so nothing stays from a later position when the viewer goes back.
 */
import type { GameStartData } from "../../cards/GameStartData";
import { createPlayCardData } from "../../cards/slots";
import type { GuandanPlayCard } from "../../wire/messages";
import { EDoubling } from "../../wire/table";
import { hasCards, type Position, playBefore, playToBeat } from "./Position";

/** Writes into the record of a deal where it stands: from there the table draws it. */
export function recordPosition(start: GameStartData, position: Position) {
  start.status = position.phase;
  start.nextPlayUserId = position.turn;
  start.lastPlayData = dataOf(playToBeat(position));
  // Leaves out the round's last entry and searches backwards from there, skipping passes.
  start.beforeLastPlayData = dataOf(position.round.slice(0, -1).findLast(hasCards));
  // Seat 0 means that nobody has finished yet.
  start.win1SeatId = start.userDatas.find(({ userId }) => position.places[userId] === 1)?.seatId ?? 0;
  for (const user of start.userDatas) {
    const { userId } = user;
    user.card = Uint8Array.from(position.hands[userId] ?? []);
    user.currRanking = position.places[userId] ?? 0;
    user.doubleFlag = position.doubles[userId] ?? EDoubling.eOpen;
    user.lastPlayData = dataOf(playBefore(position, userId));
  }
}

const dataOf = (play: GuandanPlayCard | undefined) => play && createPlayCardData(play);
