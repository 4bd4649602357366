/*
 * Takes one message from its channel to a handler and reports the outcome, if there is one, as a
 * general message. A message that can't be unwrapped or has a fault is refused before any handler
 * is looked up. An outcome of undefined means that nothing more is sent.
 */
import type { Message } from "@bufbuild/protobuf";
import { findFault } from "../../src/wire/check";
import { unwrap } from "../../src/wire/envelope";
import { GeneralMsgSchema, type NetMsg } from "../../src/wire/messages";
import type { Channel } from "../channels/Channel";
import type { Services } from "../Services";
import { kindOf } from "./Handlers";
import { notOpenYet, type Outcome, refused } from "./outcome";

/** Answers one request. Whatever is wrong with it, the server goes on and the client hears of it. */
export async function answer(channel: Channel, message: NetMsg, services: Services) {
  const { head } = message;
  const request = unwrap(message);
  const isSound = request && !findFault(message);
  const outcome = isSound ? await outcomeOf(channel, head, request, services) : refused("请求有误");
  if (!outcome) return;
  const reasonType = request && kindOf(request);
  // The outcome is spread last, so that a reasonType of its own replaces the one taken from the
  // request.
  channel.send(GeneralMsgSchema, { requestMsgType: head, reasonType, ...outcome });
}

async function outcomeOf(
  channel: Channel,
  head: number,
  request: Message,
  services: Services,
): Promise<Outcome | undefined> {
  // Asking uses the refusal up. It comes before the lookup, so a request without a handler can be
  // refused this way too.
  const refusal = services.refusals.next(head);
  if (refusal) return refusal;
  const handler = services.handlers.find(request);
  if (!handler) return notOpenYet;
  try {
    // Without this `await` a rejected promise would leave the function past the catch below.
    return await handler.handle(channel, request, services);
  } catch (error) {
    console.error(`${handler.request} failed`, error);
    return refused("服务器开小差了，请稍后再试");
  }
}
