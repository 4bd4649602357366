const CHINESE_DIGITS = "零一二三四五六七八九";
const FACES: Record<number, string> = { 11: "J", 12: "Q", 13: "K", 14: "A" };

/** The level card as it stands on the table: "2" to "10", "J", "Q", "K", "A". */
export function changeLevelToString(level = 2): string {
  return level > 14 ? "" : (FACES[level] ?? String(level));
}

/** Digit by digit: 12 is "一二". */
export function numberToChineseDigits(n: number): string {
  return [...String(n)].map((digit) => CHINESE_DIGITS[Number.parseInt(digit, 10)] ?? "").join("");
}

/** As it is spoken: 12 is "十二". Only whole numbers from 0 to 99; anything else comes back unchanged. */
export function numberToChinese<T>(n: T): T | string {
  if (typeof n !== "number" || !Number.isInteger(n) || n < 0 || n > 99) return n;
  const [tens, units] = [Math.floor(n / 10), n % 10];
  if (tens === 0) return CHINESE_DIGITS.charAt(n);
  return `${numberOf(tens, 2)}十${numberOf(units, 1)}`;
}

function numberOf(digit: number, lowest: number): string {
  return digit < lowest ? "" : CHINESE_DIGITS.charAt(digit);
}

/** Cut to `decimals` places after rounding one place further: 1.996 with 2 is "1.99", 1.9996 is "2.00". */
export function toFixedNumber(n: number, decimals = 0): string {
  return decimals ? n.toFixed(decimals + 1).slice(0, -1) : n.toFixed();
}

/** 0.125 is "13%", and "12.5%" when up to 2 decimals may show. */
export const percent = (part: number, decimals = 0) => `${Number((100 * part).toFixed(decimals))}%`;

/** Gains tell that they are some. */
export const withSign = (n: number) => (n > 0 ? `+${n}` : `${n}`);

/** A random whole number from `min` to below `max`. */
export function randomInt(min: number, max: number): number {
  const from = Math.ceil(min);
  return from + Math.floor(Math.random() * (Math.floor(max) - from));
}
