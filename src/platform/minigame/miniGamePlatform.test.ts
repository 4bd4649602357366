import { expect, test, vi } from "vitest";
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
    createCanvas: () => canvas,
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

test("a request that is stopped ends, whether the phone says so or not", async () => {
  const abort = vi.fn();
  const { network } = miniGame(1, 1, { request: () => ({ abort }) });
  const { answer, stop } = network.request("https://host/page", "text");
  stop();
  await expect(answer).rejects.toThrow("stopped");
  expect(abort).toHaveBeenCalledOnce();
});
