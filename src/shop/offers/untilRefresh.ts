import { getWeekStartAndEnd } from "../../core/utils/dates";

const DAY_SECONDS = 86_400;

/** How long a player still waits for new offers, in its two largest units. */
export function untilRefresh(seconds: number): string {
  const days = Math.floor(seconds / DAY_SECONDS);
  const hours = Math.floor((seconds % DAY_SECONDS) / 3600);
  const minutes = Math.floor((seconds % 3600) / 60);
  if (days > 0) return `${days}天${hours}小时`;
  if (hours > 0) return `${hours}小时${minutes}分钟`;
  if (minutes > 0) return `${minutes}分钟${seconds % 60}秒`;
  return seconds > 0 ? `${seconds}秒` : "加载中";
}

/** The Monday after a moment, as the device's calendar has it. */
export const nextMonday = (now: number) => getWeekStartAndEnd(1, 0, now).end.getTime() + 1;
