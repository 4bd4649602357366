/*
 * Runs the mini game's device against a fake phone, whose listeners go through a proxy while the
 * other calls are answered by the fake itself. The proxy files each handler in `heard` under its
 * event's name, and `tell` plays the phone by calling those handlers. Before each test a new phone
 * and device are made and the device is put in use, so that the engine's edit box and pointers
 * work on it. A test that needs the size of the window sets it itself, since `getWindowInfo`
 * answers nothing until then.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { clock, EditBox, editBox, stage } from "../../engine";
import { useDevice } from "../../engine/device";
import { pageDevice } from "../../engine/page/pageDevice";
import { pointers } from "../../engine/pointer";
import { viewportIn } from "../../engine/viewport";
import type { MiniGameApi, MiniGameCanvas } from "./MiniGameApi";
import { miniGameDevice } from "./miniGameDevice";

/** What the phone tells, by the names under which it is heard. */
let heard: Map<string, Set<(event: object) => void>>;
let api: ReturnType<typeof fakeApi>;
let device: ReturnType<typeof miniGameDevice>;

const tell = (name: string, event: object) => {
  for (const handler of heard.get(name) ?? []) handler(event);
};
const finger = (identifier: number, clientX: number, clientY: number) => ({ identifier, clientX, clientY });

const fakeApi = () => ({
  getWindowInfo: vi.fn(),
  getMenuButtonBoundingClientRect: vi.fn(),
  showKeyboard: vi.fn(({ success }) => success()),
  updateKeyboard: vi.fn(),
  hideKeyboard: vi.fn(),
  loadSubpackage: vi.fn(({ success }) => success()),
  // The end of loading is told in a microtask, because `openPicture` sets its own `onload` only
  // after it has the image. Told at once, it would reach the empty handler and the picture would
  // never come.
  createImage() {
    const image = { onload: () => {} };
    queueMicrotask(() => image.onload());
    return image;
  },
});

beforeEach(() => {
  heard = new Map();
  api = fakeApi();
  // `onKeyboardInput` is split into "on" and "KeyboardInput" and gives a function that adds to
  // that event's handlers; `offKeyboardInput` gives one that removes from them. Names such as
  // `showKeyboard` don't match and lead to the fake itself.
  const events: ProxyHandler<typeof api> = {
    get(target, name: string) {
      const [, way, event] = /^(on|off)([A-Z].*)/.exec(name) ?? [];
      if (!way || !event) return Reflect.get(target, name);
      const handlers = heard.get(event) ?? new Set();
      heard.set(event, handlers);
      return (handler: () => void) => (way === "on" ? handlers.add(handler) : handlers.delete(handler));
    },
  };
  device = miniGameDevice(new Proxy(api, events) as unknown as MiniGameApi, {} as MiniGameCanvas);
  useDevice(device);
  // Vitest runs the returned function after the test, so that the page's device is in place again.
  return () => useDevice(pageDevice);
});

/** An edit box in the middle of a phone's screen, and what it tells. */
function open(options: { maxLength?: number } = {}) {
  device.hearPointers(pointers);
  const box = stage.addChild(editBox("name", "昵称", { box: [0, 0, 300, 72], ...options })).get(EditBox)!;
  box.node.setPosition(812, 375);
  const told: string[] = [];
  for (const event of ["change", "return", "end"] as const)
    box.on(event, (text) => told.push(`${event} ${text}`));
  return { box, told };
}

function tap(x: number, y: number) {
  tell("TouchStart", { changedTouches: [finger(3, x, y)] });
  tell("TouchEnd", { changedTouches: [finger(3, x, y)] });
}

test("a tap on an edit box opens the keyboard, which writes into it until it is confirmed", () => {
  const { told } = open({ maxLength: 4 });
  tap(812, 375);
  expect(api.showKeyboard).toHaveBeenCalledWith(expect.objectContaining({ defaultValue: "", maxLength: 4 }));
  tell("KeyboardInput", { value: "小王" });
  tell("KeyboardInput", { value: "小王子殿下" });
  // The first text fits into four characters and is left alone. The second has five, so it is cut
  // and written back to the keyboard, which would otherwise show more than the box holds.
  expect(api.updateKeyboard.mock.calls).toEqual([[{ value: "小王子殿" }]]);
  tell("KeyboardConfirm", { value: "小王子殿" });
  tell("KeyboardComplete", { value: "小王子殿" });
  expect(told).toEqual(["change 小王", "change 小王子殿", "return 小王子殿", "end 小王子殿"]);
  // Both sets being empty shows that the closed keyboard has taken its handlers off.
  expect([...heard.get("KeyboardInput")!, ...heard.get("KeyboardComplete")!]).toEqual([]);
});

