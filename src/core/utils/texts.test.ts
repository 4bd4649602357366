/*
 * Checks how numbers and texts are turned into what players read, and how phone and identity
 * numbers are validated. The functions get plain values and share no state, so most cases are
 * tables of input and result. MD5 is compared with Node's own implementation instead of
 * written-out digests.
 */
import { createHash } from "node:crypto";
import { expect, test } from "vitest";
import { luhnCode, validateIdCard, validateMobile } from "./checks";
import { md5 } from "./md5";
import { exchangeMoneyNum } from "./money";
import { changeLevelToString, numberToChinese, numberToChineseDigits, toFixedNumber } from "./numbers";
import { maskString, randomString, splitStringEvery3FromEnd, truncateString } from "./texts";

// The unit is chosen before rounding: 99,999,999 is still counted in 万 and becomes 10000万, not 1亿.
// Above 京 there is no larger unit, so 2e20 reads 20000京.
test.each([
  [0, "0"],
  [9_999, "9999"],
  [10_000, "1万"],
  [12_345, "1.23万"],
  [15_000, "1.5万"],
  [99_999_999, "10000万"],
  [100_000_000, "1亿"],
  [123_456_789, "1.23亿"],
  [-25_000, "-2.5万"],
  [1e12, "1兆"],
  [2e20, "20000京"],
])("%d of gold reads %s", (amount, text) => {
  expect(exchangeMoneyNum(amount)).toBe(text);
});

test.each([
  [0, "零"],
  [9, "九"],
  [10, "十"],
  [15, "十五"],
  [20, "二十"],
  [21, "二十一"],
  [100, 100],
  [1.5, 1.5],
  ["7", "7"],
])("%s is spoken %s", (n, text) => {
  expect(numberToChinese(n)).toBe(text);
});

test("numbers become texts", () => {
  expect(numberToChineseDigits(-120)).toBe("一二零");
  expect([undefined, 10, 11, 14, 15].map((level) => changeLevelToString(level))).toEqual([
    "2",
    "10",
    "J",
    "A",
    "",
  ]);
  // With two places 1.996 is cut to 1.99, yet 1.9996 gives 2.00; without places 2.5 is rounded up.
  expect(toFixedNumber(1.996, 2)).toBe("1.99");
  expect(toFixedNumber(1.9996, 2)).toBe("2.00");
  expect(toFixedNumber(2.5)).toBe("3");
  expect(splitStringEvery3FromEnd("1234567")).toEqual(["1", "234", "567"]);
  expect(splitStringEvery3FromEnd("123")).toEqual(["123"]);
});

test("long texts are masked and cut", () => {
  expect(maskString("13812345678")).toBe("138****5678");
  expect(maskString("1234567")).toBe("1234567");
  expect(truncateString("一二三四五六七八", 7)).toBe("一二三四五六七");
  // Three wide letters take 6 places; the fourth would make 8, so one place stays empty.
  expect(truncateString("ＡＢＣＤ", 7)).toBe("ＡＢＣ");
  expect(truncateString("a😀😀", 4)).toBe("a😀");
});

test("random texts have the length asked for, 12 at most", () => {
  for (let i = 0; i < 200; i++) {
    expect(randomString(20)).toMatch(/^[0-9a-z]{12}$/);
    expect(randomString()).toMatch(/^[0-9a-z]{6,12}$/);
  }
});

test("phone and identity numbers are checked", () => {
  expect(["13812345678", "12812345678", "1381234567"].map(validateMobile)).toEqual([true, false, false]);
  expect(
    ["11010519491231002X", "11010519491231002x", "110105194912310021", "11010519491331002X"].map(
      validateIdCard,
    ),
  ).toEqual([true, true, false, false]);
  // For "18" the 8 is doubled to 16, which counts as 7; with the 1 that makes 8, and 2 are missing
  // to 10.
  expect(["", "18", "7992739871"].map(luhnCode)).toEqual([-1, 2, 3]);
});

// With its end mark and 8 bytes of length, a text of 55 bytes just fills one block of 64; 56 bytes
// need a second.
test.each(["", "abc", "掼蛋".repeat(40), "x".repeat(55), "x".repeat(56), "x".repeat(64)])(
  "MD5 of %j",
  (text) => {
    expect(md5(text)).toBe(createHash("md5").update(text).digest("hex"));
  },
);
