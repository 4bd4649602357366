/*
 * Brings in the badge with the old grade, then flips it once for each higher grade. playAni books
 * all flips ahead; each flip ends in reach, which shows the new grade and lets the badge bounce.
 * The parts stay hidden from onLoad until playAni needs them.
 */
import { kl } from "../../core/kl";
import { GradeIcon } from "../../core/widgets/GradeIcon";
import { Skeleton } from "../../core/widgets/Skeleton";
import { Component, tween } from "../../engine";

/** Seconds from one grade to the next, and a quarter of a turn. */
const PACE = 1.5;
const QUARTER = 0.065;

/** Turns a player's old grade into his new one, grade by grade. */
export class AniUpGrade extends Component {
  override onLoad() {
    for (const part of this.node.children) part.active = false;
  }

  playAni(from: number, to: number) {
    const badge = this.at("layout_grade");
    badge.active = true;
    badge.scale = 0;
    this.showGrade(from);
    tween(badge).delay(0.2).to(0.5, { scale: 1 }, { ease: "backOut" }).start();
    // The badge has grown to full size after 0.2 + 0.5 = 0.7 seconds, so the first flip does not
    // cut into its entry.
    this.scheduleOnce(() => {
      this.at("xuanzhuan").active = true;
      for (let grade = from + 1; grade <= to; grade++) {
        // From 3 to 5, grade 4 flips at once and grade 5 after 1.5 seconds. If `to` is not above
        // `from`, no flip is booked and the old grade stays.
        this.scheduleOnce(() => this.continuousFlip(grade), PACE * (grade - from - 1));
      }
    }, 1.1);
    return true;
  }

  private continuousFlip(grade: number) {
    kl.AUDIO_MGR.playLevelCard();
    this.part("xuanzhuan", Skeleton).play("animation", 1);
    tween(this.at("layout_grade/lb_grade"))
      .to(QUARTER, { scaleX: 0 })
      .to(QUARTER, { scaleX: -1 })
      .to(QUARTER, { scaleX: 0 })
      .to(QUARTER, { scaleX: 1 })
      .repeat(2)
      .call(() => this.reach(grade))
      .start();
  }

  private reach(grade: number) {
    this.showGrade(grade);
    tween(this.at("layout_grade"))
      .to(0.1, { scale: 1.25 }, { ease: "quadOut" })
      .to(0.25, { scale: 1 }, { ease: "backOut" })
      .start();
  }

  private showGrade(grade: number) {
    this.part("layout_grade", GradeIcon).updateGrade(grade);
  }
}
