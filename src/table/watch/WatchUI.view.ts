import { type EPlayerPos, SEATS_AT_A_TABLE } from "../../cards/GameEnums";
import { kl } from "../../core/kl";
import { CommonDialogBtnText } from "../../core/popups/CommonDialogTexts";
import { untilClosed } from "../../core/popups/untilClosed";
import type { WatchUI } from "./WatchUI";
import { drawRoom } from "./WatchUI.rooms";
import { drawDeal } from "./WatchUI.start";

/** Asks whether the table is to be seen from another player's seat, as long as there is a table. */
export async function offerView(table: WatchUI, pos: number) {
  if (!table.isWatchMode || pos === 0) return;
  const question = await kl.POPLAYER_MGR?.showCommonDialog1({
    contentText: " 确定要切换观战用户吗？",
    leftBtnText: CommonDialogBtnText.cancel,
    rightBtnText: CommonDialogBtnText.confirm,
    rightCallback: () => changeWatcher(table, pos),
  });
  await untilClosed(table.node);
  question?.destroy();
}

/** Turns the table until the player at this position sits at its lower edge. The server hears nothing of it. */
export function changeWatcher(table: WatchUI, pos: number) {
  const { startData: start } = table;
  const chosen = start?.getUserDataByPos(pos as EPlayerPos);
  if (!table.isValid || !start || !chosen || pos === 0) return;
  const acting = table.getPlayerByUserId(start.nextPlayUserId);
  const secondsLeft = acting?.clock.secondsLeft ?? 0;
  for (const seat of table.playerList) {
    if (!seat.userData) continue;
    seat.userData.settleCard = seat.buildGuandanSettleCard();
    const turned = (seat.playerPos - pos + SEATS_AT_A_TABLE) % SEATS_AT_A_TABLE;
    seat.userData.playerPos = turned as EPlayerPos;
  }
  start.sortUserData();
  drawDeal(table, start);
  const { buddyRoomInfo: room } = kl.DATACENTER.GAME_DATA;
  if (room && table.isLive && start.isInviteRoom) drawRoom(table, room);
  if (!start.isOver) table.getPlayerByUserId(start.nextPlayUserId)?.readyPlayCard(secondsLeft);
}
