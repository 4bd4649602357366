/** Puts a record into its `NetMsg` and takes it out again. The schema knows the head and body of each. */
import {
  create,
  type DescField,
  type DescMessage,
  getOption,
  hasOption,
  type Message,
  type MessageInitShape,
} from "@bufbuild/protobuf";
import { reflect } from "@bufbuild/protobuf/reflect";
import { head as headOption } from "../../generated/klnet/rules_pb";
import { type NetMsg, NetMsgSchema } from "./messages";

type RecordField = DescField & { fieldKind: "message" };

interface Place {
  head: number;
  body: RecordField;
  record: RecordField;
}

const places = recordsOf(NetMsgSchema).flatMap((body) =>
  recordsOf(body.message)
    .filter((record) => hasOption(record, headOption))
    .map((record): Place => ({ head: getOption(record, headOption), body, record })),
);
const placeByHead = new Map(places.map((place) => [place.head, place]));
const placeByRecord = new Map(places.map((place) => [place.record.message.typeName, place]));

/** The head under which a record travels. */
export function headOf(schema: DescMessage): number {
  return placeOf(schema).head;
}

/** A message that carries the given record: `wrap(ReqLobbyMsgSchema, { reqType: 4 })`. */
export function wrap<Desc extends DescMessage>(schema: Desc, fields: MessageInitShape<Desc>): NetMsg {
  const place = placeOf(schema);
  const body = reflect(place.body.message);
  body.set(place.record, reflect(schema, create(schema, fields)));
  const message = create(NetMsgSchema, { head: place.head });
  reflect(NetMsgSchema, message).set(place.body, body);
  return message;
}

/** The record that the message's head names, if it is there. */
export function unwrap(message: NetMsg): Message | undefined {
  const place = placeByHead.get(message.head);
  if (!place) return undefined;
  const body = reflect(NetMsgSchema, message).get(place.body);
  return body.isSet(place.record) ? body.get(place.record).message : undefined;
}

function placeOf({ typeName }: DescMessage): Place {
  const place = placeByRecord.get(typeName);
  if (!place) throw new Error(`${typeName} travels inside other records only`);
  return place;
}

function recordsOf(desc: DescMessage): RecordField[] {
  return desc.fields.filter((field): field is RecordField => field.fieldKind === "message");
}
