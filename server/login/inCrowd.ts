import type { Answered } from "../answers/handler";
import { tooOften } from "../answers/outcome";
import type { Channel } from "../channels/Channel";
import type { Channels } from "../channels/Channels";
import { later } from "../store/Later";
import type { Entrance } from "./Entrance";

/** Who comes with a crowd from the same neighbourhood waits until it is his turn, but isn't refused. He waits once. */
export function inCrowd(
  channel: Channel,
  entrance: Entrance,
  channels: Channels,
  letIn: () => Answered,
): Answered {
  if (entrance.has(channel)) return tooOften;
  return later(entrance.turnOf(channel), () => (channels.has(channel) ? letIn() : undefined));
}
