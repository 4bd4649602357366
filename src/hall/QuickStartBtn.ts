import { shine } from "../common/shine";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { idle } from "../core/idle";
import { getRoomType, getRoomTypeName } from "../core/utils/rooms";
import { Component, Label } from "../engine";
import type { GameZoneInfo } from "../wire/messages";

/** How far from the button's middle the gleam comes. */
const REACH = 112;
/** Until it comes again. */
const PAUSE_SECONDS = 5.4;

/** Names the zone that suits the player, and leads there. */
export class QuickStartBtn extends Component {
  private zoneInfo?: GameZoneInfo;

  override start() {
    const gleam = this.at("anim");
    idle(gleam, shine(gleam, REACH, PAUSE_SECONDS));
  }

  updateZone(zone: GameZoneInfo | undefined) {
    this.zoneInfo = zone;
    this.at("room").active = !!zone;
    if (!zone) return;
    this.part("room/room_name", Label).text = getRoomTypeName(getRoomType(zone)) + zone.name;
  }

  clickBtnQuickStart() {
    EventMgr.emit(EventDefs.Lobby.quick_start_game, this.zoneInfo);
  }
}
