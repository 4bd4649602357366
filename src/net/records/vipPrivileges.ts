import { isNumber, optional, parseJson, recordOf } from "../../core/utils/json";
import type { UserVipInfo } from "../../wire/messages";

const PLAIN_COLOR = "#FBFDFD";

/** By the lowest grade that wears the colour. */
const NICKNAME_COLORS: [grade: number, color: string][] = [
  [10, "#ffc703"],
  [7, "#c741ff"],
  [4, "#3ab3ff"],
  [1, "#39ff3e"],
];

export function nicknameColorOf(grade: number, defaultColor?: string): string {
  return NICKNAME_COLORS.find(([lowest]) => grade >= lowest)?.[1] ?? (defaultColor || PLAIN_COLOR);
}

const isPrivileges = recordOf<{ exchangeGold?: number }>({ exchangeGold: optional(isNumber) });

/** By how much a grade multiplies the gold that diamonds buy. */
export function exchangeGoldOf(info: UserVipInfo | undefined, grade: number): number {
  const text = info?.gradeInfos.find(({ vipGrade }) => vipGrade === grade)?.privilegeConf;
  const privileges = parseJson(text, isPrivileges, `userData 解析VIP特权配置出错了，vipGrade=${grade}`);
  return privileges?.exchangeGold || 1;
}
