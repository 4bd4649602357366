import type { DescMessage, MessageInitShape } from "@bufbuild/protobuf";
import { wrap } from "../../src/wire/envelope";
import { encodeBody } from "../../src/wire/frame";
import type { NetMsg } from "../../src/wire/messages";
import type { Account } from "../accounts/Account";
import type { Accounts } from "../accounts/Accounts";
import type { Clock } from "../Clock";
import type { Channel } from "../channels/Channel";
import { remember } from "../store/undo";

/** A message for many players. */
export interface ForMany {
  message: NetMsg;
  body: Uint8Array;
}

export function forMany<Desc extends DescMessage>(schema: Desc, fields: MessageInitShape<Desc>): ForMany {
  const message = wrap(schema, fields);
  return { message, body: encodeBody(message) };
}

/** Somebody with an account, and the channel on which he can be reached, if there is one. */
export class Player {
  channel: Channel | undefined;
  /** Known while the session lives: what is proved with it is checked against it. */
  password = "";
  /** Through which channel his client was distributed, which decides its edition. */
  sp = 0;
  /** Logged in, but not yet let in. */
  isWaiting = false;

  readonly id: number;

  constructor(
    private readonly own: Account,
    private readonly accounts: Accounts,
    readonly clock: Clock,
  ) {
    this.id = own.id;
  }

  get account(): Account {
    return this.accounts.lend(this.own);
  }

  /** With whom he shares what is limited for guests. */
  get neighbourhood() {
    return this.channel?.neighbourhood ?? "";
  }

  get isOnline(): boolean {
    return !!this.channel?.isConnected;
  }

  enter(channel: Channel, password: string, sp: number) {
    remember(this, channel);
    this.sp = sp;
    this.channel = channel;
    this.password = password;
    channel.player = this;
  }

  leave(channel: Channel) {
    if (this.channel !== channel) return;
    remember(this);
    this.channel = undefined;
    this.password = "";
  }

  send<Desc extends DescMessage>(schema: Desc, fields: MessageInitShape<Desc>) {
    this.channel?.send(schema, fields);
  }

  /** The same for many is encoded once. */
  tell({ message, body }: ForMany) {
    this.channel?.tell(message, body);
  }

  /** Whoever changes the account says so, or the change ends with the process. */
  save() {
    this.accounts.changed(this.account);
  }
}
