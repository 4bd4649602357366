import type { DescMessage, MessageInitShape } from "@bufbuild/protobuf";
import { EventMgr } from "../../src/core/EventMgr";
import { toNetEvent } from "../../src/net/toNetEvent";
import { wrap } from "../../src/wire/envelope";

/** As if it came from the server. */
export function receive<Desc extends DescMessage>(schema: Desc, fields: MessageInitShape<Desc>) {
  const message = wrap(schema, fields);
  EventMgr.emit(toNetEvent(message.head), message);
}
