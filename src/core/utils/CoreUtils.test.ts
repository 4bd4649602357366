/*
 * Pins down version order, the JSON check and the adding of address parameters.
 */
import { expect, test } from "vitest";
import { CoreUtils } from "./CoreUtils";

// In "1.x.3" the x becomes NaN, neither above nor below 7, so 3 against 2 decides.
test.each([
  ["4.0.2", "4.0.2.0", 0],
  ["4.0.10", "4.0.9", 1],
  ["1.2", "1.10", -1],
  ["1.x.3", "1.7.2", 1],
])("version %s against %s", (first, second, result) => {
  expect(CoreUtils.compareVersion(first, second)).toBe(result);
});

test("only whole JSON texts are JSON", () => {
  expect(["{", "", "null", "123"].map(CoreUtils.isJsonString)).toEqual([false, false, true, true]);
});

test.each([
  ["a.jsp", "a.jsp?k=1"],
  ["a.jsp?x=2", "a.jsp?x=2&k=1"],
  ["a.jsp?k=0&x=2", "a.jsp?k=1&x=2"],
])("%s with a parameter is %s", (address, result) => {
  expect(CoreUtils.addUrlParam(address, "k", 1)).toBe(result);
});
