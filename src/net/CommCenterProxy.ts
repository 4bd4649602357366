import { nothing, Outline } from "../core/Outline";
import type { GameEvent } from "../core/TypeDefs";

/** The handshake, the server's clock and the beacons of the app's life. */
export class CommCenterProxy extends Outline {
  serverTimeReq: (event: GameEvent, suffix?: string) => void = nothing;
}
