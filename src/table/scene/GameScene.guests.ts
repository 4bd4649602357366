import { askForRoom } from "../../common/game/askForRoom";
import { RoomTools } from "../../common/game/RoomTools";
import { kl } from "../../core/kl";
import { EPopNodeName } from "../../core/TypeDefs";
import { escapeRichText } from "../../engine";
import type { RspGDBuddyRoomInfo, RspGDBuddyRoomPlayer } from "../../wire/messages";
import { EInviteRoomAction, ERoomPlayerActionType } from "../../wire/rooms";
import type { GameScene } from "./GameScene";
import { hasPlayedAll } from "./GameScene.duplicate";
import { onLeaveRoom } from "./GameScene.leaving";
import { act, clearTable, onBuddyRoomInfo, playAgainInRoom, showGuest } from "./GameScene.rooms";

const Did = ERoomPlayerActionType;

type Reaction = (scene: GameScene, news: RspGDBuddyRoomPlayer, room: RspGDBuddyRoomInfo) => void;

/** What changes with what a guest has done, before the seats show it. */
const REACTIONS: Partial<Record<number, Reaction>> = {
  [Did.eEnterRoom]: (_, news, room) => RoomTools.enterRoom(news, room),
  [Did.eReturnRoom]: (_, news, room) => RoomTools.returnRoom(news, room),
  [Did.eEditTeamName]: (_, __, room) => askForRoom(room),
  [Did.eContinueGame]: (scene, _, room) => {
    playAgainInRoom(scene);
    askForRoom(room);
  },
  [Did.eChangeSeatId]: (scene, news, room) => {
    RoomTools.changeSeatId(news, room);
    onBuddyRoomInfo(scene, room);
    kl.POPLAYER_MGR?.showToast("换座成功");
  },
};

const LEAVING: readonly number[] = [Did.eLeaveRoom, Did.eLeaveRoomInGame, Did.eKickPlayer];

/** A guest of the player's room has done something, or it was the player himself. */
export function onBuddyRoomPlayer(scene: GameScene, news: RspGDBuddyRoomPlayer): void {
  const { buddyRoomInfo: room, dismissInfo } = kl.DATACENTER.GAME_DATA;
  if (!room) return;
  // The room's result hears no news until it is open.
  if (dismissInfo) RoomTools.notePresence(news, dismissInfo);
  if (news.action === Did.eSwitchSeatReq) askToSwap(news, room);
  else if (kl.DATACENTER.GAME_DATA.isDuplicateMatch) followBothTables(scene, news, room);
  else if (LEAVING.includes(news.action)) onLeaveRoom(scene, news, room);
  else if (news.action === Did.eSwitchSeat) awaitNewSeats(scene);
  else showChange(scene, news, room);
}

/** Whoever plays hears only of his own table, and when the room gets another master. All others get it anew. */
function followBothTables(scene: GameScene, news: RspGDBuddyRoomPlayer, room: RspGDBuddyRoomInfo): void {
  const { GAME_DATA, USER_DATA } = kl.DATACENTER;
  const { overData, startData } = GAME_DATA;
  const isLeaving = LEAVING.includes(news.action);
  if (isLeaving && USER_DATA.isMyUserId(news.userID)) onLeaveRoom(scene, news, room);
  else if (startData && !overData) {
    if (GAME_DATA.isSameTableWithPlayer(news)) scene.gameDesk.onBuddyRoomPlayer(news);
    if (isLeaving && news.userID === room.masterId) askForRoom(room);
  } else {
    if (isLeaving && !startData && !hasPlayedAll(room)) onLeaveRoom(scene, news, room);
    // With the last guest the cards are dealt, before the room comes.
    if (news.action === Did.eEnterRoom) RoomTools.enterRoom(news, room);
    askForRoom(room);
  }
}

function showChange(scene: GameScene, news: RspGDBuddyRoomPlayer, room: RspGDBuddyRoomInfo): void {
  REACTIONS[news.action]?.(scene, news, room);
  news.roomPlayer ??= room.roomPlayers.find(({ userId }) => userId === news.userID);
  showGuest(scene, news);
}

/**
 * Two have changed seats, which the room's next record shows to all. A result that somebody reads goes, too, and with it
 * the way on that it leads to.
 */
function awaitNewSeats(scene: GameScene): void {
  kl.POPLAYER_MGR?.removeAllPopNode([EPopNodeName.InviteUI]);
  clearTable(scene, true);
}

/** Another guest would like to sit where the player does. */
function askToSwap({ roomPlayer, seatNo }: RspGDBuddyRoomPlayer, { roomNo }: RspGDBuddyRoomInfo): void {
  kl.POPLAYER_MGR?.showCommonDialog1({
    title: "互换位置请求",
    contentText: `${escapeRichText(roomPlayer?.nickname ?? "")}请求和你换位置，是否进行更换？`,
    leftBtnText: "不换",
    rightBtnText: "更换",
    rightCallback: () => act(EInviteRoomAction.eSwitchSeatAgree, roomNo, `${seatNo}`),
  });
}
