import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { getGameZoneLevel } from "../core/utils/rooms";
import { Component, Label, type PictureName, Sprite } from "../engine";
import type { GameZoneInfo } from "../wire/messages";

/** By the zone's level; its name is part of the picture. */
const ROOMS: readonly PictureName[] = [
  "hall/room-0",
  "hall/room-1",
  "hall/room-2",
  "hall/room-3",
  "hall/room-4",
  "hall/room-5",
];

/** A zone: its stake, the gold that it asks for, and how many play there. */
export class GameZoneIcon extends Component {
  zoneInfo?: GameZoneInfo;

  init(zone: GameZoneInfo, focusZone: GameZoneInfo | undefined) {
    this.zoneInfo = zone;
    const { exchangeMoneyNum } = kl.UTILS;
    const band = bandOf(zone);
    this.part("", Sprite).picture = ROOMS[getGameZoneLevel(zone)];
    this.part("lb_fortune", Label).text = `底分 ${exchangeMoneyNum(zone.pointBase)}`;
    this.part("lb_enter", Label).text = band;
    this.part("nd_zoneplayer/lb_zoneplayer", Label).text = exchangeMoneyNum(zone.zonePlayer);
    this.restFoucs(focusZone);
  }

  /** The zone that suits the player best stands out. */
  restFoucs(focusZone: GameZoneInfo | undefined) {
    this.at("ani_foucs").active = focusZone?.zoneAdaptID === this.zoneInfo?.zoneAdaptID;
  }

  clickGameZoneIcon() {
    EventMgr.emit(EventDefs.Lobby.click_game_zone, this.zoneInfo);
  }
}

/** Nothing for a zone that anybody may enter. */
function bandOf({ fortuneMin, fortuneMax }: GameZoneInfo): string {
  const [least, most] = [fortuneMin, fortuneMax].map(kl.UTILS.exchangeMoneyNum);
  if (fortuneMin <= 0) return "";
  return fortuneMax > 0 ? `${least}-${most}` : `${least}以上`;
}
