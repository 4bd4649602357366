/*
 * Checks that `mobileIn` strips five spellings of one number down to what `isMobile` accepts.
 */
import { expect, test } from "vitest";
import { isMobile, mobileIn } from "./forms";

test.each(["13800138000", " 138 0013 8000", "+86 138-0013-8000", "008613800138000", "8613800138000"])(
  "a mobile number is found however it is written: %s",
  (text) => expect(isMobile(mobileIn(text))).toBe(true),
);
