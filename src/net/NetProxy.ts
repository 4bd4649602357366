import { nothing, Outline } from "../core/Outline";

/** The hub of all proxies; while messages are paused, they wait in their order. */
export class NetProxy extends Outline {
  init: () => void = nothing;
  pauseMsgConsume: () => void = nothing;
  resumeMsgConsume: () => void = nothing;
}
