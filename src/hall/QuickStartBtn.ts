import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { idle } from "../core/idle";
import { kl } from "../core/kl";
import { getRoomType } from "../core/utils/rooms";
import { Component, Label, tween } from "../engine";
import type { GameZoneInfo } from "../wire/messages";

/** How far from the button's middle the gleam comes. */
const REACH = 112;

/** Names the zone that suits the player, and leads there. */
export class QuickStartBtn extends Component {
  private zoneInfo?: GameZoneInfo;

  override start() {
    this.playAnimation();
  }

  updateZone(zone: GameZoneInfo | undefined) {
    this.zoneInfo = zone;
    this.at("room").active = !!zone;
    if (!zone) return;
    this.part("room/room_name", Label).text = kl.UTILS.getRoomTypeName(getRoomType(zone)) + zone.name;
  }

  clickBtnQuickStart() {
    EventMgr.emit(EventDefs.Lobby.quick_start_game, this.zoneInfo);
  }

  /** A gleam runs over the button every few seconds. */
  private playAnimation() {
    const gleam = this.at("anim");
    const sweep = tween(gleam)
      .to(0, { x: -REACH, opacity: 0 })
      .to(0.3, { x: 0, opacity: 255 }, { ease: "sineIn" })
      .to(0.3, { x: REACH, opacity: 0 }, { ease: "sineOut" })
      .delay(5.4)
      .forever();
    idle(gleam, sweep);
  }
}
