/** What client and server read from a month's sign-in alike. Days are those of the month, from 1 on. */
import type { CldSignInMagic, MagicCountInfo } from "./messages";

/** "2024-2" and "2024-02" have 29. */
export function daysIn(month: string): number {
  const [year = 0, number = 0] = month.split("-").map(Number);
  return new Date(year, number, 0).getDate();
}

/** Day 0 stands for all days without a reward of their own; the last such entry counts. */
export function rewardOf<Reward extends Pick<MagicCountInfo, "count">>(
  day: number,
  rewards: readonly (Pick<CldSignInMagic, "dayNo"> & { magicCountInfo: Reward[] })[],
): Reward[] {
  const entry = rewards.find(({ dayNo }) => dayNo === day) ?? rewards.findLast(({ dayNo }) => dayNo === 0);
  return entry?.magicCountInfo ?? [];
}

/** How many days follow one another at most. */
export function longestRun(days: readonly number[]): number {
  const runTo = (day: number): number => (days.includes(day) ? 1 + runTo(day - 1) : 0);
  return Math.max(0, ...days.map(runTo));
}
