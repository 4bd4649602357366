import { afterEach, expect, test, vi } from "vitest";
import { Clock } from "./Clock";
import { openDatabase } from "./store/openDatabase";
import { Store } from "./store/Store";

const clock = new Clock(new Store(openDatabase()));
afterEach(() => clock.stop());

test("skipped time brings all that was to happen in it, in order and at its time", () => {
  const start = clock.now();
  const events: [string, number][] = [];
  const seconds = () => Math.round((clock.now() - start) / 1000);
  const note = (name: string) => () => events.push([name, seconds()]);
  clock.after(3000, note("third"));
  clock.after(1000, () => {
    note("first")();
    clock.after(1000, note("second"));
  });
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

test("a machine's clock that is set back changes the date, and nothing that lasts", ({ onTestFinished }) => {
  const [date, elapsed] = [clock.now(), clock.elapsed()];
  vi.useFakeTimers({ now: Date.now() - 3_600_000, toFake: ["Date"] });
  onTestFinished(() => void vi.useRealTimers());
  expect(clock.now()).toBeLessThan(date - 3_000_000);
  expect(clock.elapsed()).toBeGreaterThanOrEqual(elapsed);
});
