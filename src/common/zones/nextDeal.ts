import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { ActionKeyDefs } from "../../net/ActionKeyDefs";
import { EInviteRoomAction } from "../../wire/rooms";
import { EContinueType } from "../../wire/table";
import { askForRoom } from "../game/askForRoom";
import { HallMgr } from "./HallMgr";

const { clear_game_scene, click_btn_continue, matching_game } = EventDefs.Guandan;
const { eNoChangeDesk, eChangeDesk, eByUserHistory } = EContinueType;

/** Where the player asks for his next deal, as it is reported. */
export const FROM_RESULT = 1;
export const FROM_DESK = 2;

const GO_ON = 1;
const CHANGE = 2;

/** Reported only where the player could have changed the table instead. */
export function goOn(param: EContinueType, from: number, hadChoice: boolean) {
  EventMgr.emit(click_btn_continue, { param, zoneInfo: kl.DATACENTER.GAME_DATA.zoneInfo });
  if (hadChoice) kl.REPORT_MGR.report(ActionKeyDefs.game.click_continue, [GO_ON, from]);
}

export function changeTable(from: number) {
  EventMgr.emit(click_btn_continue, { param: eChangeDesk, zoneInfo: kl.DATACENTER.GAME_DATA.zoneInfo });
  kl.REPORT_MGR.report(ActionKeyDefs.game.click_continue, [CHANGE, from]);
}

/** The player's gold may have changed since that was offered. */
export function toRicherZone() {
  const { zoneInfo } = kl.DATACENTER.GAME_DATA;
  const richer = zoneInfo && HallMgr.instance.getNextSuitZoneInfo(zoneInfo);
  if (richer) EventMgr.emit(matching_game, { param: eByUserHistory, zoneInfo: richer });
  else EventMgr.emit(click_btn_continue, { param: eNoChangeDesk, zoneInfo });
}

/** In a friends' room the cards are dealt once all are ready. */
export function goOnInRoom() {
  const { buddyRoomInfo: room, isDuplicateMatch } = kl.DATACENTER.GAME_DATA;
  EventMgr.emit(clear_game_scene, true);
  if (!room) return;
  kl.NET.GUANDAN_INVITE_PROXY.roomActionReq(EInviteRoomAction.eReady, room.roomNo);
  if (!isDuplicateMatch) askForRoom(room);
}
