import { SEATS_AT_A_TABLE } from "../../cards/GameEnums";
import type { GameOverData } from "../../cards/GameOverData";
import type { GameStartData } from "../../cards/GameStartData";
import { askForRoom } from "../../common/game/askForRoom";
import { isMatchInFront } from "../../common/game/matchCalls";
import { formatOverNum } from "../../common/game/roomRuleTexts";
import { HallMgr } from "../../common/zones/HallMgr";
import { kl } from "../../core/kl";
import { PrefabConf } from "../../core/PrefabConf";
import { CommonDialogBtnText } from "../../core/popups/CommonDialogTexts";
import { EPopNodeName, ERoomType } from "../../core/TypeDefs";
import type { Component } from "../../engine";
import { headOf } from "../../wire/envelope";
import {
  type GeneralMsg,
  ReqGDBuddyRoomActionSchema,
  type RspGDBuddyRoomDismissInfo,
  type RspGDBuddyRoomInfo,
  type RspGDBuddyRoomPlayer,
} from "../../wire/messages";
import { EDismissType, EInviteRoomAction } from "../../wire/rooms";
import type { GameScene } from "./GameScene";
import { clearGame, endTurns, onExitGoHallScene } from "./GameScene.clear";
import {
  hasPlayedAll,
  isDealEnding,
  isReadingScores,
  ownTableOf,
  showBothTables,
} from "./GameScene.duplicate";
import { openOverlay } from "./roomOverlay";

/** For who sees the end of a room that goes on already. */
const READING_SECONDS = 4;

/** Within that a master who plays again has opened the next room. */
const REOPENING_SECONDS = 3;

const { invite_ui } = PrefabConf.Guandan;
const { InviteDuplicateUI, InviteUI, WayOnDialog } = EPopNodeName;
const { eLeaveRoom, eDismissRoom, eReqMyRoomInfo, eReturnMyRoomInfo } = EInviteRoomAction;

/** What lies over the table as long as the player is in a friends' room. */
type RoomOverlay = Component & {
  onGameStart?(start: GameStartData, room?: RspGDBuddyRoomInfo): void;
  onBuddyRoomInfo?(room: RspGDBuddyRoomInfo): void;
  onBuddyRoomPlayer?(news: RspGDBuddyRoomPlayer): void;
};

export const findInviteUI = (): RoomOverlay | undefined => kl.POPLAYER_MGR?.findPopComponentByName(InviteUI);

/** The room as it is now. A room that is over opens nothing any more. */
export function onBuddyRoomInfo(scene: GameScene, room: RspGDBuddyRoomInfo): void {
  room.roomPlayers.sort((a, b) => a.seatNo - b.seatNo);
  const { dismissInfo, isDuplicateMatch } = kl.DATACENTER.GAME_DATA;
  const isOver = !isDuplicateMatch && !!dismissInfo && room.roomPlayers.length < SEATS_AT_A_TABLE;
  if (isOver || room.mySeatNo === 0) return;
  const { roomEnd } = scene;
  const isNext = beginsAnew(room);
  if (isNext) {
    kl.POPLAYER_MGR?.removeAllPopNode();
    clearGame(scene, true);
  } else if (isDealEnding(scene)) return;
  const ownTable = ownTableOf(room);
  if (!isDuplicateMatch || !showBothTables(scene, room))
    withInviteUI(scene, (overlay) => overlay.onBuddyRoomInfo?.(ownTable));
  scene.gameDesk.onBuddyRoomInfo(ownTable);
  if (isNext) showInPassing(scene, roomEnd);
}

/** Its master has opened it again, with another number, while the player still looks at how it has ended. */
function beginsAnew(room: RspGDBuddyRoomInfo): boolean {
  const { overData, startData } = kl.DATACENTER.GAME_DATA;
  return startData
    ? !!overData && startData.roomId !== room.roomNo
    : isReadingScores() && !hasPlayedAll(room);
}

