/*
 * Splits seconds into units and writes the largest that isn't zero, with the next smaller beside
 * it or, from one hour up to a day, as a clock.
 */
import { formatClock } from "../core/utils/dates";

const DAY_SECONDS = 86_400;
const MONTH_SECONDS = 30 * DAY_SECONDS;

/** How long something still lasts, in its largest units. A month has 30 days. */
export function remainingTime(seconds: number): string {
  const months = Math.floor(seconds / MONTH_SECONDS);
  const days = Math.floor((seconds % MONTH_SECONDS) / DAY_SECONDS);
  const hours = Math.floor((seconds % DAY_SECONDS) / 3600);
  const minutes = Math.floor((seconds % 3600) / 60);
  // 2,700,000 seconds are 1 month, 1 day and 6 hours, written "1月1天": the hours are dropped.
  if (months > 0) return `${months}月${days > 0 ? `${days}天` : ""}`;
  if (days > 0) return `${days}天${hours > 0 ? `${hours}时` : ""}`;
  if (hours > 0) return formatClock(seconds);
  return minutes > 0 ? `${minutes}分${seconds % 60}秒` : `${seconds}秒`;
}
