/**
 * Whether the numbers of a received message are what the schema says. Who decodes a message asks once, before
 * anything else reads it: then nobody further on meets a fraction of a card or 2^60 pieces of gold.
 */
import { type DescField, type DescMessage, getOption, ScalarType } from "@bufbuild/protobuf";
import { type ReflectMessage, reflect } from "@bufbuild/protobuf/reflect";
import { fraction, positive, signed } from "../../generated/klnet/rules_pb";
import { type NetMsg, NetMsgSchema } from "./messages";

type Test = (value: number) => boolean;

/** The first number that can't be right, as a line for the log; nothing when all are. */
export function findFault(message: NetMsg): string | undefined {
  const records: ReflectMessage[] = [reflect(NetMsgSchema, message)];
  for (const record of records) {
    for (const [field, test] of numbersOf(record.desc)) {
      const wrong = valuesOf(record, field).find((value) => !test(value as number));
      if (wrong !== undefined) return `${record.desc.name}.${field.name} is ${wrong}`;
    }
    for (const field of record.fields) {
      if (field.message && record.isSet(field))
        records.push(...(valuesOf(record, field) as ReflectMessage[]));
    }
  }
  return undefined;
}

function valuesOf(record: ReflectMessage, field: DescField): unknown[] {
  return field.fieldKind === "list" ? [...record.get(field)] : [record.get(field)];
}

const tests = new Map<DescMessage, [DescField, Test][]>();

function numbersOf(desc: DescMessage): [DescField, Test][] {
  let found = tests.get(desc);
  if (!found) {
    found = desc.fields.filter(isNumber).map((field) => [field, testOf(field)]);
    tests.set(desc, found);
  }
  return found;
}

const NUMBERS = new Set<ScalarType | undefined>([ScalarType.DOUBLE, ScalarType.INT32, ScalarType.UINT32]);

function isNumber(field: DescField): boolean {
  return NUMBERS.has(field.scalar);
}

function testOf(field: DescField): Test {
  const whole = !getOption(field, fraction);
  const belowZero = field.scalar === ScalarType.INT32 || getOption(field, signed);
  const least = belowZero ? Number.MIN_SAFE_INTEGER : getOption(field, positive) ? 1 : 0;
  return (value) => value >= least && value <= Number.MAX_SAFE_INTEGER && (!whole || Number.isInteger(value));
}
