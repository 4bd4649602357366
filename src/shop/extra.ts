interface WithExtra {
  donateTimes: number;
  myDonateTimes: number;
}

/** For how many more purchases something comes on top; without a limit for each. */
export const extrasLeft = ({ donateTimes, myDonateTimes }: WithExtra) =>
  donateTimes ? Math.max(0, donateTimes - myDonateTimes) : Number.POSITIVE_INFINITY;

/** What comes on top of the next purchase: of gold `donate`, of what is sold for money `donateCash`. */
export function extraOf(item: WithExtra & ({ donate: number } | { donateCash: number })): number {
  if (extrasLeft(item) === 0) return 0;
  return "donate" in item ? item.donate : item.donateCash;
}
