import type { DescMessage, Message, MessageShape } from "@bufbuild/protobuf";
import { headOf } from "../../src/wire/envelope";
import type { Channel } from "../channels/Channel";
import type { Player } from "../players/Player";
import type { Services } from "../Services";
import { notOpenYet, type Outcome, refused } from "./outcome";

type Answered = Outcome | undefined;
type Handle<From, Request> = (
  from: From,
  request: Request,
  services: Services,
) => Answered | Promise<Answered>;

export interface Handler {
  /** Of the request that it handles. */
  head: number;
  handle: Handle<Channel, Message>;
}

/** Handles a request that needs no login. */
export function onAnybody<Desc extends DescMessage>(
  schema: Desc,
  handle: Handle<Channel, MessageShape<Desc>>,
): Handler {
  return {
    head: headOf(schema),
    handle: (channel, request, services) => handle(channel, request as MessageShape<Desc>, services),
  };
}

/** Handles a player's request: `on(ReqUserInfoSchema, (player, { userId }) => ...)`. */
export function on<Desc extends DescMessage>(
  schema: Desc,
  handle: Handle<Player, MessageShape<Desc>>,
): Handler {
  return onAnybody(schema, ({ player }, request, services) => {
    if (!player) return refused("请先登录");
    if (player.isWaiting) return refused("请先完成实名认证");
    return handle(player, request, services);
  });
}

/** By the request's kind. */
type Kinds<Desc extends DescMessage> = Partial<Record<number, Handle<Player, MessageShape<Desc>>>>;

/** Handles a request that stands for many: `onKinds(ReqLobbyMsgSchema, { [ELobbyReqType.eResumeGame]: ... })`. */
export function onKinds<Desc extends DescMessage>(schema: Desc, kinds: Kinds<Desc>): Handler {
  return on(schema, (player, request, services) => {
    const handle = kinds[kindOf(request)];
    return handle ? handle(player, request, services) : notOpenYet;
  });
}

/** What a request is about within its family. */
export function kindOf(request: Message): number {
  const { reqType, type } = request as { reqType?: number; type?: number };
  return reqType ?? type ?? 0;
}
