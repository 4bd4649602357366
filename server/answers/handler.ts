import { create, type DescMessage, type Message, type MessageShape } from "@bufbuild/protobuf";
import { kindsOf } from "../../src/wire/requests";
import type { Channel } from "../channels/Channel";
import type { Player } from "../players/Player";
import type { Services } from "../Services";
import type { Later } from "../store/Later";
import { type Outcome, refused } from "./outcome";

/** Who has to wait for something answers `later`. */
export type Answered = Outcome | undefined | Later<Outcome | undefined>;
type Handle<From, Request> = (from: From, request: Request, services: Services) => Answered;

export interface Handler {
  /** The request that it handles: its record, and the kind if there are several. */
  request: string;
  handle: Handle<Channel, Message>;
}

/** Handles a request that needs no login. */
export function onAnybody<Desc extends DescMessage>(
  schema: Desc,
  handle: Handle<Channel, MessageShape<Desc>>,
): Handler {
  return {
    request: schema.typeName,
    handle: (channel, request, services) => handle(channel, request as MessageShape<Desc>, services),
  };
}

/**
 * Handles a player's request. A record that stands for many is told apart by its kind, and where that isn't enough by
 * a closer one. Without a kind the handler has what is left over.
 *
 *     on(ReqGameZoneSchema, (player, { playType }) => ...)
 *     on(ReqLobbyMsgSchema, ELobbyReqType.eResumeGame, (player) => ...)
 *     on(ReqOtherBonusSchema, EBonusReqType.eVideoAdAward, EAdAwardType.eNotEnoughAdd, (player) => ...)
 */
export function on<Desc extends DescMessage>(
  schema: Desc,
  ...kindsAndHandle: [...kinds: number[], handle: Handle<Player, MessageShape<Desc>>]
): Handler {
  const kinds = kindsAndHandle.slice(0, -1);
  const handle = kindsAndHandle.at(-1) as Handle<Player, MessageShape<Desc>>;
  if (kinds.length > kindsOf(create(schema)).length) throw new Error(`${schema.typeName} has no such kinds`);
  const answer = onAnybody(schema, ({ player }, request, services) => {
    if (!player) return refused("请先登录");
    if (player.isWaiting) return refused("请先完成实名认证");
    return handle(player, request, services);
  });
  return { ...answer, request: [schema.typeName, ...kinds].join(" ") };
}
