import { create, type DescMessage, type MessageInitShape, toBinary } from "@bufbuild/protobuf";
import { wrap } from "../../src/wire/envelope";
import { NetMsgSchema, ProtoGameReplayLogSchema } from "../../src/wire/messages";

/** What spectators hear of a deal, for those who want to see it later. */
export interface Transcript {
  begun: number;
  /** Each a `ProtoGameReplayLog` of one message. Put one after the other they are that of the whole deal. */
  messages: string[];
}

/** What is said or thrown meanwhile is no part of the game. */
export function note<Desc extends DescMessage>(
  { messages }: Transcript,
  schema: Desc,
  fields: MessageInitShape<Desc>,
) {
  const message = wrap(schema, fields);
  if (!message.gameGuandanMsgBody) return;
  const msg = [{ msgtype: message.head, body: toBinary(NetMsgSchema, message) }];
  const log = toBinary(ProtoGameReplayLogSchema, create(ProtoGameReplayLogSchema, { msg }));
  messages.push(Buffer.from(log).toString("base64"));
}

export const logOf = ({ messages }: Transcript) =>
  Buffer.concat(messages.map((message) => Buffer.from(message, "base64")));
