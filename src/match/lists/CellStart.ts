/*
 * Shows one of four views of a match's start and fills in their texts. While the start lies ahead,
 * a countdown turns the date into a clock for the last stretch, and calls `onBegin` when it
 * reaches zero.
 */
import { countDown } from "../../core/countDown";
import { formatDate, formatTime } from "../../core/utils/dates";
import { Component, Label, RichText } from "../../engine";
import type { GDZVMatchInfo } from "../../wire/messages";
import { CLOCK_SECONDS, entrantsOf, type When } from "./cellState";

/** The parts, and when each shows. */
const PARTS: Readonly<Record<string, readonly When[]>> = {
  nd_startTime: ["date", "whenFull"],
  nd_time_down: ["clock"],
  nd_started: ["started"],
  nd_rank: ["place"],
};

/** Tells when a match begins, or how the player has done in it. */
export class CellStart extends Component {
  /** Called when a clock has run out. */
  onBegin = () => {};
  /**
   * Does nothing at first, so that `show` can call it before there is a countdown.
   */
  private stopClock = () => {};

  show(match: GDZVMatchInfo, when: When) {
    // A cell may be shown again for another match; without this, the earlier countdown would go on
    // writing into it.
    this.stopClock();
    for (const [part, moments] of Object.entries(PARTS)) this.at(part).active = moments.includes(when);
    const { beginTime, maxPlayerCount, rankNo } = match;
    const isFull = when === "whenFull";
    this.say(
      "nd_startTime/lb_date",
      isFull ? `满${maxPlayerCount}人开赛` : formatDate(beginTime, "MM月dd日"),
    );
    this.say("nd_startTime/lb_time", isFull ? `已报${entrantsOf(match)}人` : formatDate(beginTime, "HH:mm"));
    this.say("nd_started/lb_time", formatDate(beginTime, "MM月dd日 HH:mm"));
    this.part("nd_rank/lb_rank", RichText).text =
      rankNo > 0 ? `第<color=#C4301F>${rankNo}</color>名` : "未参赛";
    // The other views don't change as time passes, so they get no countdown.
    if (when !== "date" && when !== "clock") return;
    // Changing to the clock goes through `show` again, which stops this countdown and starts one
    // that writes seconds.
    this.stopClock = countDown(this, beginTime, (left) => {
      if (when === "clock") this.showSeconds(left);
      else if (left > 0 && left <= CLOCK_SECONDS) this.show(match, "clock");
    });
  }

  /**
   * With 125 seconds left, the boards get 2 and 5.
   */
  private showSeconds(left: number) {
    this.say("nd_time_down/bg_time1/lb_min", formatTime(Math.floor(left / 60)));
    this.say("nd_time_down/bg_time2/lb_sec", formatTime(left % 60));
    if (left === 0) this.onBegin();
  }

  private say(part: string, text: string) {
    this.part(part, Label).text = text;
  }
}
