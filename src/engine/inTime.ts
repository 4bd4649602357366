import { clock } from "./clock";

/** What has not arrived by then is taken for lost. */
const PATIENCE_MS = 30_000;

/** Ends with the load, or fails once it has taken too long. */
export function inTime<T>(load: Promise<T>): Promise<T> {
  return new Promise((resolve, reject) => {
    const timer = clock.after(PATIENCE_MS, () => reject(new Error("Nothing came in time")));
    load.then(resolve, reject).finally(() => timer.cancel());
  });
}
