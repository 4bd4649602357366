import { calendar, formatDate, formatTime } from "../../core/utils/dates";
import { EMatchMode, EMatchSignType, MATCH_SIZES, type MatchWish, RESTS } from "../../wire/matches";

const HOUR_MS = 3_600_000;

export const newWish = (now: number): MatchWish => ({
  matchName: "",
  beginTime: now + HOUR_MS,
  matchMode: EMatchMode.ePoints,
  signType: EMatchSignType.eSingle,
  maxPlayer: MATCH_SIZES[0]!,
  pwd: "",
  round: 3,
  play: 3,
  roundRest: [0, 0, 0],
  individual: 1,
  tributeLimit: 0,
});

export function timeOf({ beginTime }: MatchWish) {
  const [hours = 0, minutes = 0] = formatDate(beginTime, "HH:mm").split(":").map(Number);
  return { hours, minutes };
}

/** On another day, at the same time. */
export const onDay = ({ beginTime }: MatchWish, day: number): Partial<MatchWish> => ({
  beginTime: calendar.timeOn(day, formatDate(beginTime, "HH:mm")),
});

export const atTime = (
  { beginTime }: MatchWish,
  { hours, minutes }: ReturnType<typeof timeOf>,
): Partial<MatchWish> => ({
  beginTime: calendar.timeOn(beginTime, formatTime(hours, minutes)),
});

/** So many minutes after a round; after round 0 none. */
export const restAfter = (round: number, minutes: number): Partial<MatchWish> => ({
  roundRest: Array.from({ length: round }, (_, i) => (i === round - 1 ? minutes : 0)),
});

/** After which round there is a rest, 0 if there is none, and how long it is. Of rounds that have gone there is none. */
export function restOf({ roundRest, round }: MatchWish) {
  const minutes = roundRest.at(-1) || 0;
  const isSet = minutes > 0 && roundRest.length <= round;
  return isSet ? { after: roundRest.length, minutes } : { after: 0, minutes: minutes || RESTS[0]! };
}

export const dateText = ({ beginTime }: MatchWish) => formatDate(beginTime, "yyyy年MM月dd日");
export const timeText = ({ beginTime }: MatchWish) => formatDate(beginTime, "HH时mm分");
export const roundText = ({ round, play }: MatchWish) => `${round}轮${play}把`;
