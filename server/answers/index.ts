import type { Message } from "@bufbuild/protobuf";
import { findFault } from "../../src/wire/check";
import { unwrap } from "../../src/wire/envelope";
import { GeneralMsgSchema, type NetMsg } from "../../src/wire/messages";
import type { Channel } from "../channels/Channel";
import type { Services } from "../Services";
import { connectionAnswers } from "./connection";
import { type Outcome, refused } from "./handler";
import { lobbyAnswers } from "./lobby";
import { loginAnswers } from "./login";

/** Who answers a request, by the request's head. */
const handlers = new Map(
  [connectionAnswers, loginAnswers, lobbyAnswers].flat().map((handler) => [handler.head, handler.handle]),
);

/** Answers one request. Whatever is wrong with it, the server goes on and the client hears of it. */
export async function answer(channel: Channel, message: NetMsg, services: Services) {
  const { head } = message;
  const request = findFault(message) ? undefined : unwrap(message);
  const outcome = request ? await outcomeOf(channel, head, request, services) : refused("请求有误");
  if (!outcome) return;
  channel.send(GeneralMsgSchema, { requestMsgType: head, reasonType: kindOf(request), ...outcome });
}

async function outcomeOf(
  channel: Channel,
  head: number,
  request: Message,
  services: Services,
): Promise<Outcome | undefined> {
  const handle = handlers.get(head);
  if (!handle) return refused("暂未开放");
  try {
    return await handle(channel, request, services);
  } catch (error) {
    console.error(`Request 0x${head.toString(16).padStart(6, "0")}`, error);
    return refused("服务器开小差了，请稍后再试");
  }
}

/** What a request is about within its family. */
function kindOf(request: Message | undefined): number {
  const { reqType, type } = (request ?? {}) as { reqType?: number; type?: number };
  return reqType ?? type ?? 0;
}
