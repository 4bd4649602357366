/*
 * Plays the phone for the game in the worker. It hands over the canvas, the window's size and the
 * link, then passes on touches, typed text and taps on the profile button. Back come answers for
 * tests and orders to show or remove the keyboard and the button. The start message has to go
 * first, since the worker ignores touches that come before it.
 */
import { keyboardOf } from "./keyboard";
import { layMenuButton } from "./menuButton";
import { profileButtonOf } from "./profileButton";
import type { Message, Reply } from "./worker";

/** The phone: its screen, and the fingers on it. The game runs in a worker, where there is no page. */
const worker = new Worker(new URL("./worker.ts", import.meta.url));
const tell = (message: Message, ...given: Transferable[]) => worker.postMessage(message, given);

const screen = document.querySelector("canvas")!;
const canvas = screen.transferControlToOffscreen();
const size = {
  windowWidth: innerWidth,
  windowHeight: innerHeight,
  screenWidth: innerWidth,
  screenHeight: innerHeight,
  pixelRatio: devicePixelRatio,
};
// The canvas is in the transfer list too, because an OffscreenCanvas can be moved but not copied.
tell({ start: { canvas, size, link: location.search } }, canvas);

const hear = (pointer: "pointerdown" | "pointermove" | "pointerup", event: string) =>
  screen.addEventListener(pointer, ({ clientX, clientY, pointerId: identifier }) => {
    tell({ told: { event, args: { changedTouches: [{ identifier, clientX, clientY }] } } });
  });
hear("pointerdown", "TouchStart");
hear("pointermove", "TouchMove");
hear("pointerup", "TouchEnd");

const openKeyboard = keyboardOf((event, value) => tell({ told: { event, args: { value } } }));
const layProfileButton = profileButtonOf(() => tell({ told: { event: "ProfileButtonTap", args: {} } }));

layMenuButton();

/** Tests ask this page as any other. The answers come from the worker. */
const waiting: ((answer: unknown) => void)[] = [];
worker.addEventListener("message", ({ data: { answer, keyboard, profileButton } }: MessageEvent<Reply>) => {
  if (answer) waiting[answer.number]!(answer.answer);
  if (keyboard) openKeyboard(keyboard.options);
  if (profileButton) layProfileButton(profileButton.options);
});
/**
 * The number is the resolver's place in the list: push returns the new length, so the first
 * question gets 1 - 1 = 0. Answered ones stay in, or later numbers would point to the wrong
 * promise.
 */
const askFor =
  (name: string) =>
  (...args: unknown[]) =>
    new Promise((answered) => tell({ question: { number: waiting.push(answered) - 1, name, args } }));
window.eyes = new Proxy({} as typeof window.eyes, { get: (_, name: string) => askFor(name) });
