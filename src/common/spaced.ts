import { type Component, clock } from "../engine";

/**
 * What this returns may be called at any time: it acts at once, but never twice within the pause. What is wished for
 * meanwhile comes once, at its end.
 */
export function spaced(owner: Component, pauseSeconds: number, act: () => void): () => void {
  let last = Number.NEGATIVE_INFINITY;
  let waits = false;
  const actNow = () => {
    waits = false;
    last = clock.now;
    act();
  };
  return () => {
    if (waits) return;
    waits = true;
    owner.scheduleOnce(actNow, Math.max(0, pauseSeconds - (clock.now - last) / 1000));
  };
}
