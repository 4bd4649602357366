import { logError } from "../../engine/log";
import { done, type MiniGameApi } from "./MiniGameApi";

/** Enough for many ids. */
const STORED = 1024;

/**
 * The platform gives random numbers only later, and is therefore asked ahead. Before the first have come, and where it
 * has none, numbers that are no secret must do.
 */
export function randomOf(api: MiniGameApi): (count: number) => Uint8Array {
  let stored = new Uint8Array();
  let isAsked = false;
  const ask = async () => {
    if (isAsked) return;
    isAsked = true;
    try {
      const { randomValues } = await done<{ randomValues: ArrayBuffer }>((ends) =>
        api.getRandomValues({ length: STORED, ...ends }),
      );
      stored = new Uint8Array(randomValues);
      isAsked = false;
    } catch (error) {
      logError("random numbers", error);
    }
  };
  ask();
  return (count) => {
    const taken = stored.subarray(0, count);
    stored = stored.subarray(count);
    if (stored.length < count) ask();
    return taken.length === count ? taken : Uint8Array.from({ length: count }, () => Math.random() * 256);
  };
}
