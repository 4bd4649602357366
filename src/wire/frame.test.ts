/*
 * Sends messages through the encoders and back through the decoders of `./frame`, and compares
 * what comes out. Damaged or oversized bytes must give `undefined` instead of an exception, while
 * `encodeRequest` itself throws. One small message serves several cases; the others build their
 * own to reach a limit.
 */
import { create } from "@bufbuild/protobuf";
import { describe, expect, it } from "vitest";
import { wrap } from "./envelope";
import { decodeAnswer, decodeRequest, encodeAnswer, encodeRequest, MAX_REQUEST_BYTES } from "./frame";
import {
  GuandanPlayCardSchema,
  GuandanSettleCardSchema,
  NetMsgSchema,
  ReportCSQuestionMsgSchema,
  RspGDZVMatchListSchema,
} from "./messages";

const message = wrap(GuandanPlayCardSchema, { playId: 2 ** 53 - 1, playCard: Uint8Array.of(0x31, 0x52) });

describe("a frame", () => {
  it("brings a request with its id", () => {
    expect(decodeRequest(encodeRequest({ id: 255, message }))).toEqual({ id: 255, message });
  });

  // The 28 tips make 28 × 4 = 112 entries, one for the tip and three for its fields, so the whole
  // stays below the 150 that `insistOnFewEntries` allows.
  it("brings the longest one, of a hand that is arranged card by card", () => {
    const playCardTips = Array.from({ length: 28 }, (_, card) => ({
      playCardType: 1,
      playCardValue: 2,
      playSrcCard: Uint8Array.of(card),
    }));
    const cards = Uint8Array.from(playCardTips.keys());
    const arranged = wrap(GuandanSettleCardSchema, { playId: 1, playUserId: 1, cards, playCardTips });
    expect(decodeRequest(encodeRequest({ id: 1, message: arranged }))).toEqual({ id: 1, message: arranged });
  });

  it("brings an answer with both counters and its time, wherever its bytes lie in a larger buffer", () => {
    const frame = encodeAnswer({ taken: 7, serial: 0xfffffffe, time: 1e12 + 0.5, message });
    // The frame now starts at offset 3 of its buffer, so a `DataView` made without `byteOffset`
    // would read the nines as part of the header.
    const received = new Uint8Array([9, 9, 9, ...frame]).subarray(3);
    expect(decodeAnswer(received)).toEqual({ taken: 7, serial: 0xfffffffe, time: 1e12 + 0.5, message });
  });

  it("is refused when it is cut off, anywhere in the message's body", () => {
    const request = encodeRequest({ id: 1, message });
    const answer = encodeAnswer({ taken: 1, serial: 1, time: 1, message });
    for (let missing = 1; missing < 15; missing++) {
      expect(decodeRequest(request.subarray(0, -missing))).toBeUndefined();
      expect(decodeAnswer(answer.subarray(0, -missing))).toBeUndefined();
    }
  });

  // The text has 14 bytes, one more than an answer's header. What is left is "1" (0x31), a tag
  // whose eight-byte value never comes, so decoding throws.
  it.each([
    ["nothing", []],
    ["an id without a message", [1]],
    ["text", [...new TextEncoder().encode("GET / HTTP/1.1")]],
  ])("is refused when it holds %s", (_, bytes) => {
    expect(decodeRequest(Uint8Array.from(bytes))).toBeUndefined();
    expect(decodeAnswer(Uint8Array.from(bytes))).toBeUndefined();
  });

  it("is not even made when a request is too long", () => {
    const long = wrap(ReportCSQuestionMsgSchema, { content: "x".repeat(MAX_REQUEST_BYTES) });
    expect(() => encodeRequest({ id: 1, message: long })).toThrow("too long");
  });

  it("is refused undecoded when it has more entries than a request", () => {
    const matchInfo = Array.from({ length: 1000 }, () => ({}));
    const many = { ...wrap(RspGDZVMatchListSchema, { matchInfo }), head: 0 };
    const [id = 0, ...entries] = encodeRequest({ id: 1, message: many });
    expect(decodeRequest(Uint8Array.of(id, ...entries))).toBeUndefined();

    // The head in the form of a text, as long as all that follows: a decoder takes its length for the head.
    const { length } = entries;
    // The length as a varint of two bytes, low seven bits first: 2000 would become 0xd0, 0x0f.
    const hidden = Uint8Array.of(id, 0x0a, (length & 0x7f) | 0x80, length >> 7, ...entries);
    // Twelve zeros and the id fill the 13 header bytes. Answers are decoded without counting
    // entries, which lets the misreading show.
    expect(decodeAnswer(Uint8Array.of(...new Uint8Array(12), ...hidden))?.message.head).toBe(length);
    expect(decodeRequest(hidden)).toBeUndefined();
  });

  it("drops what a later schema may have added", () => {
    const later = encodeRequest({ id: 1, message: create(NetMsgSchema, { head: 5 }) });
    // Field 2047 as a varint, with the value 1.
    const unknownField = [0xf8, 0x7f, 1];
    expect(decodeRequest(Uint8Array.from([...later, ...unknownField]))?.message.$unknown).toBeUndefined();
  });
});
