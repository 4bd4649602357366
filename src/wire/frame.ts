/**
 * The frame around a `NetMsg`: the counters by which both sides know what the other has got, so that a lost
 * connection can go on where it broke.
 *
 *   client to server   id · message
 *   server to client   taken · serial (4 bytes, high byte first) · time (8 bytes) · message
 */
import { fromBinary, toBinary } from "@bufbuild/protobuf";
import { insistOnFewEntries } from "./fewEntries";
import { type NetMsg, NetMsgSchema } from "./messages";

export interface RequestFrame {
  /** 1 on a new channel, then counting on; 0 follows 255. */
  id: number;
  message: NetMsg;
}

export interface AnswerFrame {
  /** Id of the last request that the server has taken, of those the client keeps; 0 before the first. */
  taken: number;
  /** The server's own count. The client names the last one it got when it resumes a channel. */
  serial: number;
  /** When the server said it, in milliseconds of its own clock: a message may have been on its way for long. */
  time: number;
  message: NetMsg;
}

/** Far more than any request of the game. The server closes the connection on a longer one. */
export const MAX_REQUEST_BYTES = 16 * 1024;

const REQUEST_HEADER = 1;
const ANSWER_HEADER = 13;

/** Throws when the request is too long. Sent, it would cost the connection, and after each resume again. */
export function encodeRequest({ id, message }: RequestFrame): Uint8Array<ArrayBuffer> {
  const frame = frameOf(REQUEST_HEADER, encodeBody(message));
  if (frame.length > MAX_REQUEST_BYTES)
    throw new RangeError(`A request of ${frame.length} bytes is too long`);
  frame[0] = id;
  return frame;
}

/** What many get is encoded once, and given as `body`. */
export function encodeAnswer(
  { taken, serial, time, message }: AnswerFrame,
  body: Uint8Array = encodeBody(message),
): Uint8Array<ArrayBuffer> {
  const frame = frameOf(ANSWER_HEADER, body);
  numberAnswer(frame, taken, serial);
  new DataView(frame.buffer).setFloat64(5, time);
  return frame;
}

/** Gives an answer other numbers than those with which it was encoded. */
export function numberAnswer(frame: Uint8Array, taken: number, serial: number) {
  frame[0] = taken;
  new DataView(frame.buffer, frame.byteOffset).setUint32(1, serial);
}

/** Nothing when the bytes are no request. Whatever they are, it takes no more than a moment. */
export function decodeRequest(frame: Uint8Array): RequestFrame | undefined {
  const message = messageIn(frame, REQUEST_HEADER, (bytes) => {
    insistOnFewEntries(NetMsgSchema, bytes);
    return decode(bytes);
  });
  return message && { id: frame[0]!, message };
}

/** Nothing when the bytes are no answer. */
export function decodeAnswer(frame: Uint8Array): AnswerFrame | undefined {
  const message = messageIn(frame, ANSWER_HEADER);
  if (!message) return undefined;
  const header = new DataView(frame.buffer, frame.byteOffset);
  return { taken: frame[0]!, serial: header.getUint32(1), time: header.getFloat64(5), message };
}

export const encodeBody = (message: NetMsg) => toBinary(NetMsgSchema, message);

function frameOf(header: number, body: Uint8Array): Uint8Array<ArrayBuffer> {
  const frame = new Uint8Array(header + body.length);
  frame.set(body, header);
  return frame;
}

const decode = (bytes: Uint8Array) => fromBinary(NetMsgSchema, bytes, { readUnknownFields: false });

function messageIn(frame: Uint8Array, header: number, read = decode): NetMsg | undefined {
  if (frame.length <= header) return undefined;
  try {
    return read(frame.subarray(header));
  } catch {
    return undefined;
  }
}
