/** How much of the way to the next reward lies under the last one's tile. */
const MARGIN = 45;

/** How long the bar is for so many days in a row, with the rewards' days and where they stand along it. */
export function streakBar(
  run: number,
  days: readonly number[],
  places: readonly number[],
  width: number,
): number {
  const reached = days.findLastIndex((day) => day <= run);
  if (days.length === 0 || reached === days.length - 1) return days.length && width;
  const next = days[reached + 1]!;
  if (reached < 0) return (run / next) * places[0]!;
  const from = places[reached]! + MARGIN;
  const share = (run - days[reached]!) / (next - days[reached]!);
  return from + share * (places[reached + 1]! - from);
}
