import { askForRoom } from "../../common/game/askForRoom";
import { HallMgr } from "../../common/zones/HallMgr";
import { FROM_DESK, goOn } from "../../common/zones/nextDeal";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { showIcon } from "../../core/kit";
import { kl } from "../../core/kl";
import { ERoomType } from "../../core/TypeDefs";
import { exchangeMoneyNum } from "../../core/utils/money";
import { Label } from "../../engine";
import type { GameZoneInfo, RspGDBuddyRoomInfo } from "../../wire/messages";
import { EContinueType } from "../../wire/table";
import type { GameDesk } from "./GameDesk";

const { Guandan, Invite } = EventDefs;
const { eNoChangeDesk, eByUserHistory } = EContinueType;

const GROUP = "foreNode/nd_btns_normal";
const READY = "foreNode/nd_btns_room/btn_ready";
/** A richer room is proposed to those who have so many times what it asks for: they can lose a while there. */
const RICH_ENOUGH = 1.5;

/** A room is complete with one table, or with two. */
const FULL_ROOMS = [4, 8];

/** The deal has been looked back on: how to go on? */
export function onCloseGameResult(desk: GameDesk) {
  const { buddyRoomInfo: room } = kl.DATACENTER.GAME_DATA;
  // Where somebody is missing the room itself says how to go on, on an empty table.
  if (room && !isFull(room)) return EventMgr.emit(Guandan.clear_game_scene, true);
  offerWaysOn(desk);
  if (room) desk.show(READY, mayBeReady(room));
  else updateNormalBtns(desk);
}

const isFull = ({ roomPlayers }: RspGDBuddyRoomInfo) => FULL_ROOMS.includes(roomPlayers.length);

function mayBeReady({ roomPlayers }: RspGDBuddyRoomInfo): boolean {
  const own = roomPlayers.find(({ userId }) => kl.DATACENTER.USER_DATA.isMyUserId(userId));
  return own?.readyStatus === 0;
}

/** Another deal is always offered, and beside it the best of: a richer room, a gift for a video, another table. */
function updateNormalBtns(desk: GameDesk) {
  const { overBonusInfo, zoneInfo } = kl.DATACENTER.GAME_DATA;
  const richer = zoneInfo && richerZone(zoneInfo);
  const hasVideo = !richer && !!overBonusInfo;
  const isPlain = !richer && !hasVideo;
  desk.next = isPlain ? eNoChangeDesk : eByUserHistory;
  desk.show(`${GROUP}/btn_update`, !!richer);
  desk.show(`${GROUP}/btn_video`, hasVideo);
  desk.show(`${GROUP}/btn_changedesk`, isPlain && zoneInfo?.playType === ERoomType.eClassicRoom);
  if (richer) desk.part(`${GROUP}/btn_update/txt`, Label).text = `前往${richer.name}`;
  if (hasVideo) {
    const amount = exchangeMoneyNum(overBonusInfo.item[0]?.magicData ?? 0);
    desk.part(`${GROUP}/btn_video/txt`, Label).text = `领${amount}`;
    showIcon(desk.at(`${GROUP}/btn_video`), !kl.DATACENTER.USER_DATA.isAdCardValid());
  }
  desk.show(GROUP);
}

function richerZone(zone: GameZoneInfo): GameZoneInfo | undefined {
  const next = HallMgr.instance.getNextSuitZoneInfo(zone);
  return next && kl.DATACENTER.USER_DATA.gold >= RICH_ENOUGH * next.fortuneMin ? next : undefined;
}

export function onClickBtnContinue(desk: GameDesk) {
  goOn(desk.next, FROM_DESK, desk.at(`${GROUP}/btn_changedesk`).activeInHierarchy);
}

/** What follows after a game plays the video and grants the gift. */
export function onClickBtnVideo() {
  EventMgr.emit(Guandan.play_lose_videoad);
}

/** Between two deals of a duplicate room its master may look after the room. */
export function showReadyBtnDuplicate(desk: GameDesk) {
  offerWaysOn(desk);
  for (const seat of desk.playerList) seat.removePlayCards();
  desk.show(READY);
  offerRoomDetail(desk);
}

/** The room may get another master meanwhile. */
export function offerRoomDetail(desk: GameDesk) {
  if (desk.interlude === "next" && isRoomMaster()) desk.show("foreNode/nd_btns_room/btn_roomdetail");
}

/** The buttons take the place of what the own player has played. */
function offerWaysOn(desk: GameDesk) {
  desk.interlude = "next";
  desk.getMyPlayer()?.removePlayCards();
}

export function clickBtnRoomDetailByMaster() {
  const { buddyRoomInfo: room } = kl.DATACENTER.GAME_DATA;
  if (!room || !isRoomMaster()) return;
  EventMgr.emit(Guandan.clear_game_scene, true);
  askForRoom(room);
  EventMgr.emit(Invite.master_click_roomdetail_duplicate);
}

function isRoomMaster(): boolean {
  const { buddyRoomInfo, isDuplicateMatch } = kl.DATACENTER.GAME_DATA;
  return isDuplicateMatch && kl.DATACENTER.USER_DATA.isMyUserId(buddyRoomInfo?.masterId);
}
