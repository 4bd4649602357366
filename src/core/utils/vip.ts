import { climbGrades } from "../../wire/vip";

/** What the arithmetic reads of a player's VIP record: `score` counts within the current grade. */
export interface VipProgress {
  vipGrade: number;
  score: number;
  gradeInfos: readonly { point: number }[];
}

/** Where a purchase worth `points` takes the player. */
export function getNextVipGrade(points: number, vipInfo?: VipProgress) {
  const { vipGrade: before, score, gradeInfos } = vipInfo ?? { vipGrade: 0, score: 0, gradeInfos: [] };
  const steps = gradeInfos.map(({ point }) => point);
  const { grade, score: currentScore } = climbGrades({ grade: before, score }, points, steps);
  return { updateGrade: grade - before, targetGrade: grade, currentScore };
}
