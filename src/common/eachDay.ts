import { countDown } from "../core/countDown";
import { kl } from "../core/kl";
import { calendar } from "../core/utils/dates";
import type { Component } from "../engine";

/** Acts whenever a day begins on the server's clock, for as long as the owner is there. */
export function eachDay(owner: Component, act: () => void) {
  const midnight = calendar.dayStart(kl.DATACENTER.COMMON_DATA.nowTime, 1);
  countDown(owner, midnight, (seconds) => {
    if (seconds > 0) return;
    act();
    eachDay(owner, act);
  });
}
