import { LONGEST, mobileIn } from "../wire/forms";

/** For an edit box that takes a mobile number: `editBox("phone", "请输入手机号", { box, ...phoneInput })`. */
export const phoneInput = { maxLength: LONGEST.mobile, tidy: mobileIn, inputMode: "tel" } as const;
