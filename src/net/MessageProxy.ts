import type { DescMessage, MessageInitShape, MessageShape } from "@bufbuild/protobuf";
import { EventMgr } from "../core/EventMgr";
import { guard } from "../engine";
import { headOf, unwrap, wrap } from "../wire/envelope";
import { NetMgr } from "./NetMgr";
import { toNetEvent } from "./toNetEvent";

/**
 * Speaks with the server about one family of messages. Its constructor says what it hears,
 * `this.hear(RespMagicInfoSchema, this.onMagicInfoRsp)`, its request methods what it asks,
 * `this.send(ReqMagicInfoSchema, { reqType })`. Answers become records and events; screens know nothing of messages.
 */
export abstract class MessageProxy {
  /** Calls the method with each record of this kind that arrives, for as long as the game runs. */
  protected hear<Desc extends DescMessage>(schema: Desc, take: (record: MessageShape<Desc>) => void) {
    const tell = (record: MessageShape<Desc>) => guard(schema.name, () => take.call(this, record));
    EventMgr.on(toNetEvent(headOf(schema)), (message) => {
      const record = unwrap(message);
      if (record) tell(record as MessageShape<Desc>);
    });
  }

  /** Goes in its turn, and again if the connection breaks before the server has it. */
  protected send<Desc extends DescMessage>(schema: Desc, fields: MessageInitShape<Desc>) {
    NetMgr.instance.send(wrap(schema, fields));
  }

  /** Goes at once or, while there is no connection, never. */
  protected sendNow<Desc extends DescMessage>(schema: Desc, fields: MessageInitShape<Desc>) {
    NetMgr.instance.sendNow(wrap(schema, fields));
  }
}
