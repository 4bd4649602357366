/*
 * Tests the mini game's platform on a fake API that answers at once or in a microtask. `miniGame`
 * builds the platform together with its canvas and the spy that stands for drawing, and a test may
 * replace single calls through `more`. The fake covers just the calls needed here, so a test that
 * reaches further has to bring its own.
 */
import { expect, test, vi } from "vitest";
import { clock } from "../../engine";
import type { MiniGameApi, MiniGameCanvas } from "./MiniGameApi";
import { miniGamePlatform } from "./miniGamePlatform";

/** A mini game whose player picks a picture of this size. */
function miniGame(width: number, height: number, more: Partial<MiniGameApi> = {}) {
  const drawImage = vi.fn();
  const canvas: MiniGameCanvas = {
    width: 0,
    height: 0,
    getContext: () => ({ drawImage }),
    toTempFilePath: ({ success }) => success?.({ tempFilePath: "/cropped.jpg" }),
  };
  const api: Partial<MiniGameApi> = {
    getDeviceInfo: () => ({ brand: "Hua Wei", model: "P 60", platform: "android", system: "Android 14" }),
    chooseMedia: ({ success }) => success?.({ tempFiles: [{ tempFilePath: "/picked.png" }] }),
    createImage: () => {
      const image = { width, height, src: "", onload: () => {}, onerror: null };
      queueMicrotask(() => image.onload());
      return image;
    },
    // Cropping gets the same canvas as the game, so that its size and drawing can be read off
    // afterwards.
    createCanvas: () => canvas,
    // `networkOf` and `randomOf` call these two as soon as the platform is built.
    onNetworkStatusChange: () => {},
    getRandomValues: () => {},
    ...more,
  };
  return { ...miniGamePlatform(api as MiniGameApi, canvas), canvas, drawImage };
}

test.each([
  [1000, 600, [200, 0, 600, 600], 320],
  [200, 300, [0, 50, 200, 200], 200],
])("a picked picture of %i x %i is cropped to its middle", async (width, height, square, side) => {
  const { phone, canvas, drawImage } = miniGame(width, height);
  expect(await phone.pickPicture(1, 1)).toBe("/cropped.jpg");
  expect(drawImage.mock.lastCall?.slice(1)).toEqual([...square, 0, 0, side, side]);
  expect([canvas.width, canvas.height]).toEqual([side, side]);
});

test("a picture that cannot be cropped goes as it is", async () => {
  const { phone, canvas } = miniGame(100, 100);
  canvas.toTempFilePath = ({ fail }) => fail?.("no space");
  expect(await phone.pickPicture(1, 1)).toBe("/picked.png");
});

test("the mini game names its device", async () => {
  const { phone, system } = miniGame(1, 1);
  expect(await phone.terminalInfo()).toBe("HuaWei P60");
  expect(system).toEqual({ name: "Android", version: "14", isMobile: true });
});

test("a captured part of the screen counts from its top, in the canvas's own pixels", async () => {
  const { phone, canvas } = miniGame(1, 1);
  const toTempFilePath = vi.spyOn(canvas, "toTempFilePath");
  canvas.height = 1500;
  const path = phone.captureScreen({ x: 10, y: 100, width: 200, height: 50 });
  // The capture waits for a drawn frame, so without this one its promise would stay open.
  clock.frame(1 / 60);
  // A canvas 1500 high has two pixels to a unit of the design's 750. Counted from the top, the
  // part begins at (750 - 100 - 50) * 2 = 1200.
  const part = { x: 20, y: 1200, width: 400, height: 100, destWidth: 200, destHeight: 50 };
  expect(toTempFilePath).toHaveBeenCalledWith(expect.objectContaining(part));
  expect(await path).toBe("/cropped.jpg");
});

test("a secret that is missing isn't one that can't be read", async () => {
  const { secrets } = miniGame(1, 1, {
    getStorage: ({ key, fail }) =>
      fail?.({ errMsg: `getStorage:fail ${key.endsWith("new") ? "data not found" : "system error"}` }),
  });
  expect(await secrets.get("new")).toBeUndefined();
  await expect(secrets.get("old")).rejects.toMatchObject({ errMsg: "getStorage:fail system error" });
});

test("a request that is stopped ends, whether the phone says so or not", async () => {
  const abort = vi.fn();
  // Neither callback is ever called here, so only `stop` itself can end the answer.
  const { network } = miniGame(1, 1, { request: () => ({ abort }) });
  const { answer, stop } = network.request("https://host/page", "text");
  stop();
  await expect(answer).rejects.toThrow("stopped");
  expect(abort).toHaveBeenCalledOnce();
});
