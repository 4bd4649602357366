import { kl } from "../../core/kl";

/** How a scrolling label writes a name on paper. The colours of VIP grades are made for dark ground. */
export function nameOnPaper(color: string, vipGrade: number, userId: number) {
  const hexColor = kl.DATACENTER.USER_DATA.getUserVipNicknameColor(vipGrade, color, userId);
  return { hexColor, isOnPlate: hexColor !== color, isBold: true };
}
