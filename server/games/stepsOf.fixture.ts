import { fromBinary } from "@bufbuild/protobuf";
import { NetMsgSchema, ProtoGameReplayLogSchema } from "../../src/wire/messages";

/** What a client finds in a recorded game, step by step. */
export const stepsOf = (log: Uint8Array) =>
  fromBinary(ProtoGameReplayLogSchema, log).msg.map(
    ({ body }) => fromBinary(NetMsgSchema, body).gameGuandanMsgBody!,
  );
