/*
 * Checks which seconds `countDown` tells, and when it falls silent, with the server's time
 * starting at 10,000 ms.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { newSession } from "../../test/unit/session";
import { Component, clock, Node, stage } from "../engine";
import { countDown } from "./countDown";

class Screen extends Component {}

let screen: Screen;

beforeEach(() => {
  vi.useFakeTimers({ now: 0, toFake: ["Date"] });
  newSession().COMMON_DATA.nowTime = 10_000;
  screen = stage.addChild(new Node("screen")).add(Screen);
});

/**
 * Date and engine clock advance together in steps of 0.1 seconds: the first changes what is left,
 * the second runs the scheduled tick.
 */
function wait(seconds: number) {
  for (let i = 0; i < seconds * 10; i++) {
    vi.advanceTimersByTime(100);
    clock.advance(0.1, 0.1);
  }
}

test("each second is told once, the last one too, on the server's clock", () => {
  const told: number[] = [];
  // 2.5 seconds are left, rounded up to 3.
  countDown(screen, 12_500, (seconds) => told.push(seconds));
  wait(5);
  expect(told).toEqual([3, 2, 1, 0]);
});

test("a count-down ends with its screen or when it is stopped", () => {
  const told: number[] = [];
  const stop = countDown(screen, 20_000, (seconds) => told.push(seconds));
  wait(1);
  stop();
  // One second has passed, so 15,000 - 11,000 gives 4.
  countDown(screen, 15_000, (seconds) => told.push(seconds));
  screen.node.destroy();
  wait(3);
  expect(told).toEqual([10, 9, 4]);
});

test("a moment that has passed is told at once", () => {
  const told = vi.fn();
  countDown(screen, 0, told);
  wait(1);
  expect(told.mock.calls).toEqual([[0]]);
});
