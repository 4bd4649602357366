import type { PictureName } from "../../engine";

const GRADES = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12] as const;

/** The picture of a VIP grade; nothing for a player without one. */
export function vipTag(vipGrade: number): PictureName | undefined {
  const grade = GRADES.find((grade) => grade === vipGrade);
  return grade && `vip/tag-${grade}`;
}
