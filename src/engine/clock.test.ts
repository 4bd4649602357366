import { expect, test } from "vitest";
import { clock } from "./index";

test("timers ring in the order of their times, and again until they are cancelled", () => {
  const rung: string[] = [];
  clock.after(500, () => rung.push("late"));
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

test("after a hitch time has passed, but nothing leaps", () => {
  const frames: number[] = [];
  clock.join("update", { tick: (seconds: number) => frames.push(seconds) });
  clock.frame(30);
  expect(frames).toEqual([0.25]);
  expect(clock.now).toBeCloseTo(30_000);
});
