import { kl } from "../core/kl";
import type { Component } from "../engine";

/** Acts at each midnight on the server's clock that passes while its owner is there. */
export function onNewDay(owner: Component, act: () => void) {
  const { COMMON_DATA } = kl.DATACENTER;
  let day = COMMON_DATA.serverTimeFormatDate;
  owner.schedule(() => {
    const today = COMMON_DATA.serverTimeFormatDate;
    if (today === day) return;
    day = today;
    act();
  }, 1);
}
