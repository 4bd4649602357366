import {
  calendar,
  DAY_MS,
  formatDate,
  getFirstDaysOfMonthsAgo,
  getWeekStartAndEnd,
} from "../../core/utils/dates";
import type { TabEntry } from "../../core/widgets/Tabs";
import { EMatchRankType } from "../../wire/matches";
import type { DjsTopInfo } from "../../wire/messages";

/** A part of time for which a board has a ranking of its own. */
export interface Period extends TabEntry {
  /** How many have passed since; 0 is the one that runs. */
  idx: number;
  first: Date;
  last: Date;
}

interface Kind {
  count: number;
  current: string;
  format: string;
  /** The first and the last day of one so many before the one that runs. */
  days(back: number, now: number, board: DjsTopInfo): [first: Date, last: Date];
}

const DAY = "MM月dd日";

const KINDS: Partial<Record<number, Kind>> = {
  [EMatchRankType.eDay]: {
    count: 7,
    current: "今日",
    format: DAY,
    days(back, now) {
      const day = new Date(now - back * DAY_MS);
      return [day, day];
    },
  },
  [EMatchRankType.eWeek]: {
    count: 4,
    current: "本周",
    format: DAY,
    days(back, now, { weekStart }) {
      const { start, end } = getWeekStartAndEnd(weekStart, back, now);
      return [start, end];
    },
  },
  [EMatchRankType.eMonth]: {
    count: 12,
    current: "本月",
    format: "MM月",
    days(back, now) {
      const first = getFirstDaysOfMonthsAgo(back, now);
      return [first, new Date(calendar.monthStart(Number(first), 1) - DAY_MS)];
    },
  },
  [EMatchRankType.eCustom]: {
    count: 1,
    current: "",
    format: DAY,
    days: (_, __, { beginDate, endDate }) => [new Date(beginDate), new Date(endDate)],
  },
};

/** The one that runs, and those before it. */
export function periodsOf(board: DjsTopInfo, now: number): Period[] {
  const kind = KINDS[board.topType];
  return Array.from({ length: kind?.count ?? 0 }, (_, idx) => {
    const [first, last] = kind!.days(idx, now, board);
    const texts = new Set([first, last].map((day) => formatDate(day, kind!.format)));
    return { idx, first, last, text: idx ? [...texts].join("-") : kind!.current };
  });
}
