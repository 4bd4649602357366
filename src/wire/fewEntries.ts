import { type DescField, type DescMessage, ScalarType } from "@bufbuild/protobuf";
import { BinaryReader, WireType } from "@bufbuild/protobuf/wire";

/** More than any request of the game has: the longest tells of each card of a hand on its own. */
const MOST = 150;

const { BYTES, DOUBLE, STRING } = ScalarType;

/**
 * Fails on encoded records of more entries than requests have: each takes time to decode, also an empty one. Fields in
 * another form than theirs are a fault too, since the decoder would go on elsewhere.
 */
export function insistOnFewEntries(record: DescMessage, bytes: Uint8Array) {
  const reader = new BinaryReader(bytes);
  let count = 0;

  function pass({ fields }: DescMessage, end: number) {
    while (reader.pos < end) {
      const [number, form] = reader.tag();
      const field = fields.find((field) => field.number === number);
      if (++count > MOST || (field && form !== formOf(field))) throw new RangeError("This is no request");
      if (field?.message) pass(field.message, reader.uint32() + reader.pos);
      else reader.skip(form, number);
    }
  }
  pass(record, bytes.length);
}

function formOf({ fieldKind, scalar }: DescField): WireType {
  if (fieldKind !== "scalar" || scalar === STRING || scalar === BYTES) return WireType.LengthDelimited;
  return scalar === DOUBLE ? WireType.Bit64 : WireType.Varint;
}
