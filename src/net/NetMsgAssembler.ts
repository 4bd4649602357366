import { decodeAnswer, encodeRequest } from "../wire/frame";
import type { NetMsg } from "../wire/messages";

/** Turns messages into frames and back, and counts both ways, so that a lost connection can go on where it broke. */
export class NetMsgAssembler {
  static readonly instance = new NetMsgAssembler();

  /** Of the last request that is kept until the server has it; 0 follows 255. */
  clientMsgId = 0;
  /** Of the last answer that came. */
  serverMsgId = 0;
  /** Of the last kept request that the server has taken. */
  private takenMsgId = 0;

  /** Only a kept request takes a new id. Throws when a number in the message can't be written. */
  exchangeSendMsg(message: NetMsg, keep: boolean) {
    const id = keep ? (this.clientMsgId + 1) & 0xff : this.clientMsgId;
    const frame = encodeRequest({ id, message });
    this.clientMsgId = id;
    return { frame, id };
  }

  /** With the id of the last request that the server has taken, and its time; nothing when the bytes are no answer. */
  exchangeRecvMsg(frame: Uint8Array) {
    const answer = decodeAnswer(frame);
    if (!answer) return undefined;
    this.serverMsgId = answer.serial;
    this.takenMsgId = answer.taken;
    return { message: answer.message, id: answer.taken, time: answer.time };
  }

  /** A new channel counts from the beginning. */
  resetClientMsgId() {
    this.clientMsgId = 0;
  }

  /** Requests that go again go under their former ids. */
  repeatClientMsgIds() {
    this.clientMsgId = this.takenMsgId;
  }
}
