/*
 * Drives an outbox with made-up times and 20-byte frames, to show what it keeps, how it numbers
 * and when it forgets. No timer runs: each call is told what time it is.
 */
import { expect, test } from "vitest";
import { Outbox } from "./Outbox";

const frame = () => new Uint8Array(20);
const MINUTE_MS = 60_000;

test("thousands of small answers take no more room than a few large ones", () => {
  const outbox = new Outbox();
  for (let i = 0; i < 20_000; i++) outbox.add(frame(), 0, 0);
  // Each frame counts as 20 + 500 bytes, so 512 KiB hold 1008 of them. The last 100 are there,
  // while those of 2000 answers ago are gone.
  expect(outbox.after(20_000 - 100, 0, 0)).toHaveLength(100);
  expect(outbox.reaches(20_000 - 2000)).toBe(false);
});

test("what no client would miss leaves no gap between the others", () => {
  const outbox = new Outbox();
  const [first, heartbeat, second] = [frame(), frame(), frame()];
  outbox.add(first, 0, 0);
  outbox.pass(heartbeat, 0);
  outbox.add(second, 0, 0);
  expect(outbox.after(0, 0, 0)).toEqual([first, second]);
  // The serial is read from byte 4 of the frame. The heartbeat repeats the 1 of the answer before
  // it, so the next one is 2.
  expect([first, heartbeat, second].map((sent) => sent[4])).toEqual([1, 1, 2]);
});

test("what is sent again after a long absence has not arrived yet", () => {
  const outbox = new Outbox();
  outbox.add(frame(), 0, 0);
  outbox.after(0, 0, 2 * MINUTE_MS);
  // Sending again has set the answer's time to two minutes, so a millisecond later it isn't old
  // enough to be forgotten, though it was first sent at 0.
  outbox.settle(2 * MINUTE_MS + 1);
  expect(outbox.reaches(0)).toBe(true);
  outbox.settle(4 * MINUTE_MS);
  expect(outbox.reaches(0)).toBe(false);
});
