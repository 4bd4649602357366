/*
 * Pins down the small rules for seats, room kinds, zone levels and VIP grades with tables of
 * inputs and results, above all for values outside the usual range.
 */
import { expect, test } from "vitest";
import { getGameZoneLevel, getRoomType, getRoomTypeName } from "./rooms";
import { getPlayerPosBySeatId, getSeatIdByPlayerPos } from "./seats";
import { getNextVipGrade } from "./vip";

test.each([
  [3, [2, 3, 0, 1]],
  [7, [2, 3, 0, 1]],
  [0, [1, 2, 3, 0]],
])("seen from seat %d, seats 1 to 4 lie at %j", (mySeat, positions) => {
  // Seat 1 seen from seat 3 is (1 - 3 + 4) % 4 = 2, facing. Seat 7 counts as 3 and gives the same
  // row.
  expect([1, 2, 3, 4].map((seat) => getPlayerPosBySeatId(seat, mySeat))).toEqual(positions);
  expect([5, 6, 7, 8].map((seat) => getPlayerPosBySeatId(seat, mySeat))).toEqual(positions);
  // Without a seat there is no way back: seat 4 lies at 0, which would return seat 0.
  if (mySeat) expect(positions.map((pos) => getSeatIdByPlayerPos(pos, mySeat))).toEqual([1, 2, 3, 4]);
});

test("rooms without a known kind are classic", () => {
  expect([0, 5, 6, -1].map((playType) => getRoomType({ playType }))).toEqual([1, 5, 1, 1]);
  expect([getRoomTypeName(), getRoomTypeName(5), getRoomTypeName(-1)]).toEqual(["经典", "连炸", "经典"]);
});

test("a zone's name tells its level", () => {
  expect(["过A场", "初级场", "贵宾"].map((name) => getGameZoneLevel({ name }))).toEqual([5, 1, 0]);
  expect(getGameZoneLevel()).toBe(0);
});

const STEPS = [{ point: 10 }, { point: 20 }, { point: 30 }];

// Points are used up grade by grade: 35 less 10 and 20 leaves 5, while 15 on top of a score of 4
// makes 19.
test.each([
  [5, undefined, { updateGrade: 1, targetGrade: 1, currentScore: 5 }],
  [35, { vipGrade: 0, score: 0, gradeInfos: STEPS }, { updateGrade: 3, targetGrade: 3, currentScore: 5 }],
  [15, { vipGrade: 2, score: 4, gradeInfos: STEPS }, { updateGrade: 0, targetGrade: 2, currentScore: 19 }],
  [99, { vipGrade: 3, score: 0, gradeInfos: STEPS }, { updateGrade: 1, targetGrade: 4, currentScore: 69 }],
])("%d VIP points lead on from %j", (points, vipInfo, result) => {
  expect(getNextVipGrade(points, vipInfo)).toEqual(result);
});
