import { isNumber, optional, parseJson, recordOf } from "../../core/utils/json";
import type { UserVipInfo } from "../../wire/messages";
import type { VipPrivileges } from "../../wire/vip";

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

const isPrivileges = recordOf<VipPrivileges>({
  exchangeGold: optional(isNumber),
  spree: optional(recordOf({ diamond: optional(isNumber) })),
});

/** What a grade brings beside its gifts; nothing when that can't be read. */
export function privilegesOf(info: UserVipInfo | undefined, grade: number): VipPrivileges | undefined {
  const text = info?.gradeInfos.find(({ vipGrade }) => vipGrade === grade)?.privilegeConf;
  return parseJson(text, isPrivileges, `userData 解析VIP特权配置出错了，vipGrade=${grade}`);
}
