import { clock } from "../../src/engine";
import { device } from "../../src/engine/device";
import { HURRY } from "./hurry";

const FRAME_MS = 50;
const STEP_SECONDS = 1 / 30;
/** Of a longer halt on a busy machine the game hears nothing, or it would give up its server. */
const LONGEST_SECONDS = (2 * FRAME_MS) / 1000;
/** By then the server has answered. */
const ANSWER_MS = 60;
/** Lets what has come meanwhile be dealt with. */
const TURN_MS = 10;

const frame = clock.frame.bind(clock);
let hurries = false;

/** From now on nobody waits for movements, and only what is looked at gets drawn: that takes most of the time. */
export function hurry() {
  hurries = true;
  // The browser would draw the page for each frame of its own.
  device.onFrame = (act) => setTimeout(act, FRAME_MS);
  clock.frame = (seconds) => pass(HURRY * Math.min(seconds, LONGEST_SECONDS));
}

/** The game stands still. */
export function stand() {
  clock.frame = () => {};
}

/** The page shows how things are. */
export function draw() {
  const { speed } = clock;
  clock.speed = 0;
  frame(0);
  clock.speed = speed;
}

/** Lets so much of the game's time pass, unless the game has been halted. */
export const pass = (seconds: number) => clock.advance(clock.speed * seconds, STEP_SECONDS);

/** Resolves after so much of the game's time. */
export async function moment(milliseconds: number) {
  if (!hurries) return frameAfter(milliseconds);
  pass(milliseconds / 1000);
  return wait(TURN_MS);
}

/** Resolves after so long, and not before the game has moved on: a slow machine may draw later than that. */
const frameAfter = (milliseconds: number) =>
  new Promise((resolve) => {
    setTimeout(() => requestAnimationFrame(() => requestAnimationFrame(resolve)), milliseconds);
  });

export const untilAnswered = () => wait(ANSWER_MS);

const wait = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));
