/*
 * Checks in which order a clock calls back, how that fits with transactions, and how it tells
 * time. The tests share one store, but each has its own clock, stopped afterwards so that its
 * timers can't ring during the next test.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { Clock } from "./Clock";
import { openDatabase } from "./store/openDatabase";
import { Store } from "./store/Store";

const store = new Store(openDatabase());
let clock: Clock;
beforeEach(() => {
  clock = new Clock(store);
});
afterEach(() => clock.stop());

test("skipped time brings all that was to happen in it, in order and at its time", () => {
  const start = clock.now();
  const events: [string, number][] = [];
  const seconds = () => Math.round((clock.now() - start) / 1000);
  const note = (name: string) => () => events.push([name, seconds()]);
  clock.after(3000, note("third"));
  clock.after(1000, () => {
    note("first")();
    // Asked for when the skip has reached 1000, so it is due at 2000, still ahead of the third.
    clock.after(1000, note("second"));
  });
  // The last parentheses call it off at once.
  clock.after(2500, note("called off"))();
  clock.after(9000, note("too late"));
  clock.skip(5000);
  expect(events).toEqual([
    ["first", 1],
    ["second", 2],
    ["third", 3],
  ]);
  expect(seconds()).toBe(5);
});

test("what has to happen soon follows what asks for it, if that has happened", async () => {
  const events: string[] = [];
  const act = (fails: boolean) =>
    store.transaction("It", () => {
      clock.soon(() => events.push(`after ${fails}`));
      events.push(`${fails}`);
      if (fails) throw new Error("No");
    });
  vi.spyOn(console, "error").mockReturnValue();
  // The failure takes back what soon had entered, so its microtask finds nothing to ring and
  // "after true" is missing below.
  expect(() => act(true)).toThrow("No");
  act(false);
  store.afterTurn(() => events.push("stored"));
  await store.turnEnd();
  expect(events).toEqual(["true", "false", "after false", "stored"]);
});

test("whoever reads the date twice doesn't find it earlier", () => {
  const dates = Array.from({ length: 10_000 }, () => clock.now());
  expect(dates).toEqual(dates.toSorted((a, b) => a - b));
});

test("a machine's clock that is set back changes the date, and nothing that lasts", ({ onTestFinished }) => {
  const [date, elapsed] = [clock.now(), clock.elapsed()];
  // Only Date is faked, an hour back; elapsed counts on by performance.now, which stays real.
  vi.useFakeTimers({ now: Date.now() - 3_600_000, toFake: ["Date"] });
  onTestFinished(() => void vi.useRealTimers());
  expect(clock.now()).toBeLessThan(date - 3_000_000);
  expect(clock.elapsed()).toBeGreaterThanOrEqual(elapsed);
});