test.each([
  ["a tap elsewhere", () => tap(10, 10)],
  ["the phone that closes the keyboard", () => tell("KeyboardComplete", { value: "" })],
])("%s ends writing", (_, end) => {
  const { told } = open();
  tap(812, 375);
  tell("KeyboardInput", { value: "小王" });
  end();
  expect(told).toEqual(["change 小王", "end 小王"]);
});

test("the late end of one keyboard does not close the next", () => {
  const { box, told } = open();
  box.focus();
  box.blur();
  // From here on the phone never says that a keyboard has opened. The second is therefore still on
  // its way when the end of the first arrives, and the only end told is that of the blur.
  api.showKeyboard.mockImplementation(() => {});
  box.focus();
  tell("KeyboardComplete", { value: "" });
  expect(told).toEqual(["end "]);
});

test("on a screen that is nearly square a finger meets what it touches", () => {
  const down = vi.fn();
  device.hearPointers({ ...pointers, down });
  const window = { width: 800, height: 700 };
  api.getWindowInfo.mockReturnValue({ windowWidth: window.width, windowHeight: window.height });
  device.place(viewportIn(window, false));
  for (const y of [0, 350, 700]) tell("TouchStart", { changedTouches: [finger(0, 10, y)] });
  // The 700 of the window's height are spread over 600 that begin at 50: 0 becomes 50, 350 becomes
  // 50 + 300 = 350, and 700 becomes 50 + 600 = 650.
  expect(down.mock.calls.map(([, y]) => y)).toEqual([50, 350, 650]);
});

test("the place of the menu's button is asked again when the game is shown", () => {
  api.getWindowInfo.mockReturnValue({ windowWidth: 800, windowHeight: 400 });
  api.getMenuButtonBoundingClientRect.mockReturnValue({ left: 0, bottom: 0 });
  expect(device.corner).toEqual({ width: 0, height: 0 });
  const corners: unknown[] = [];
  device.watch((event) => event === "resized" && corners.push(device.corner));
  // The width is 800 - 700 = 100. The height stays 44, because without a call of `place` heights
  // are taken as they are.
  api.getMenuButtonBoundingClientRect.mockReturnValue({ left: 700, bottom: 44 });
  tell("Show", {});
  expect(corners).toEqual([{ width: 100, height: 44 }]);
});

test("two fingers are told apart, each at its place", () => {
  const told: unknown[] = [];
  const note = (...args: unknown[]) => told.push(args);
  device.hearPointers({ down: note, move: note, up: note, cancel: note, wheel: note });
  tell("TouchStart", { changedTouches: [finger(0, 10, 20), finger(1, 30, 40)] });
  tell("TouchEnd", { changedTouches: [finger(1, 31, 41)] });
  // A lifted finger is first moved to where it left, then let go by its number alone, hence the
  // two entries for finger 1.
  expect(told).toEqual([[10, 20, 0], [30, 40, 1], [31, 41, 1], [1]]);
});

test("a subpackage is loaded once for all its files, and again after a failure", async () => {
  const picture = (name: string) => device.loadPicture(`art/hall/${name}.png`);
  api.loadSubpackage.mockImplementationOnce(({ fail }) => fail("offline"));
  // Both pictures wait for the same load, so its one failure rejects both. The next round asks for
  // the package a second time, and "c" finds it loaded; the picture from the web asks for none.
  const first = await Promise.allSettled([picture("a"), picture("b")]);
  expect(first.map(({ status }) => status)).toEqual(["rejected", "rejected"]);
  await Promise.all([picture("a"), picture("b"), device.loadPicture("https://host/head.png")]);
  await picture("c");
  expect(api.loadSubpackage.mock.calls.map(([{ name }]) => name)).toEqual(["hall", "hall"]);
  expect(clock.waiting).toBe(0);
});
