import { fromBinary } from "@bufbuild/protobuf";
import { findFault } from "../../wire/check";
import {
  type GamePlayDataMsg,
  type NetMsg,
  NetMsgSchema,
  ProtoGameReplayLogSchema,
} from "../../wire/messages";

/** A message of the game's table, as those who watched it got it. */
export interface Step {
  msgtype: number;
  msg: NetMsg;
}

/** Throws when the record is damaged. */
export function readRecord({ playMsgs }: GamePlayDataMsg): Step[] {
  return fromBinary(ProtoGameReplayLogSchema, playMsgs).msg.map(({ msgtype, body }) => {
    const msg = fromBinary(NetMsgSchema, body);
    const fault = findFault(msg);
    if (fault) throw new Error(`A recorded message is wrong: ${fault}`);
    return { msgtype, msg };
  });
}
