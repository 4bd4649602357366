/*
 * These tests drive a turn clock built by its prefab on the engine's simulated time. A fresh clock
 * is put on screen before each test, so no count carries over. The tests then read the digits, the
 * blinking picture and the calls of the time-up callback.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { newSession } from "../../../test/unit/session";
import { clock, Digits, Sprite, scenes } from "../../engine";
import { ClockNode } from "./ClockNode";
import { turnClock } from "./ClockNode.prefab";

const timeUp = vi.fn();
let turn: ClockNode;

beforeEach(() => {
  newSession();
  const node = turnClock("clockNode");
  scenes.show(node);
  turn = node.get(ClockNode)!;
});

/**
 * The promise is not awaited: digits, deadline and schedule are set before the method's first
 * await, and without user data the skin stays 0.
 */
const start = (time: number, isActive = true) => turn.setClockIsActive({ isActive, time, calllback: timeUp });
const shown = () => turn.part("lb_num", Digits).text;
const isBlinking = () => turn.at("gs_clock_bg").active;

test("a turn is counted down to 0, and blinks for its last seconds", () => {
  start(6);
  expect(shown()).toBe("6");
  clock.advance(1.01);
  expect([shown(), isBlinking()]).toEqual(["5", false]);
  clock.advance(1);
  expect([shown(), isBlinking()]).toEqual(["4", true]);
  clock.advance(4);
  expect([shown(), timeUp.mock.calls.length]).toEqual(["0", 1]);
  clock.advance(5);
  expect(timeUp).toHaveBeenCalledOnce();
});

test("a new count takes the place of the old one; without time there is a second", () => {
  start(3);
  // Ticks at 1 and 2 leave 1, so the old count would end half a second later if it survived.
  clock.advance(2.5);
  start(15);
  clock.advance(5.1);
  expect([shown(), timeUp.mock.calls.length]).toEqual(["10", 0]);
  // A time of 0 is falsy and becomes 1.
  start(0);
  expect(shown()).toBe("1");
  clock.advance(1.1);
  expect(timeUp).toHaveBeenCalledOnce();
  start(5);
  start(5, false);
  clock.advance(9);
  expect([turn.node.active, timeUp.mock.calls.length]).toEqual([false, 1]);
});

test("time that passes out of sight counts, but never ends a turn unseen", () => {
  start(15);
  clock.advance(1.1);
  clock.unseen(7);
  clock.advance(1);
  expect(shown()).toBe("6");
  // The deadline is long past, yet a tick that finds 6 goes no lower than 1; only the next could
  // end the turn.
  clock.unseen(60);
  clock.advance(1);
  expect([shown(), timeUp.mock.calls.length]).toEqual(["1", 0]);
});

test("the player is shown that his clock can be dragged, until he has done it", () => {
  const tip = turn.at("tipNode");
  start(9);
  turn.showDragTip(true);
  expect(tip.active).toBe(true);
  turn.hideTipNode();
  // The tip fades for 0.3 seconds before it is switched off.
  clock.advance(0.4);
  turn.showDragTip(true);
  expect(tip.active).toBe(false);
});

test("a clock stays as large as it is, whatever the size of the picture it wears", () => {
  const sizes = () => ["", "gs_clock_bg"].map((path) => [turn.at(path).width, turn.at(path).height]);
  const usual = sizes();
  for (const path of ["", "gs_clock_bg"]) turn.part(path, Sprite).picture = "icons/gift";
  expect(sizes()).toEqual(usual);
});
