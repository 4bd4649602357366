/** What a grade brings beside its gifts. Its record carries this as JSON. */
export interface VipPrivileges {
  /** By how much the gold is multiplied that diamonds buy. */
  exchangeGold?: number;
  /** What the grade's offer costs. */
  spree?: { diamond?: number };
}

export interface VipStanding {
  grade: number;
  /** The points collected within the grade. */
  score: number;
}

/**
 * Where more points lead a player. The first ones always lead out of grade 0; `steps` says how many lead out of each of
 * the others.
 */
export function climbGrades(
  { grade, score }: VipStanding,
  points: number,
  steps: readonly number[],
): VipStanding {
  const next = { grade: grade || 1, score: score + points };
  for (const step of steps.slice(next.grade - 1)) {
    if (next.score < step) break;
    next.score -= step;
    next.grade++;
  }
  return next;
}

/** How much gold diamonds buy: the grade multiplies it, but not what comes on top. */
export const goldBought = (gold: number, factor: number, extra = 0) => gold * factor + extra;
