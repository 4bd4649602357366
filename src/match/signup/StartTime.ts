import { countDown } from "../../core/countDown";
import { formatDate } from "../../core/utils/dates";
import { Component, Label } from "../../engine";
import { EMatchBeginType } from "../../wire/matches";
import type { GDZVMatchInfo } from "../../wire/messages";
import { IMDownTime } from "../IMDownTime";
import { CLOCK_SECONDS } from "../lists/cellState";

export const beginDate = ({ beginTime }: GDZVMatchInfo) => formatDate(beginTime, "MM月dd日 HH:mm");

/** Tells when a match begins. One that begins as soon as it is full has no time. */
export class StartTime extends Component {
  /** Whether the date stands somewhere else already. */
  hidesDate = false;
  /** Hears of each second that is left, and of 0. */
  onSecond = (_left: number) => {};
  private stop: (() => void) | undefined;

  show(match: GDZVMatchInfo) {
    this.stop?.();
    if (match.beginType === EMatchBeginType.eSpecifyNum) return this.say("等待开赛");
    const date = this.hidesDate ? "等待开赛" : `${beginDate(match)} 开赛`;
    this.stop = countDown(this, match.beginTime, (left) => {
      this.say(left > CLOCK_SECONDS ? date : "");
      this.part("down_time/clock", IMDownTime).updateDownTime(left);
      this.onSecond(left);
    });
  }

  /** Nothing leaves the place to the clock. */
  private say(text: string) {
    this.part("start_time", Label).text = text;
    this.at("down_time").active = !text;
  }
}
