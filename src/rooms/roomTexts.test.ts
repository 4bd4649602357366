/*
 * Checks the progress line for both kinds of room, and that it stays empty before the first deal.
 */
import { create } from "@bufbuild/protobuf";
import { expect, test } from "vitest";
import { RspGDBuddyRoomInfoSchema } from "../wire/messages";
import { progressText } from "./roomTexts";

test.each([
  [{ playType: 1, overNum: 14 }, 2, 3, "当前我方打5 / 对方打Q"],
  [{ playType: 1, overNum: 14 }, 3, 3, "当前我方打Q / 对方打5"],
  [{ playType: 2, playNum: 10 }, 2, 3, "当前局数3 / 总局数10"],
  [{ playType: 1, overNum: 14 }, 1, 0, ""],
])("a room with %j tells who sits at %i after %i deals", (roomRule, mySeatNo, playNum, text) => {
  // Unequal levels show which side comes first: seat 2 reads 5 before 12.
  const levels = { playLevel13: 12, playLevel24: 5 };
  expect(progressText(create(RspGDBuddyRoomInfoSchema, { roomRule, mySeatNo, playNum, ...levels }))).toBe(
    text,
  );
});
