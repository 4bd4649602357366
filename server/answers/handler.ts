import type { DescMessage, Message, MessageShape } from "@bufbuild/protobuf";
import { wrap } from "../../src/wire/envelope";
import type { Channel } from "../channels/Channel";
import type { Player } from "../players/Player";
import type { Services } from "../Services";

/** How a request ended that has no answer of its own: it goes to the client as the general result. */
export interface Outcome {
  result: number;
  reason: string;
}

export const done = (reason = ""): Outcome => ({ result: 0, reason });
/** The reason is shown to the player. */
export const refused = (reason: string): Outcome => ({ result: 1, reason });
export const tooLittleGold = (reason = ""): Outcome => ({ result: 2, reason });

type Answered = Outcome | undefined;

export interface Handler {
  /** Of the request that it handles. */
  head: number;
  handle(channel: Channel, request: Message, services: Services): Answered | Promise<Answered>;
}

/** Handles a request of a player, `on(ReqLobbyMsgSchema, (player, { reqType }) => ...)`. Who isn't logged in is refused. */
export function on<Desc extends DescMessage>(
  schema: Desc,
  handle: (player: Player, request: MessageShape<Desc>, services: Services) => Answered | Promise<Answered>,
): Handler {
  return onAnybody(schema, ({ player }, request, services) =>
    player ? handle(player, request, services) : refused("请先登录"),
  );
}

/** Handles a request that needs no login. */
export function onAnybody<Desc extends DescMessage>(
  schema: Desc,
  handle: (channel: Channel, request: MessageShape<Desc>, services: Services) => Answered | Promise<Answered>,
): Handler {
  return {
    head: wrap(schema, undefined as never).head,
    handle: (channel, request, services) => handle(channel, request as MessageShape<Desc>, services),
  };
}
