import type { DescMessage, MessageInitShape, MessageShape } from "@bufbuild/protobuf";
import type { ArgsOf, EventKey } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { guard } from "../engine";
import { headOf, unwrap, wrap } from "../wire/envelope";
import type { Answer } from "./answers";
import { NetMgr } from "./NetMgr";
import { toNetEvent } from "./toNetEvent";

/**
 * Speaks with the server about one family of messages. Its constructor says what it hears,
 * `this.hear(RespMagicInfoSchema, this.onMagicInfoRsp)`, its request methods what it asks,
 * `this.send(ReqMagicInfoSchema, { reqType })`. Answers become records and events; screens know nothing of messages.
 */
export abstract class MessageProxy {
  /** Calls the method with each record of this kind that arrives, for as long as the game runs. */
  protected hear<Desc extends DescMessage>(
    schema: Desc,
    take: (record: MessageShape<Desc>) => void,
    takeNothing?: () => void,
  ) {
    EventMgr.on(toNetEvent(headOf(schema)), (message) => {
      const record = unwrap(message) as MessageShape<Desc> | undefined;
      guard(schema.name, () => (record ? take.call(this, record) : takeNothing?.call(this)));
    });
  }

  /** Passes each answer of the table on under its key. */
  protected tell(answers: Partial<Record<EventKey, Answer>>) {
    for (const [key, { schema, keep }] of Object.entries(answers) as [EventKey, Answer][]) {
      this.hear(schema, (answer) => {
        console.info(`tabo-h5 : ${schema.name}`, answer);
        keep?.(kl.DATACENTER, answer);
        EventMgr.emit(key, ...([answer] as ArgsOf<EventKey>));
      });
    }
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
