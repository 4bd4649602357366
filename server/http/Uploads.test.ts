/*
 * Drives `Uploads` with streams that never finish, on a clock moved by hand, and reads after each
 * step which of them still run.
 */
import { addAbortSignal, PassThrough, Readable } from "node:stream";
import { expect, test } from "vitest";
import { Clock } from "../Clock";
import { openDatabase } from "../store/openDatabase";
import { Store } from "../store/Store";
import { Uploads } from "./Uploads";

test("uploads that never end keep nobody from his own, and end all the same", async () => {
  const clock = new Clock(new Store(openDatabase()));
  const uploads = new Uploads(clock);
  const neverEnd = (id: number, neighbourhood = "crowd") => {
    const upload = { state: "runs" };
    // Nothing is ever written to this stream, so only the signal can end it; `take` then gives
    // undefined.
    const taken = uploads.take({ id, neighbourhood }, (signal) => addAbortSignal(signal, new PassThrough()));
    taken.then((file) => Object.assign(upload, { state: file ? "taken" : "called off" }));
    return upload;
  };
  const slow = neverEnd(1000, "elsewhere");
  const crowd = Array.from({ length: 60 }, (_, id) => neverEnd(id));
  const runningOf = async (uploads: readonly { state: string }[]) => {
    await new Promise(setImmediate);
    return uploads.flatMap(({ state }, index) => (state === "runs" ? index : []));
  };
  // Together with `slow` these 49 fill the 50 places; 49 to 59 of the crowd were called off as
  // they came.
  expect(await runningOf(crowd)).toEqual([...Array(49).keys()]);

  const face = () => Readable.from([Buffer.from("a "), Buffer.from("face")]);
  expect(await uploads.take({ id: 2000, neighbourhood: "home" }, face)).toEqual(Buffer.from("a face"));
  // The face pushed out number 48, and has given its own place back since.
  expect(await runningOf(crowd)).toEqual([...Array(48).keys()]);
  // A sender's new upload ends his earlier one. The new one runs, but isn't in `crowd`.
  neverEnd(1);
  expect(await runningOf(crowd)).toEqual([...Array(48).keys()].filter((id) => id !== 1));
  expect(await runningOf([slow])).toEqual([0]);
  clock.skip(30_000);
  expect(await runningOf([slow, ...crowd])).toEqual([]);
});
