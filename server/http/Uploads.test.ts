import { addAbortSignal, PassThrough, Readable } from "node:stream";
import { expect, test } from "vitest";
import { Clock } from "../Clock";
import { openDatabase } from "../store/openDatabase";
import { Store } from "../store/Store";
import { Uploads } from "./Uploads";

test("uploads that never end keep nobody from his own, and end all the same", async () => {
  const clock = new Clock(new Store(openDatabase()));
  const uploads = new Uploads(clock);
  const neverEnd = (sender: number) => {
    const upload = { state: "runs" };
    const taken = uploads.take(sender, (signal) => addAbortSignal(signal, new PassThrough()));
    taken.then((file) => Object.assign(upload, { state: file ? "taken" : "called off" }));
    return upload;
  };
  const running = Array.from({ length: 50 }, (_, sender) => neverEnd(sender));
  const states = async () => {
    await new Promise(setImmediate);
    return running.map(({ state }) => state === "runs");
  };
  expect(await states()).toEqual(Array(50).fill(true));

  expect(await uploads.take(100, () => Readable.from([Buffer.from("a "), Buffer.from("face")]))).toEqual(
    Buffer.from("a face"),
  );
  expect(await states()).toEqual([false, ...Array(49).fill(true)]);
  neverEnd(1);
  expect(await states()).toEqual([false, false, ...Array(48).fill(true)]);
  clock.skip(30_000);
  expect(await states()).toEqual(Array(50).fill(false));
});
