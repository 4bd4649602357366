import type { Contest } from "./Contest";
import { type Page, rangeOf } from "./pageOf";

/** How many should have begun by then. */
function countBegun(byTime: readonly Contest[], time: number): number {
  let [least, most] = [0, byTime.length];
  while (least < most) {
    const middle = (least + most) >> 1;
    if (byTime[middle]!.begins! <= time) least = middle + 1;
    else most = middle;
  }
  return least;
}

/**
 * Matches that players have built. First come those that begin first, then those whose time has come, the latest before the
 * others.
 */
export class BuiltList {
  private constructor(private readonly byTime: readonly Contest[]) {}

  static of(contests: readonly Contest[]): BuiltList {
    return new BuiltList(contests.toSorted((a, b) => a.begins! - b.begins!));
  }

  with(contest: Contest): BuiltList {
    return new BuiltList(this.byTime.toSpliced(countBegun(this.byTime, contest.begins!), 0, contest));
  }

  without(contest: Contest): BuiltList {
    return new BuiltList(this.byTime.filter((other) => other !== contest));
  }

  page(page: Page, now: number): Contest[] {
    return [...this.from(now, ...rangeOf(page))];
  }

  /** Not more than so many. */
  search(fits: (contest: Contest) => boolean, most: number, now: number): Contest[] {
    const found = [];
    for (const contest of this.from(now)) {
      if (fits(contest)) found.push(contest);
      if (found.length === most) break;
    }
    return found;
  }

  private *from(now: number, start = 0, end = Number.POSITIVE_INFINITY) {
    const { byTime } = this;
    const begun = countBegun(byTime, now);
    const coming = byTime.length - begun;
    for (let at = start; at < Math.min(end, byTime.length); at++) {
      yield byTime[at < coming ? begun + at : byTime.length - 1 - at]!;
    }
  }
}
