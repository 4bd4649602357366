/*
 * Checks that `isDressUp` accepts an item for its type or for its `fid` alone, and refuses an
 * empty or absent one.
 */
import { expect, test } from "vitest";
import { isDressUp } from "./items";

test.each([
  [{ magicType: 10, fid: 1 }, true],
  [{ magicType: 1, fid: 20010005 }, true],
  [{ magicType: 1, fid: 20010004 }, false],
  [{}, false],
  [undefined, false],
])("%j is worn: %s", (item, worn) => {
  expect(isDressUp(item)).toBe(worn);
});
