/*
 * Compares `utf8` with the built-in encoder and decoder, also for halves of an emoji, which become
 * U+FFFD.
 */
import { expect, test } from "vitest";
import { utf8 } from "./utf8";

test.each(["", "GuanDan 100%", "掼蛋é", "🀄️ 小王", "cut \ud83c", "\udc04 cut"])(
  "%j goes as any browser sends it",
  (text) => {
    const bytes = new TextEncoder().encode(text);
    expect(utf8.encodeUtf8(text)).toEqual(bytes);
    expect(utf8.decodeUtf8(bytes)).toBe(new TextDecoder().decode(bytes));
  },
);
