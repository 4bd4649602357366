/*
 * Fills a column with one player's totals from a finished room, then colours the points of a
 * winner. The win is worked out once and serves both steps.
 */
import type { ResultColumn } from "../common/players/ResultColumn";
import { edition } from "../core/kit";
import { withSign } from "../core/utils/numbers";
import { Label } from "../engine";
import type { GDBuddyRoomPlayer } from "../wire/messages";
import { hasWonRoom, ROBOT } from "../wire/rooms";

/** How a player has done in a room that is over. */
export function showGuestResult(column: ResultColumn, player: GDBuddyRoomPlayer, masterUserId: number) {
  const { userId, icon, headID, nickname, vipGrade, roomPoint, progress, ranking1, win } = player;
  const hasWon = hasWonRoom(player);
  column.show({
    hasWon,
    head: {
      userId,
      iconId: icon,
      headFrameId: headID,
      isOwner: userId === masterUserId,
      isRoomRobot: player.userType === ROBOT,
    },
    nickname,
    vipGrade,
    values: {
      points: withSign(roomPoint),
      progress,
      firsts: ranking1,
      wins: win,
    },
  });
  // The path must lead to a node with a Label; the assertions only quiet the type checker, so a
  // renamed node fails here at run time.
  if (hasWon) column.node.find("points/value")!.get(Label)!.color = edition().palette.alert;
}
