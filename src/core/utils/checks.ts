export { isMobile as validateMobile } from "../../wire/forms";

const ID_CARD = /^[1-9]\d{5}(?:18|19|20)\d{2}(?:0[1-9]|1[0-2])(?:0[1-9]|[12]\d|3[01])\d{3}[\dXx]$/;
const ID_CARD_WEIGHTS = [7, 9, 10, 5, 8, 4, 2, 1, 6, 3, 7, 9, 10, 5, 8, 4, 2];
const ID_CARD_CHECKS = "10X98765432";

/** A resident identity number (GB 11643-1999) with the right check character. */
export function validateIdCard(text: string): boolean {
  if (!ID_CARD.test(text)) return false;
  const sum = ID_CARD_WEIGHTS.reduce((total, weight, i) => total + weight * Number(text[i]), 0);
  return text.charAt(17).toUpperCase() === ID_CARD_CHECKS[sum % 11];
}

/** The Luhn check digit for a row of digits that has none yet; -1 for an empty one. */
export function luhnCode(digits: string): number {
  if (!digits) return -1;
  const sum = [...digits].reverse().reduce((total, digit, i) => {
    const value = Number(digit) * (i % 2 ? 1 : 2);
    return total + (value > 9 ? value - 9 : value);
  }, 0);
  return (10 - (sum % 10)) % 10;
}
