/*
 * Keeps the table in step with a friends' room. onBuddyRoomInfo draws a whole room, while
 * onBuddyRoomPlayer works one piece of news into the shared buddyRoomInfo, lets REACTIONS add what
 * the action calls for, and draws again. Both end in drawRoom, which puts the guests of the table
 * looked at on their seats.
 */
import { askForRoom } from "../../common/game/askForRoom";
import { RoomTools } from "../../common/game/RoomTools";
import { kl } from "../../core/kl";
import { LocalStorageMgr } from "../../core/storage/LocalStorageMgr";
import { StorageKeys } from "../../core/storage/StorageKeys";
import { getPlayerPosBySeatId } from "../../core/utils/seats";
import type { RspGDBuddyRoomInfo, RspGDBuddyRoomPlayer } from "../../wire/messages";
import { EPlayStatus, ERoomPlayerActionType } from "../../wire/rooms";
import type { WatchUI } from "./WatchUI";
import { guestsAtTable, lookAtTable, waitForDeal } from "./WatchUI.duplicate";

const Did = ERoomPlayerActionType;

type Reaction = (room: RspGDBuddyRoomInfo, news: RspGDBuddyRoomPlayer, table: WatchUI) => void;

/** What follows from what a guest has done. Whoever has no seat only looks on. */
const REACTIONS: Partial<Record<number, Reaction>> = {
  [Did.eChangeSeatId]: (_, { roomPlayer }) => {
    kl.POPLAYER_MGR?.showToast(`${roomPlayer?.nickname}换座成功`);
  },
  [Did.eEnterRoom]: (room, news) => {
    // A spectator is only counted, without a toast or a seat.
    if (news.seatNo === 0) {
      room.spectatorCount++;
      return;
    }
    RoomTools.enterRoom(news, room);
    kl.POPLAYER_MGR?.showToast(`${news.roomPlayer?.nickname}进入`);
  },
  [Did.eLeaveRoom]: (room, { seatNo }) => {
    // A free seat calls for the room anew; a leaving spectator lowers the count, though not below
    // 0.
    if (seatNo > 0) askForRoom(room);
    else if (room.spectatorCount > 0) room.spectatorCount--;
  },
  [Did.eLeaveRoomInGame]: askForRoom,
  [Did.eKickPlayer]: askForRoom,
  [Did.eSwitchSeat]: askForRoom,
  [Did.eContinueGame]: (room, _, table) => {
    // Clears the table first; the drawRoom that follows in onBuddyRoomPlayer puts the names back.
    waitForDeal(table);
    askForRoom(room);
  },
};

/** The room as it is now. */
export function onBuddyRoomInfo(table: WatchUI, room: RspGDBuddyRoomInfo) {
  LocalStorageMgr.setItem(StorageKeys.Global.watched_room, room.roomNo);
  // Has to precede guestsAtTable, since it may switch lookPlayTableNo, by which the guests are
  // filtered.
  lookAtTable(table, room);
  table.show("bars/watch_node");
  if (!table.startData) table.show("bars/lb_wait_tips");
  const isOver = guestsAtTable(room).some(({ playStatus }) => playStatus === EPlayStatus.eDone);
  // With playNum 1 and nobody done, deal 2 is announced; with playNum 2 and a guest done, it stays
  // at 2.
  table.write("bars/lb_playnum", `第${isOver ? room.playNum : room.playNum + 1}局`);
  showSpectators(table, room.spectatorCount || 1);
  drawRoom(table, room);
}

/** Somebody has come, gone or changed. */
export function onBuddyRoomPlayer(table: WatchUI, news: RspGDBuddyRoomPlayer) {
  const { buddyRoomInfo: room } = kl.DATACENTER.GAME_DATA;
  if (!room) return;
  // For a change of seat this is the step that moves the guest, as its reaction only shows a
  // toast.
  if (news.roomPlayer) RoomTools.updateGuest(news.roomPlayer, room);
  REACTIONS[news.action]?.(room, news, table);
  showSpectators(table, room.spectatorCount);
  drawRoom(table, room);
  // Follows drawRoom, so that the seat already has its guest when it is looked up.
  if (news.action === Did.eReady || news.action === Did.eCancelReady) {
    table.getPlayerByUserId(news.userID)?.onRoomReady(news.action === Did.eReady);
  }
}

/** Who sits at the table, also between the deals. */
export function drawRoom(table: WatchUI, room: RspGDBuddyRoomInfo) {
  const guests = guestsAtTable(room);
  for (const seat of table.playerList) {
    const { playerPos } = seat;
    // Positions are counted from the watched seat. Where no guest is found, the seat gets
    // undefined and is drawn empty.
    const guest = guests.find(({ seatNo }) => getPlayerPosBySeatId(seatNo, table.watchSeatId) === playerPos);
    seat.onBuddyRoomPlayer(guest);
    table.showName(playerPos, seat.nickname, guest?.vipGrade);
  }
}

function showSpectators(table: WatchUI, count: number) {
  table.write("bars/watch_node/lb_watchnum", `当前观战人数：${count}人`);
}
