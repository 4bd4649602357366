/*
 * Builds the function that answers messages. Each message is handled within a transaction of the
 * store, where it is checked, refused or passed to its handler by way of `once`. The general
 * message goes out only after the transaction has settled, so a failed one is reported as a
 * refusal.
 */
import { findFault } from "../../src/wire/check";
import { unwrap } from "../../src/wire/envelope";
import { GeneralMsgSchema, type NetMsg } from "../../src/wire/messages";
import { nameOf } from "../../src/wire/requests";
import type { Channel } from "../channels/Channel";
import type { Services } from "../Services";
import type { Handlers } from "./Handlers";
import type { Answered } from "./handler";
import { once } from "./once";
import { notOpenYet, refused } from "./outcome";

/** Answers requests. Whatever is wrong with one, the server goes on and the client hears of it. */
export function answering(handlers: Handlers, services: Services) {
  function outcomeOf(channel: Channel, message: NetMsg): Answered {
    const request = unwrap(message);
    if (!request || findFault(message)) return refused("请求有误");
    const refusal = services.refusals.next(message.head);
    if (refusal) return refusal;
    const handler = handlers.find(request);
    if (!handler) return notOpenYet;
    // `once` may not call the handler at all: a word that the player has already been answered
    // under is repeated or met with silence. The refusals above return before it and are not
    // remembered.
    return once(channel, message, services.store, () => handler.handle(channel, request, services));
  }

  return async (channel: Channel, message: NetMsg) => {
    // A message that can't be unwrapped still needs a name for its transaction, as it is refused
    // inside it.
    const name = unwrap(message)?.$typeName ?? "A request";
    const outcome = await services.store
      .transactions(name, () => outcomeOf(channel, message))
      .catch(() => refused("服务器开小差了，请稍后再试"));
    // The outcome comes last, so its fields win over those of the same name from `nameOf`.
    if (outcome) channel.send(GeneralMsgSchema, { ...nameOf(message), ...outcome });
  };
}
