import type { DescMessage, MessageInitShape, MessageShape } from "@bufbuild/protobuf";
import type { Asked } from "../core/ask";
import type { ArgsOf, EventKey } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { guard } from "../engine";
import { headOf, unwrap, wrap } from "../wire/envelope";
import { nameOf } from "../wire/requests";
import type { Answer } from "./answers";
import { NetMgr } from "./NetMgr";
import { toNetEvent } from "./toNetEvent";
import { dropWord } from "./words";

/** The fields of a record. A request fills in those that it needs. */
export type Fields<Record> = Partial<Omit<Record, "$typeName" | "$unknown">>;

/**
 * Speaks with the server about one family of messages. Answers become records and events; screens know nothing of
 * messages. Most of a proxy is a table of its answers, which `tell` passes on:
 * `{ [Magic.magic_info]: answer(RespMagicInfoSchema, (data, info) => data.COMMON_DATA.setMagicInfo(info)) }`.
 * Those that mean more have a method: `this.hear(UseMagicNotifySchema, this.onUseMagicNotify)`.
 */
export abstract class MessageProxy {
  /**
   * Calls the method with each record of this kind that arrives, for as long as the game runs, and the other one when
   * the message comes without its record.
   */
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

  /** The records keep what they want of an answer, then it goes to the screens under its key. */
  protected tell(answers: Partial<Record<EventKey, Answer>>) {
    for (const [key, { schema, keep }] of Object.entries(answers) as [EventKey, Answer][]) {
      this.hear(schema, (answer) => {
        keep?.(kl.DATACENTER, answer);
        EventMgr.emit(key, ...([answer] as ArgsOf<EventKey>));
      });
    }
  }

  /** Goes in its turn, and again if the connection breaks before the server has it. `ask` needs what this gives. */
  protected send<Desc extends DescMessage>(schema: Desc, fields: MessageInitShape<Desc>): Asked {
    const request = wrap(schema, fields);
    NetMgr.instance.send(request);
    const takeBack = () => NetMgr.instance.giveUp(request);
    return { ...nameOf(request), takeBack, settle: () => dropWord(request) };
  }

  /** Goes at once or, while there is no connection, never: then there is nothing to wait for. */
  protected sendNow<Desc extends DescMessage>(schema: Desc, fields: MessageInitShape<Desc>) {
    const message = wrap(schema, fields);
    return NetMgr.instance.sendNow(message) ? nameOf(message) : undefined;
  }
}
