import { HallMgr } from "../../common/zones/HallMgr";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { ERoomType } from "../../core/TypeDefs";
import { admits } from "../../core/utils/rooms";
import type { JumpRecord } from "../../wire/jumps";

const { Global, Lobby } = EventDefs;

/** To the table, or to the rooms of a play type if none of them suits the player's gold. */
export function goPlay(playType: number = ERoomType.eClassicRoom) {
  if (playType < 0) return EventMgr.emit(Lobby.quick_start_game);
  const type = Object.values(ERoomType).find((known) => known === playType);
  const zone = HallMgr.instance.getBestSuitZoneInfo(type);
  if (zone && admits(zone, kl.DATACENTER.USER_DATA.gold)) return EventMgr.emit(Lobby.quick_start_game, zone);
  const zones: JumpRecord = { type: "gameZoneList", playType };
  return EventMgr.emit(Global.module_jump, JSON.stringify(zones));
}