/** After a deal of a room its guests keep their seats. */
export function clearTable(scene: GameScene, withDeal?: boolean): void {
  clearGame(scene, withDeal);
  const room = kl.DATACENTER.GAME_DATA.buddyRoomInfo;
  if (withDeal && room) scene.gameDesk.onBuddyRoomInfo(ownTableOf(room));
}

/** The overlay stays for what it has to say during a deal. */
export function onRoomGameStart(scene: GameScene, start: GameStartData): void {
  const room = kl.DATACENTER.GAME_DATA.buddyRoomInfo;
  withInviteUI(scene, (overlay) => overlay.onGameStart?.(start, room && ownTableOf(room)));
  act(start.isResume ? eReturnMyRoomInfo : eReqMyRoomInfo, start.roomId);
}

/** Somebody has come, gone or changed, perhaps while the overlay is still being opened. */
export function showGuest(scene: GameScene, news: RspGDBuddyRoomPlayer): void {
  if (!kl.POPLAYER_MGR?.isOpen(invite_ui)) return;
  withInviteUI(scene, (overlay) => overlay.onBuddyRoomPlayer?.(news));
  scene.gameDesk.onBuddyRoomPlayer(news);
}

async function withInviteUI(scene: GameScene, tell: (overlay: RoomOverlay) => void): Promise<void> {
  if (!findInviteUI()) {
    // Whoever waited for the end of the first deal saw both tables.
    kl.POPLAYER_MGR?.removePopNodeByName(InviteDuplicateUI);
    const node = await openOverlay(scene, invite_ui);
    if (scene.hasLeft) node?.destroy();
  }
  const overlay = findInviteUI();
  if (overlay) tell(overlay);
}

/** All is played, which the table shows after the last deal, or the room has ended before. */
export function onBuddyDismissInfo(scene: GameScene, dismissInfo: RspGDBuddyRoomDismissInfo): void {
  const { GAME_DATA } = kl.DATACENTER;
  const { dismissType, masterUserId } = dismissInfo;
  if (dismissType === EDismissType.ePlayedOut) {
    const { buddyRoomInfo: room, isDuplicateMatch, startData } = GAME_DATA;
    GAME_DATA.dismissInfo = dismissInfo;
    // Two tables end with their scores.
    if (!room || (isDuplicateMatch && (!startData || scene.shownEnd === "scores"))) return;
    const ownTable = isDuplicateMatch ? atOwnTable(dismissInfo) : dismissInfo;
    scene.roomEnd = { dismissInfo: ownTable, progress_info: whyOver(room, dismissInfo) };
    // Who comes back to the result finds no deal that would open it.
    if (!startData) showRoomEnd(scene);
    return;
  }
  const roomNo = GAME_DATA.buddyRoomInfo?.roomNo ?? GAME_DATA.roomId;
  GAME_DATA.leaveRoom();
  endTurns(scene);
  const reason = HallMgr.instance.getDismissDesc(dismissType, masterUserId);
  // Who reads how it has ended, or is about to, finds the way out there.
  if (isReadingScores() || scene.roomEnd) {
    scene.scheduleOnce(() => {
      if (!GAME_DATA.buddyRoomInfo) kl.POPLAYER_MGR?.showToast(reason);
    }, REOPENING_SECONDS);
    return;
  }
  // Or its master brings him along into the next one.
  sayAndGo(scene, reason, () => roomNo > 0 && act(eLeaveRoom, roomNo));
}

/** Whoever has no room any more is led to the hall, unless a match wants him. */
export function sayAndGo(scene: GameScene, contentText: string, leave: () => unknown = () => {}): void {
  if (isMatchInFront() || kl.DATACENTER.GAME_DATA.matchId > 0) {
    kl.POPLAYER_MGR?.showToast(contentText);
    return;
  }
  sayThen(contentText, () => {
    leave();
    onExitGoHallScene(scene);
  });
}

