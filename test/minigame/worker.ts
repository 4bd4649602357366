import { requireFrom } from "./folder";
import { keepOnly } from "./keepOnly";
import { makeHost, type Start, type Touch } from "./wx";

/** What the page tells: the game begins, a finger moves, a test asks. */
export interface Message {
  start?: Start;
  touch?: Touch;
  question?: { number: number; name: string; args: unknown[] };
}

/** What tests may ask comes with the code of the game. */
declare const eyes: Record<string, (...args: unknown[]) => unknown>;

const answer = postMessage.bind(globalThis);
let touch = (_: Touch) => {};

addEventListener("message", async ({ data }: MessageEvent<Message>) => {
  const { start, question } = data;
  if (start) run(start);
  if (data.touch) touch(data.touch);
  if (question) answer({ ...question, answer: await eyes[question.name]!(...question.args) });
});

/** As on a phone: with the platform's object, and without all that only browsers have. */
function run(start: Start) {
  const host = makeHost(start);
  touch = (told) => {
    if (told.kind === "Start") eyes.noteTouch!();
    host.touch(told);
  };
  Object.assign(globalThis, { wx: host.wx, GameGlobal: globalThis });
  keepOnly(["wx", "GameGlobal"]);
  requireFrom("")("./game.js");
}
