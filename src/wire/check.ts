/**
 * Whether the numbers of a received message are what the schema says. Asked once, right after
 * decoding: no other code has to expect a fraction of a card or 2^60 pieces of gold.
 */
import { type DescField, getOption, ScalarType } from "@bufbuild/protobuf";
import { isReflectMessage, type ReflectMessage, reflect } from "@bufbuild/protobuf/reflect";
import { fraction, positive, signed } from "../../generated/klnet/rules_pb";
import { type NetMsg, NetMsgSchema } from "./messages";

/** The first number that can't be right, as a line for the log; nothing when all are. */
export function findFault(message: NetMsg): string | undefined {
  return faultIn(reflect(NetMsgSchema, message));
}

function faultIn(record: ReflectMessage): string | undefined {
  for (const field of record.fields) {
    for (const value of valuesOf(record, field)) {
      if (isReflectMessage(value)) {
        const fault = faultIn(value);
        if (fault) return fault;
      } else if (typeof value === "number" && !isRight(value, field)) {
        return `${record.desc.name}.${field.name} is ${value}`;
      }
    }
  }
  return undefined;
}

function valuesOf(record: ReflectMessage, field: DescField): Iterable<unknown> {
  if (field.fieldKind === "list") return record.get(field);
  return field.message && !record.isSet(field) ? [] : [record.get(field)];
}

interface Range {
  least: number;
  whole: boolean;
}

function isRight(value: number, field: DescField): boolean {
  const { least, whole } = rangeOf(field);
  return value >= least && value <= Number.MAX_SAFE_INTEGER && (!whole || Number.isInteger(value));
}

/** Options are decoded anew at each look, so what they say is kept. */
const ranges = new Map<DescField, Range>();

function rangeOf(field: DescField): Range {
  let range = ranges.get(field);
  if (!range) {
    const belowZero = field.scalar === ScalarType.INT32 || getOption(field, signed);
    const least = belowZero ? Number.MIN_SAFE_INTEGER : getOption(field, positive) ? 1 : 0;
    range = { least, whole: !getOption(field, fraction) };
    ranges.set(field, range);
  }
  return range;
}
