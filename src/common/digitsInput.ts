/** For an edit box that takes so many digits: `editBox("code", "请输入验证码", { box, ...digitsInput(6) })`. */
export const digitsInput = (maxLength: number) =>
  ({ maxLength, tidy: (text: string) => text.replace(/\D/g, ""), inputMode: "numeric" }) as const;
