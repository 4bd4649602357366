export { isMobile as validateMobile } from "../../wire/forms";
export { isIdentityNumber as validateIdCard } from "../../wire/identity";

/** The Luhn check digit for a row of digits that has none yet; -1 for an empty one. */
export function luhnCode(digits: string): number {
  if (!digits) return -1;
  const sum = [...digits].reverse().reduce((total, digit, i) => {
    const value = Number(digit) * (i % 2 ? 1 : 2);
    return total + (value > 9 ? value - 9 : value);
  }, 0);
  return (10 - (sum % 10)) % 10;
}
