import { whileSeen } from "../engine";
import { kl } from "./kl";

/** Calls once, for who waits for the server. The time rests while its answers can't be heard. */
export function whileHeard(seconds: number, fn: () => void): { cancel(): void } {
  const wait = (left: number) =>
    whileSeen(Math.min(left, 1), () => {
      const rest = kl.NET.isBehind ? left : left - 1;
      if (rest > 0) timer = wait(rest);
      else fn();
    });
  let timer = wait(seconds);
  return { cancel: () => timer.cancel() };
}
