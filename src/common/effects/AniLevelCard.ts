/*
 * Runs a fixed timetable from initUI: the card turns at once, shows its face at 1.34 seconds and
 * flies off at 2.04. When the flight ends the node is destroyed and the event tells listeners that
 * the card is done.
 */
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { PopComponent } from "../../core/popups/PopComponent";
import { changeLevelToString } from "../../core/utils/numbers";
import { adaptNode } from "../../core/utils/screen";
import { Skeleton } from "../../core/widgets/Skeleton";
import { Label, type Point, tween } from "../../engine";

/** Turns up the card of the deal's level and carries it to the table's level display. */
export class AniLevelCard extends PopComponent {
  override onLoad() {
    adaptNode(this.node);
    this.at("aniNode/face").active = false;
  }

  /** `target` counts from the middle of the screen. */
  initUI(level: number, target: Point) {
    kl.AUDIO_MGR.playLevelCard();
    this.figure.play("pai");
    // Two turns of `pai` take 4 x 0.335 = 1.34 seconds, so the face comes as a turn ends.
    this.scheduleOnce(() => this.turnUp(level), 1.34);
    // `faguang` lasts 0.08 + 0.6 = 0.68 seconds and is over at 2.02, just before the flight.
    this.scheduleOnce(() => this.flyTo(target), 2.04);
  }

  private get figure() {
    return this.part("aniNode", Skeleton);
  }

  private turnUp(level: number) {
    this.part("aniNode/face/lb_level_num", Label).text = changeLevelToString(level);
    this.figure.play("faguang", 1);
  }

  private flyTo({ x, y }: Point) {
    tween(this.node)
      .to(0.3, { x, y, scale: 0.5 }, { ease: "smoother" })
      .call(() => this.finish())
      .start();
  }

  private finish() {
    this.node.destroy();
    EventMgr.emit(EventDefs.Guandan.ani_level_card_finish);
  }
}
