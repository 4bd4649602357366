import { SEATS_AT_A_TABLE } from "../../cards/GameEnums";
import { askForRoom } from "../../common/game/askForRoom";
import { isMatchInFront } from "../../common/game/matchCalls";
import { kl } from "../../core/kl";
import { CommonDialogBtnText } from "../../core/popups/CommonDialogTexts";
import { escapeRichText } from "../../engine";
import type { RspGDBuddyRoomInfo, RspGDBuddyRoomPlayer } from "../../wire/messages";
import { EPlayStatus, ERoomPlayerActionType, ROBOT } from "../../wire/rooms";
import type { GameScene } from "./GameScene";
import { onExitGoHallScene } from "./GameScene.clear";
import { clearTable, sayAndGo, sayThen } from "./GameScene.rooms";

const { eKickPlayer, eLeaveRoomInGame } = ERoomPlayerActionType;

const PAUSE_SECONDS = 2.1;

/** Somebody has left the room, or was thrown out. */
export function onLeaveRoom(scene: GameScene, news: RspGDBuddyRoomPlayer, room: RspGDBuddyRoomInfo): void {
  const { GAME_DATA, USER_DATA } = kl.DATACENTER;
  const isKicked = news.action === eKickPlayer;
  const isPlaying = news.action === eLeaveRoomInGame || isDealOpen(news, room);
  const isMaster = USER_DATA.isMyUserId(room.masterId);
  const name = nameOf(news, room);
  if (USER_DATA.isMyUserId(news.userID)) {
    if (!isKicked) goOut(scene, !keepsSeat(news, isMaster));
    else if (!isPlaying) bePutOut(scene);
  } else if (isPlaying) {
    scene.gameDesk.onBuddyRoomPlayer(news);
    if (isKicked && isMaster) kl.POPLAYER_MGR?.showToast(`用户[${name}]本局结束后将被踢出房间`);
  } else if (GAME_DATA.dismissInfo) {
    askForRoom(room);
    inAMoment(scene, room, endRoom);
  } else tellWhoIsMissing(scene, news.userID, room, whatNow(name, isKicked, isMaster));
}

/** The player may have been called away from it. */
function isDealOpen({ roomPlayer }: RspGDBuddyRoomPlayer, { roomNo }: RspGDBuddyRoomInfo): boolean {
  const { startData, overData } = kl.DATACENTER.GAME_DATA;
  return roomPlayer?.playStatus === EPlayStatus.ePlays || (startData?.roomId === roomNo && !overData);
}

function nameOf({ userID, roomPlayer }: RspGDBuddyRoomPlayer, { roomPlayers }: RspGDBuddyRoomInfo): string {
  const guest = roomPlayers.find(({ userId }) => userId === userID) ?? roomPlayer;
  if (guest?.userType === ROBOT) return "机器人";
  return guest?.nickname || `${userID}`;
}

/** For who leaves in the middle of a deal, and for the master until all is played at his table. */
function keepsSeat({ action, roomPlayer }: RspGDBuddyRoomPlayer, isMaster: boolean): boolean {
  const isDone = !!kl.DATACENTER.GAME_DATA.dismissInfo || roomPlayer?.playStatus === EPlayStatus.eDone;
  return action === eLeaveRoomInGame || (isMaster && !isDone);
}

function goOut(scene: GameScene, isFree: boolean): void {
  const { GAME_DATA } = kl.DATACENTER;
  kl.POPLAYER_MGR?.showToast("离开房间成功");
  if (isFree) GAME_DATA.leaveRoom();
  if (!isMatchInFront() && GAME_DATA.matchId === 0) onExitGoHallScene(scene);
}

/** The players first see that somebody has left. What it means they hear then, if they are still in that room. */
function inAMoment(scene: GameScene, { roomNo }: RspGDBuddyRoomInfo, tell: () => void): void {
  scene.scheduleOnce(() => {
    if (kl.DATACENTER.GAME_DATA.buddyRoomInfo?.roomNo === roomNo) tell();
  }, PAUSE_SECONDS);
}

function bePutOut(scene: GameScene): void {
  kl.DATACENTER.GAME_DATA.leaveRoom();
  sayAndGo(scene, "你已被踢出房间");
}

/** Without all four a room that is over can't begin again. */
function endRoom(): void {
  kl.DATACENTER.GAME_DATA.leaveRoom();
  const rightBtnText = CommonDialogBtnText.confirm;
  kl.POPLAYER_MGR?.showCommonDialog1({ contentText: "牌局已结束，房间解散", rightBtnText });
}

function whatNow(name: string, isKicked: boolean, isMaster: boolean): string {
  const corner = kl.DATACENTER.GAME_DATA.isDuplicateMatch ? "页面右上角" : "桌面左上角";
  const wayOn = isMaster
    ? `可点击${corner}功能图标里的解散房间或继续邀请其他用户`
    : "请等待房主解散房间或继续等待其他用户加入";
  return `用户[${name}]${isKicked ? "被踢出房间" : "已离开"}，${wayOn}`;
}

function tellWhoIsMissing(scene: GameScene, who: number, room: RspGDBuddyRoomInfo, text: string): void {
  if (isMatchInFront()) {
    kl.POPLAYER_MGR?.showToast("目前已有玩家离开");
    return;
  }
  const wait = () => {
    askForRoom(room);
    if (!hasResultToRead(scene)) clearTable(scene, true);
  };
  const say = () => sayThen(escapeRichText(text), wait);
  if (kl.DATACENTER.GAME_DATA.isDuplicateMatch) say();
  else
    inAMoment(scene, room, () => {
      if (!isMadeUpFor(who, room)) say();
    });
}

/** How the last deal has ended is still to be seen, or being read. From there the player goes on by himself. */
const hasResultToRead = ({ gameDesk }: GameScene) =>
  !!kl.DATACENTER.GAME_DATA.overData && gameDesk.interlude !== "next";

/** Whether he is back, or nobody else is missing either, as only a newer record can tell. */
function isMadeUpFor(who: number, before: RspGDBuddyRoomInfo): boolean {
  const { buddyRoomInfo: now } = kl.DATACENTER.GAME_DATA;
  if (!now || now === before) return false;
  const present = now.roomPlayers.filter(({ onlineStatus }) => onlineStatus === 1);
  return present.length === SEATS_AT_A_TABLE || present.some(({ userId }) => userId === who);
}
