import type { GameStartData } from "../../cards/GameStartData";
import { GameMgr } from "../../common/game/GameMgr";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { LocalStorageMgr } from "../../core/storage/LocalStorageMgr";
import { StorageKeys } from "../../core/storage/StorageKeys";
import { EMatchNoticeType } from "../../wire/matches";
import type { RspGDBuddyRoomDismissInfo, RspGDMatchNotice } from "../../wire/messages";
import { EDismissType } from "../../wire/rooms";
import type { WatchUI } from "./WatchUI";
import { showTableEnd } from "./WatchUI.duplicate";

const { eIM_CurrentRank, eIM_Eliminate, eIM_Over } = EMatchNoticeType;

declare module "../../core/EventDefs" {
  interface EventArgs {
    "Match.click_leave_watch": [];
  }
}

export function stopWatching({ isCutOff, startData }: WatchUI) {
  // The hall leads back who was cut off.
  if (!isCutOff) sayGoodbye(startData);
  kl.DATACENTER.GAME_DATA.forgetWatched();
}

/** The screen of the match round tells the server; a friends' room is left at once. */
function sayGoodbye(startData: GameStartData | undefined) {
  const { GAME_DATA } = kl.DATACENTER;
  LocalStorageMgr.removeItem(StorageKeys.Global.watched_room);
  GAME_DATA.matchVisit.end();
  if (startData && startData.matchId > 0) EventMgr.emit(EventDefs.Match.click_leave_watch);
  else if (GAME_DATA.buddyRoomInfo?.mySeatNo === 0) GameMgr.instance.leaveInviteRoomDirectly();
}

export function onMatchNotice(table: WatchUI, notice: RspGDMatchNotice) {
  if (table.isWatchMode && isCalledBack(table.startData!, notice)) table.node.destroy();
}

/** The match wants its player back, or is over for him. */
export function isCalledBack({ matchId }: GameStartData, notice: RspGDMatchNotice): boolean {
  const { type, param2: openTables } = notice;
  const isRoundOver = type === eIM_CurrentRank && openTables === 0;
  return notice.matchId === matchId && (type === eIM_Over || type === eIM_Eliminate || isRoundOver);
}

/** All is played, which the result tells as soon as it is open, or the room has ended before. */
export function onBuddyDismissInfo(table: WatchUI, end: RspGDBuddyRoomDismissInfo) {
  if (!table.isLive) return;
  table.roomEnd = end;
  if (end.dismissType !== EDismissType.ePlayedOut) return table.node.destroy();
  table.show("bars/watch_node/btn_change_desk", false);
  if (table.startData) showTableEnd(table, end.dismissContent || "已打完所有对局");
}
