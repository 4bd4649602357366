import { requireFrom } from "./folder";
import { keepOnly } from "./keepOnly";
import { makeHost, type Overlay, type Start, type Told } from "./wx";

/** What the page tells: the game begins, something happens to the phone, a test asks. */
export interface Message {
  start?: Start;
  told?: Told;
  question?: { number: number; name: string; args: unknown[] };
}

export interface Reply extends Overlay {
  answer?: { number: number; answer: unknown };
}

/** What tests may ask comes with the code of the game. */
declare const eyes: Record<string, (...args: unknown[]) => unknown>;

const post = postMessage.bind(globalThis);
const reply = (reply: Reply) => post(reply);
let tell = (_: Told) => {};

addEventListener("message", async ({ data }: MessageEvent<Message>) => {
  const { start, told, question } = data;
  if (start) run(start);
  if (told) tell(told);
  if (!question) return;
  const { number, name, args } = question;
  reply({ answer: { number, answer: await eyes[name]!(...args) } });
});

/** As on a phone: with the platform's object, and without all that only browsers have. */
function run(start: Start) {
  const host = makeHost(start, reply);
  tell = (told) => {
    if (told.event === "TouchStart") eyes.noteTouch!();
    host.tell(told);
  };
  Object.assign(globalThis, { wx: host.wx, GameGlobal: globalThis });
  keepOnly(["wx", "GameGlobal"]);
  requireFrom("")("./game.js");
}
