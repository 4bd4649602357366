/*
 * Exercises one axis of scrolling by itself, setting a Glide's fields directly and reading back
 * its offset and past. Dragging is checked pull by pull. Free movement goes through run, which
 * steps the list until it rests, so the test chooses the frame length.
 */
import { describe, expect, it } from "vitest";
import { Glide } from "./Glide";

function glide(values: Partial<Glide> = {}): Glide {
  return Object.assign(new Glide(), { range: 1000, view: 400 }, values);
}

/** Runs until it rests; tells where it turned back on the way and how far it got. */
function run(glide: Glide, frame = 1 / 60) {
  const turns: number[] = [];
  let furthest = glide.offset;
  // The ten-second limit ends the loop even for a list that never rests.
  for (let time = 0; time < 10 && !glide.resting; time += frame) {
    if (glide.step(frame)) turns.push(glide.past);
    furthest = Math.max(furthest, glide.offset);
  }
  return { turns, furthest };
}

describe("a gliding list", () => {
  it("follows the finger one to one inside its range and ever less past an end", () => {
    const list = glide({ offset: 950 });
    list.drag(50);
    expect(list.offset).toBe(1000);
    list.drag(100);
    const first = list.past;
    list.drag(100);
    // With a view of 400 the first 100 gives 400 - 1 / (1/400 + 0.55 * 100 / 400²), about 48; the
    // next adds about 38.
    expect(first).toBeLessThan(60);
    expect(list.past - first).toBeLessThan(first);
    list.drag(1e6);
    expect(list.past).toBeLessThan(400);
    list.drag(-list.past);
    expect(list.offset).toBeCloseTo(1000);
  });

  it("stretches alike in one pull and in many small ones", () => {
    const once = glide();
    const often = glide();
    once.drag(-200);
    // Pulls add up in 1 / room, so a hundred of 2 equal one of 200.
    for (let i = 0; i < 100; i++) often.drag(-2);
    expect(often.offset).toBeCloseTo(once.offset, 5);
  });

  it.each([
    ["a throw against the end", { offset: 900, speed: 3000 }, 1000],
    ["a release beyond the end", { offset: 1080 }, 1000],
    ["a release before the start", { offset: -80 }, 0],
    ["a list shorter than its view", { offset: -50, range: 0 }, 0],
  ])("turns back once after %s and rests on the end", (_, values, end) => {
    const list = glide(values);
    expect(run(list).turns).toHaveLength(1);
    expect(list.offset).toBe(end);
  });

  it("runs as far at 30 frames a second as at 120", () => {
    const ends = [1 / 30, 1 / 120].map((frame) => {
      // Gliding covers at most 1500 / 2.2, about 682, so no end interferes.
      const list = glide({ speed: 1500 });
      run(list, frame);
      return list.offset;
    });
    expect(Math.abs(ends[0]! - ends[1]!)).toBeLessThan(3);
  });

  it("stops dead at its ends when it may not bounce", () => {
    const list = glide({ offset: 900, speed: 3000, bounce: false });
    expect(run(list)).toEqual({ turns: [], furthest: 1000 });
    list.drag(100);
    expect(list.offset).toBe(1000);
  });
});
