import type { PictureName } from "../../engine";

const GRADES = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12] as const;
const PACKS = [1, 2, 3, 4, 5] as const;
/** Grades below it have no offer. */
const FIRST_WITH_OFFER = 3;

/** Grades beyond the last one look like it. */
export const badgeOf = (grade: number): PictureName =>
  `vip/badge-${GRADES[Math.min(Math.max(grade, 1), GRADES.length) - 1]!}`;

/** What a grade's offer is packed in, if it can have one. */
export function packOf(grade: number): PictureName | undefined {
  const pack = PACKS[Math.floor((grade - FIRST_WITH_OFFER) / 2)];
  return pack && `goods/pack-${pack}`;
}

/** The lines of a text that the server has put into one. */
export const linesOf = (text: string): string[] =>
  text
    .split("|")
    .map((line) => line.replace(/[\r\n]/g, "").trim())
    .filter((line) => line !== "");
