import type { DescMessage, MessageInitShape } from "@bufbuild/protobuf";
import { EventMgr } from "../../src/core/EventMgr";
import { toNetEvent } from "../../src/net/toNetEvent";
import { wrap } from "../../src/wire/envelope";
import type { RequestName } from "../../src/wire/requests";

/** As if it came from the server. */
export function receive<Desc extends DescMessage>(schema: Desc, fields: MessageInitShape<Desc>) {
  const message = wrap(schema, fields);
  EventMgr.emit(toNetEvent(message.head), message);
}

/** What a proxy's request gives when it has gone. Only a refusal needs to know its true name. */
export const sent: RequestName = { requestMsgType: 0 };

/** A proxy's request that is answered as soon as it has gone. */
export const answered =
  <Args extends unknown[]>(answer: (...args: Args) => void, name = sent) =>
  (...args: Args) => {
    queueMicrotask(() => answer(...args));
    return name;
  };
