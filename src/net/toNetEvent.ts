import type { NetEventKey } from "../core/EventDefs";
import type { NetMsg } from "../wire/messages";

declare module "../core/EventDefs" {
  interface EventArgs {
    [key: NetEventKey]: [message: NetMsg];
  }
}

/** Under which key a received message is told. */
export const toNetEvent = (head: number): NetEventKey => `EVENT_NET_${head}`;
