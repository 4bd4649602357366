import type { DescMessage, MessageInitShape } from "@bufbuild/protobuf";
import type { Account } from "../accounts/Accounts";
import type { Channel } from "../channels/Channel";

/** Somebody who has logged in since the server started, and the channel on which he can be reached, if there is one. */
export class Player {
  channel: Channel | undefined;
  /** Known while the session lives: what is proved with it is checked against it. */
  password = "";

  constructor(readonly account: Account) {}

  get id() {
    return this.account.id;
  }

  enter(channel: Channel, password: string) {
    this.channel = channel;
    this.password = password;
    channel.player = this;
  }

  leave(channel: Channel) {
    if (this.channel !== channel) return;
    this.channel = undefined;
    this.password = "";
  }

  send<Desc extends DescMessage>(schema: Desc, fields: MessageInitShape<Desc>) {
    this.channel?.send(schema, fields);
  }
}
