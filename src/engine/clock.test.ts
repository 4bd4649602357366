/*
 * Turns the shared clock by hand and checks what rings and moves; the expected times count from 0
 * at speed 1, so it must be reset between tests.
 */
import { expect, test, vi } from "vitest";
import { clock } from "./index";

test("timers ring in the order of their times, and again until they are cancelled", () => {
  const rung: string[] = [];
  clock.after(500, () => rung.push("late"));
  // Both fall due in the frame that ends at 500 ms, so only sorting by time puts this one first.
  clock.after(499, () => rung.push("early"));
  const beat = clock.every(200, () => rung.push("beat"));
  clock.after(700, () => beat.cancel());
  clock.advance(2);
  expect(rung).toEqual(["beat", "beat", "early", "late", "beat"]);
  expect(clock.now).toBeCloseTo(2000);
});

test("a fast clock takes more frames, not longer ones", () => {
  const frames: number[] = [];
  const member = { tick: (seconds: number) => frames.push(seconds) };
  clock.join("update", member);
  clock.speed = 10;
  clock.frame(0.02);
  expect(frames).toHaveLength(10);
  expect(clock.now).toBeCloseTo(200);
});

test("after a hitch time has passed, but nothing leaps; a slow phone keeps up all the same", () => {
  const frames: number[] = [];
  clock.join("update", { tick: (seconds: number) => frames.push(seconds) });
  clock.frame(30);
  expect(frames[0]).toBeCloseTo(0.025);
  expect(clock.now).toBeCloseTo(30_000);
  // The limit is 1.5 times the pace and follows it: about 0.081, 0.098, then 0.111, which lets 0.1
  // through whole.
  for (let i = 0; i < 10; i++) clock.frame(0.1);
  expect(frames.at(-1)).toBe(0.1);
});

test("a hidden page waits on, but while the whole game stands still nobody loses patience", () => {
  const rung = vi.fn();
  clock.after(10_000, rung);
  // The hour moves the timer by 3598 seconds, to 3,608,000 ms, which the last beat of 2 reaches.
  for (const seconds of [2, 2, 2, 3600]) clock.unseen(seconds);
  expect([rung.mock.calls.length, clock.now]).toEqual([0, 3_606_000]);
  clock.unseen(2);
  expect(rung).toHaveBeenCalledOnce();
});
