import { shine } from "../common/shine";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { idle } from "../core/idle";
import { exchangeMoneyNum } from "../core/utils/money";
import { getGameZoneLevel } from "../core/utils/rooms";
import { Component, Label, type Node, type PictureName, Sprite, type Tween, tween } from "../engine";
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

/** How far from the picture's middle the gleam comes. */
const REACH = 100;

/** A zone: its stake, the gold that it asks for, and how many play there. */
export class GameZoneIcon extends Component {
  zoneInfo?: GameZoneInfo;
  private isHighest = false;
  private motions: readonly Tween<Node>[] = [];

  init(zone: GameZoneInfo, focusZone: GameZoneInfo | undefined, isHighest = false) {
    this.zoneInfo = zone;
    this.isHighest = isHighest;
    const band = bandOf(zone);
    this.part("", Sprite).picture = ROOMS[getGameZoneLevel(zone)];
    this.part("lb_fortune", Label).text = `底分 ${exchangeMoneyNum(zone.pointBase)}`;
    this.part("lb_enter", Label).text = band;
    this.part("nd_zoneplayer/lb_zoneplayer", Label).text = exchangeMoneyNum(zone.zonePlayer);
    this.restFoucs(focusZone);
  }

  /** The zone that suits the player best stands out. */
  restFoucs(focusZone: GameZoneInfo | undefined) {
    const isBest = focusZone?.zoneAdaptID === this.zoneInfo?.zoneAdaptID;
    const [frame, gleam] = [this.at("ani_foucs"), this.at("ani_icon")];
    frame.active = isBest;
    gleam.active = isBest || this.isHighest;
    for (const motion of this.motions) motion.stop();
    this.motions = [...(isBest ? [breathe(frame)] : []), ...(gleam.active ? [shine(gleam, REACH, 2.4)] : [])];
    for (const motion of this.motions) idle(this.node, motion);
  }

  clickGameZoneIcon() {
    EventMgr.emit(EventDefs.Lobby.click_game_zone, this.zoneInfo);
  }
}

const breathe = (frame: Node) =>
  tween(frame)
    .to(0, { opacity: 255 })
    .to(0.9, { opacity: 130 }, { ease: "sineInOut" })
    .to(0.9, { opacity: 255 }, { ease: "sineInOut" })
    .forever();

/** Nothing for a zone without a limit. */
function bandOf({ fortuneMin, fortuneMax }: GameZoneInfo): string {
  const [least, most] = [fortuneMin, fortuneMax].map(exchangeMoneyNum);
  if (fortuneMin <= 0) return "";
  return fortuneMax > 0 ? `${least}-${most}` : `${least}以上`;
}
