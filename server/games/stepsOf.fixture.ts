import { fromBinary } from "@bufbuild/protobuf";
import { NetMsgSchema, ProtoGameReplayLogSchema } from "../../src/wire/messages";

/** What a client finds in a recorded game, step by step. */
export function stepsOf(log: Uint8Array | string) {
  if (typeof log === "string") throw new Error(log);
  const { msg } = fromBinary(ProtoGameReplayLogSchema, log);
  return msg.map(({ body }) => fromBinary(NetMsgSchema, body).gameGuandanMsgBody!);
}
