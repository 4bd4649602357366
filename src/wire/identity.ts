/** What the server knows of who a player is, as the login answer and the verdict on an identity tell it. */
export const EIdentity = {
  eKnown: 0,
  /** Somebody still looks at what he has said. */
  ePending: 1,
  eWanted: 2,
  eMinor: 3,
} as const;

const NUMBER = /^[1-9]\d{5}(?:18|19|20)\d{2}(?:0[1-9]|1[0-2])(?:0[1-9]|[12]\d|3[01])\d{3}[\dXx]$/;
const WEIGHTS = [7, 9, 10, 5, 8, 4, 2, 1, 6, 3, 7, 9, 10, 5, 8, 4, 2];
const CHECK_CHARACTERS = "10X98765432";

/** A resident identity number (GB 11643-1999) with the right check character. */
export function isIdentityNumber(text: string): boolean {
  if (!NUMBER.test(text)) return false;
  const sum = WEIGHTS.reduce((total, weight, i) => total + weight * Number(text[i]), 0);
  return text.charAt(17).toUpperCase() === CHECK_CHARACTERS[sum % 11];
}
