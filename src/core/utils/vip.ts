/** What the arithmetic reads of a player's VIP record: `score` counts within the current grade. */
export interface VipProgress {
  vipGrade: number;
  score: number;
  gradeInfos: readonly { point: number }[];
}

/** Where a purchase worth `points` takes the player; the first one always leads out of grade 0. */
export function getNextVipGrade(points: number, vipInfo?: VipProgress) {
  const grade = vipInfo?.vipGrade ?? 0;
  const steps = vipInfo?.gradeInfos ?? [];
  let currentScore = (vipInfo?.score ?? 0) + points;
  let targetGrade = grade || 1;
  for (const { point } of steps.slice(targetGrade - 1)) {
    if (currentScore < point) break;
    currentScore -= point;
    targetGrade++;
  }
  return { updateGrade: targetGrade - grade, targetGrade, currentScore };
}
