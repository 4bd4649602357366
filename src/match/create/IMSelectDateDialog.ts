/*
 * Offers the possible days in one wheel, and turns the chosen row into a new begin time on that
 * day at the unchanged hour and minute.
 */
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { calendar, formatDate } from "../../core/utils/dates";
import { MOST_DAYS_AHEAD } from "../../wire/matches";
import { WheelDialog } from "./WheelDialog";
import { dateText, newWish, onDay } from "./wish";

/** On which of the next days a match begins. */
export class IMSelectDateDialog extends WheelDialog {
  protected override wheels() {
    // Counted from an hour ahead, as the draft is: at 23:30 on 30 January the first row is 31
    // January.
    const days = nextDays(newWish(kl.DATACENTER.COMMON_DATA.nowTime).beginTime);
    const texts = days.map((day) => formatDate(day, "MM月dd日"));
    return [
      {
        news: EventDefs.Match.sb_begin_date_selected,
        texts,
        chosen: Math.max(0, texts.indexOf(formatDate(this.wish.beginTime, "MM月dd日"))),
        // The row is an index into `days`, which has the same order as `texts`.
        choose: (index: number) => onDay(this.wish, days[index]!),
      },
    ];
  }

  protected override title() {
    return dateText(this.wish);
  }
}

const nextDays = (first: number) =>
  Array.from({ length: MOST_DAYS_AHEAD }, (_, i) => calendar.dayStart(first, i));
