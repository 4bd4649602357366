/*
 * Runs tweens on plain objects and nodes and checks numbers, callbacks and endings at chosen
 * moments. Nothing moves between calls of clock.advance: its first argument is the time to pass,
 * the second the length of a frame. A tween is told its steps, started, and then gets its seconds
 * from the clock.
 */
import { expect, test } from "vitest";
import { clock, type Ease, Node, pauseTweens, resumeTweens, stage, stopTweens, tween } from "./index";

test("steps follow each other without losing the rest of a frame", () => {
  const ball = { x: 0, y: 0 };
  tween(ball).to(0.25, { x: 10 }).by(0.25, { x: 10, y: 4 }).start();
  // One frame spans both steps: the first uses 0.25 and hands on 0.125, half of the second, so x
  // is 10 + 5 and y is 2.
  clock.advance(0.375, 0.375);
  expect(ball).toEqual({ x: 15, y: 2 });
  clock.advance(1);
  expect(ball).toEqual({ x: 20, y: 4 });
});

test("an update callback gets the part of the time, not of the way", () => {
  const ball = { x: 0 };
  const fractions: number[] = [];
  tween(ball)
    .to(1, { x: 8 }, { ease: "quadIn", onUpdate: (_, fraction) => fractions.push(fraction) })
    .start();
  clock.advance(0.5, 0.5);
  // Half the time gives the fraction 0.5, but quadIn makes it 0.25 of the way, and 8 * 0.25 is 2.
  expect([ball.x, fractions]).toEqual([2, [0.5]]);
});

test.each<[Ease, at: number, share: number]>([
  ["linear", 0.25, 0.25],
  ["smoother", 0.25, 0.1035],
  ["quadOut", 0.25, 0.4375],
  ["quadInOut", 0.25, 0.125],
  ["sineIn", 0.5, 0.2929],
  ["expoIn", 0.5, 0.03125],
  ["backOut", 0.5, 1.0877],
])("%s after %d of its time stands at %d", (ease, at, share) => {
  const ball = { x: 0 };
  tween(ball).to(1, { x: 1 }, { ease }).start();
  clock.advance(at, at);
  expect(ball.x).toBeCloseTo(share, 4);
  clock.advance(1);
  // Exact, because the last frame writes the target value itself and not an eased one.
  expect(ball.x).toBe(1);
});

test("side by side, the next step waits for the longest", () => {
  const [a, b] = [{ x: 0 }, { x: 0 }];
  const told: string[] = [];
  tween({})
    .parallel(
      tween(a)
        .to(0.2, { x: 1 })
        .call(() => told.push("a")),
      tween(b)
        .to(0.5, { x: 1 })
        .call(() => told.push("b")),
    )
    .call(() => told.push("both"))
    .start();
  clock.advance(0.4);
  expect(told).toEqual(["a"]);
  clock.advance(0.2);
  expect([a.x, b.x, ...told]).toEqual([1, 1, "a", "b", "both"]);
});

test("repeats run all steps before them again, endless ones until they are stopped", async () => {
  const wheel = { turns: 0 };
  const rounds = tween(wheel).by(0.1, { turns: 1 }).repeat(3).start();
  clock.advance(1);
  expect(wheel.turns).toBeCloseTo(3);
  await rounds.done;
  const forever = tween(wheel)
    .call(() => wheel.turns++)
    .forever()
    .start();
  wheel.turns = 0;
  // The step takes no time, so only the rule of one round a frame keeps the loop from running on
  // without end: five frames, five turns.
  clock.advance(0.5, 0.1);
  expect(wheel.turns).toBe(5);
  // Taken while the tween still runs, so that it is stop that has to resolve it.
  const done = forever.done;
  stopTweens(wheel);
  await done;
  clock.advance(1);
  expect(wheel.turns).toBe(5);
});

test("all movements of one target are paused and resumed together", () => {
  const ball = { x: 0, y: 0 };
  tween(ball).to(1, { x: 10 }).start();
  tween(ball).to(1, { y: 10 }).start();
  clock.advance(0.5, 0.5);
  pauseTweens(ball);
  clock.advance(5);
  expect(ball).toEqual({ x: 5, y: 5 });
  resumeTweens(ball);
  // The five paused seconds are lost, not caught up; half a second of movement was left.
  clock.advance(1);
  expect(ball).toEqual({ x: 10, y: 10 });
});

test("a destroyed node's movement ends there, its last step included", async () => {
  const node = stage.addChild(new Node());
  const told: string[] = [];
  const flight = tween(node)
    .to(0.5, { x: 10 })
    .call(() => node.destroy())
    .call(() => told.push("after"))
    .start();
  const tail = tween({})
    .parallel(
      tween(node)
        .delay(1)
        .call(() => told.push("beside")),
    )
    .call(() => told.push("others go on"))
    .start();
  clock.advance(2);
  await Promise.all([flight.done, tail.done]);
  // The inner tween of the destroyed node counts as finished, so its outer one goes on, while
  // "after" and "beside" are never told.
  expect(told).toEqual(["others go on"]);
});
