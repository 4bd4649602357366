/*
 * Checks when scheduled calls run, by moving the shared clock by hand and counting or recording
 * what the callbacks do. Each test puts its own owners on the shared stage.
 */
import { expect, test } from "vitest";
import { Component, clock, Node, stage } from "./index";

class Waiter extends Component {}

function waiter(): Waiter {
  return stage.addChild(new Node()).add(Waiter);
}

// The arguments are interval, count and delay. With a delay of 0.5 the calls fall at 0.5, 0.75 and
// 1; an interval shorter than a frame gives one call a frame, since missed calls are not made up
// for.
test.each([
  { plan: "each frame", args: [], calls: 60 },
  { plan: "every quarter", args: [0.25], calls: 4 },
  { plan: "twice", args: [0.25, 2], calls: 2 },
  { plan: "every quarter, late", args: [0.25, undefined, 0.5], calls: 3 },
  { plan: "more often than frames", args: [0.001], calls: 60 },
])("a schedule calls $plan", ({ args, calls }) => {
  const owner = waiter();
  let called = 0;
  owner.schedule(() => called++, ...args);
  clock.advance(1);
  expect(called).toBe(calls);
});

test("a call learns how much time has passed since the last one", () => {
  const owner = waiter();
  const passed: number[] = [];
  // Frames last 0.1, so the call due at 0.25 comes at 0.3. The 0.05 it is late comes off the next
  // wait, which makes the second call due at 0.5, only 0.2 later.
  owner.schedule((seconds) => passed.push(seconds), 0.25);
  clock.advance(0.5, 0.1);
  expect(passed.map((seconds) => seconds.toFixed(1))).toEqual(["0.3", "0.2"]);
});

test("the next frame is never the present one", () => {
  const frames: string[] = [];
  class Hasty extends Component {
    override start() {
      this.nextFrame(() => frames.push("after start"));
    }
    override update() {
      frames.push("frame");
    }
  }
  stage.addChild(new Node()).add(Hasty);
  // Two frames: what start asks for in the first runs in the second, ahead of update.
  clock.advance(0.02, 0.01);
  expect(frames).toEqual(["frame", "after start", "frame"]);
});

test("schedules rest while their node is hidden, unless they keep time", () => {
  const [resting, keeping] = [waiter(), waiter()];
  keeping.keepsTimeWhenHidden = true;
  const rung: string[] = [];
  resting.scheduleOnce(() => rung.push("resting"), 0.5);
  keeping.scheduleOnce(() => rung.push("keeping"), 0.5);
  resting.node.active = keeping.node.active = false;
  clock.advance(1);
  // Emptying the list here lets the last check see only what rings after the node is shown again.
  expect(rung.splice(0)).toEqual(["keeping"]);
  resting.node.active = true;
  clock.advance(1);
  expect(rung).toEqual(["resting"]);
});

test("nothing of a destroyed owner runs, not even in the frame of its end", () => {
  const owner = waiter();
  const killer = waiter();
  let ran = false;
  killer.nextFrame(() => owner.node.destroy());
  owner.nextFrame(() => {
    ran = true;
  });
  killer.node.siblingIndex = 0;
  owner.unscheduleAll();
  owner.schedule(() => {
    ran = true;
  });
  clock.advance(1);
  // Scheduling on an owner that is already destroyed must neither throw nor run anything.
  owner.scheduleOnce(() => {
    ran = true;
  });
  clock.advance(1);
  expect(ran).toBe(false);
});

test("a function is scheduled once, and taken back by itself", () => {
  const owner = waiter();
  let called = 0;
  const call = () => called++;
  owner.scheduleOnce(call, 0.5);
  clock.advance(0.4);
  // Starting anew at 0.4 moves the call to 0.9, so at 0.8 it is still waiting; the first schedule
  // would have rung at 0.5.
  owner.scheduleOnce(call, 0.5);
  clock.advance(0.4);
  expect(called).toBe(0);
  owner.unschedule(call);
  clock.advance(1);
  expect(called).toBe(0);
});
