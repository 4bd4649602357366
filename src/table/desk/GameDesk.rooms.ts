import { EPlayerPos, SEATS_AT_A_TABLE } from "../../cards/GameEnums";
import { kl } from "../../core/kl";
import { getPlayerPosBySeatId } from "../../core/utils/seats";
import type { RspGDBuddyRoomInfo, RspGDBuddyRoomPlayer } from "../../wire/messages";
import { ERoomPlayerActionType } from "../../wire/rooms";
import type { GameDesk } from "./GameDesk";
import { offerRoomDetail } from "./GameDesk.buttons";

const { eUnknown } = ERoomPlayerActionType;

/** Seats the players of a friends' room; of a duplicate room only those of the own table. */
export function onBuddyRoomInfo(desk: GameDesk, room: RspGDBuddyRoomInfo) {
  const { GAME_DATA } = kl.DATACENTER;
  desk.hideMatchingLayer();
  desk.gameTopUICom.onBuddyRoomInfo();
  desk.gameBackUICom.onBuddyRoomInfo(room);
  for (const pos of [EPlayerPos.eRightPlayer, EPlayerPos.eFacePlayer, EPlayerPos.eLeftPlayer]) {
    desk.getPlayerByPos(pos)?.onBuddyRoomPlayer(room, eUnknown);
  }
  const players = GAME_DATA.isDuplicateMatch
    ? GAME_DATA.getSameTableRoomPlayersWithSelf(room)
    : room.roomPlayers;
  for (const player of players) seatOf(desk, room, player.seatNo)?.onBuddyRoomPlayer(room, eUnknown, player);
  // While somebody is missing, the room says how to go on, where the last deal's cards and buttons would lie.
  const isComplete = players.length === SEATS_AT_A_TABLE;
  desk.show("foreNode/nd_btns_room", isComplete);
  if (desk.interlude === "next" && !isComplete) desk.getMyPlayer()?.removeCardsFromScreen();
  offerRoomDetail(desk);
}

/** One of them has come, gone or changed. */
export function onBuddyRoomPlayer(desk: GameDesk, { seatNo, action, roomPlayer }: RspGDBuddyRoomPlayer) {
  const room = kl.DATACENTER.GAME_DATA.buddyRoomInfo;
  if (room) seatOf(desk, room, seatNo)?.onBuddyRoomPlayer(room, action, roomPlayer);
}

function seatOf(desk: GameDesk, { mySeatNo }: RspGDBuddyRoomInfo, seatNo: number) {
  return desk.getPlayerByPos(getPlayerPosBySeatId(seatNo, mySeatNo));
}
