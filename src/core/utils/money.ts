const UNITS = ["", "万", "亿", "兆", "京"];

/**
 * An amount of gold or diamonds as it is shown everywhere: 12345 is "1.23万". The unit is chosen before
 * rounding, so 99999999 reads "10000万".
 */
export function exchangeMoneyNum(amount: number): string {
  if (amount < 0) return `-${exchangeMoneyNum(-amount)}`;
  let value = amount;
  let unit = 0;
  while (value >= 10000 && unit < UNITS.length - 1) {
    value /= 10000;
    unit++;
  }
  return value.toFixed(2).replace(/\.00$|0$/, "") + UNITS[unit];
}

/** A price in fen as it is written everywhere: 990 is "9.9". */
export const yuan = (fen: number) => String(fen / 100);
