/*
 * Sets the time of day with an hour wheel and a minute wheel. Rows count from 0, so a row's index
 * is the hour or minute itself, and both wheels send a whole new begin time under the same event.
 */
import { EventDefs } from "../../core/EventDefs";
import { formatTime } from "../../core/utils/dates";
import { WheelDialog } from "./WheelDialog";
import { atTime, timeOf, timeText } from "./wish";

const news = EventDefs.Match.sb_begin_time_selected;

/** "05时" */
const numbers = (count: number, unit: string) =>
  Array.from({ length: count }, (_, i) => `${formatTime(i)}${unit}`);

/** At what time of its day a match begins. */
export class IMSelectDateTimeDialog extends WheelDialog {
  protected override wheels() {
    const { hours, minutes } = timeOf(this.wish);
    return [
      {
        news,
        texts: numbers(24, "时"),
        chosen: hours,
        // Reads the minutes afresh from `this.wish`, since the other wheel may have changed them
        // after `wheels` ran.
        choose: (hours: number) => atTime(this.wish, { ...timeOf(this.wish), hours }),
      },
      {
        news,
        texts: numbers(60, "分"),
        chosen: minutes,
        choose: (minutes: number) => atTime(this.wish, { ...timeOf(this.wish), minutes }),
      },
    ];
  }

  protected override title() {
    return timeText(this.wish);
  }
}
