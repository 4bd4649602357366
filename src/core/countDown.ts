import type { Component } from "../engine";
import { kl } from "./kl";

/**
 * Tells the whole seconds that are left until a moment on the server's clock: at once, at each change, and 0
 * when it has come. It ends with its owner; what it returns ends it earlier.
 */
export function countDown(owner: Component, end: number, tell: (seconds: number) => void): () => void {
  let told: number | undefined;
  const stop = () => owner.unschedule(tick);
  const tick = () => {
    const left = Math.max(0, Math.ceil((end - kl.DATACENTER.COMMON_DATA.nowTime) / 1000));
    if (left === 0) stop();
    if (left === told) return;
    told = left;
    tell(left);
  };
  owner.schedule(tick, 0.1);
  tick();
  return stop;
}
