import type { Answered } from "../answers/handler";
import { tooOften } from "../answers/outcome";
import { neighbourhoodOf } from "../channels/addresses";
import type { Channel } from "../channels/Channel";
import type { Services } from "../Services";
import { later } from "../store/Later";

const A_MOMENT = 500;

/** Each client waits with one registration at a time, or he would take all the places of his neighbours. */
const waiting = new WeakSet<Channel>();

/** Lets a newcomer in. Who comes with a crowd from the same address waits until it is his turn, but isn't refused. */
export function inCrowd(channel: Channel, services: Services, letIn: () => Answered): Answered {
  const { channels, clock, registrations } = services;
  if (waiting.has(channel)) return tooOften;

  function goOn(): Answered {
    waiting.delete(channel);
    if (!channels.has(channel)) return undefined;
    if (registrations.allows(neighbourhoodOf(channel.address))) return letIn();
    waiting.add(channel);
    return later(clock.wait(A_MOMENT), goOn);
  }
  return goOn();
}