/** Goes on whichever way the player closes it. No question takes its place, for there may be no other way on. */
export function sayThen(contentText: string, goOn: () => void): void {
  kl.POPLAYER_MGR?.showCommonDialog1({
    contentText,
    rightBtnText: CommonDialogBtnText.confirm,
    rightCallback: goOn,
    closeCallback: goOn,
    name: WayOnDialog,
  });
}

/** The server knows of no room: the player has missed its end. */
export function onRoomRefusal(scene: GameScene, { requestMsgType, reasonType, result, reason }: GeneralMsg) {
  const { GAME_DATA } = kl.DATACENTER;
  const isLost =
    reasonType === eReqMyRoomInfo || reasonType === eReturnMyRoomInfo || reasonType === eLeaveRoom;
  if (requestMsgType !== headOf(ReqGDBuddyRoomActionSchema) || !isLost || result === 0) return;
  if (!GAME_DATA.buddyRoomInfo || GAME_DATA.dismissInfo) return;
  GAME_DATA.leaveRoom();
  sayAndGo(scene, reason);
}

/** A match takes the player away. */
export function quitRoom(): void {
  const { GAME_DATA, USER_DATA } = kl.DATACENTER;
  for (const name of [InviteUI, InviteDuplicateUI]) kl.POPLAYER_MGR?.removePopNodeByName(name);
  const room = GAME_DATA.buddyRoomInfo;
  if (room) act(USER_DATA.isMyUserId(room.masterId) ? eDismissRoom : eLeaveRoom, room.roomNo);
  GAME_DATA.leaveRoom();
  GAME_DATA.roomVisit.end();
}

export function act(...request: Parameters<typeof kl.NET.GUANDAN_INVITE_PROXY.roomActionReq>): void {
  kl.NET.GUANDAN_INVITE_PROXY.roomActionReq(...request);
}

/**
 * After the last deal the room's own result comes in place of the deal's. Who goes on from that finds the room as the deal
 * has left it.
 */
export function openRoomResult(scene: GameScene, over: GameOverData) {
  const end = showRoomEnd(scene);
  if (end) return end;
  const { buddyRoomInfo: room, startData } = kl.DATACENTER.GAME_DATA;
  if (room && startData?.roomId === room.roomNo) askForRoom(room);
  return kl.POPLAYER_MGR?.open(PrefabConf.Guandan.game_result, over);
}

/** The room plays again. */
export function playAgainInRoom(scene: GameScene): void {
  const { roomEnd } = scene;
  clearTable(scene, true);
  showInPassing(scene, roomEnd);
}

/** To who hasn't seen yet how the room has ended, while it goes on already. */
function showInPassing(scene: GameScene, roomEnd: GameScene["roomEnd"]): void {
  scene.roomEnd = roomEnd;
  showRoomEnd(scene, READING_SECONDS);
}

function showRoomEnd(scene: GameScene, seconds?: number) {
  const { roomEnd } = scene;
  scene.roomEnd = undefined;
  return roomEnd && kl.POPLAYER_MGR?.open(PrefabConf.Guandan.invite_result, { ...roomEnd, seconds });
}

const atOwnTable = (end: RspGDBuddyRoomDismissInfo): RspGDBuddyRoomDismissInfo => ({
  ...end,
  roomPlayers: end.roomPlayers.filter((guest) => kl.DATACENTER.GAME_DATA.isSameTableWithPlayer(guest)),
});

/** A classic room that counts its deals may end before, when a side has passed A. */
function whyOver({ roomRule: rule }: RspGDBuddyRoomInfo, { roomPlayers }: RspGDBuddyRoomDismissInfo): string {
  if (rule?.playType !== ERoomType.eClassicRoom) return "总局数已打满，对局结束";
  const played = Math.max(...roomPlayers.map(({ playNum }) => playNum));
  return `本局已${played < rule.playNum ? "过A" : formatOverNum(rule, false)}，对局结束`;
}
