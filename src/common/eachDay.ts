import { countDown } from "../core/countDown";
import { kl } from "../core/kl";
import type { Component } from "../engine";

/** Acts whenever a day begins on the server's clock, for as long as the owner is there. */
export function eachDay(owner: Component, act: () => void) {
  const midnight = kl.DATACENTER.COMMON_DATA.nowDate.setHours(24, 0, 0, 0);
  countDown(owner, midnight, (seconds) => {
    if (seconds > 0) return;
    act();
    eachDay(owner, act);
  });
}
