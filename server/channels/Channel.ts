import { randomBytes } from "node:crypto";
import type { DescMessage, MessageInitShape } from "@bufbuild/protobuf";
import type { WebSocket } from "ws";
import { wrap } from "../../src/wire/envelope";
import { encodeAnswer } from "../../src/wire/frame";
import { isKept } from "../../src/wire/isKept";
import { HandShakeSchema, type NetMsg } from "../../src/wire/messages";
import type { Clock } from "../Clock";
import type { Player } from "../players/Player";
import type { Store } from "../store/Store";
import { remember } from "../store/undo";
import { neighbourhoodOf } from "./addresses";
import { Outbox } from "./Outbox";

/** A client that reads nothing for so long is cut off, and may come back. */
const MOST_UNREAD_BYTES = 1024 * 1024;
/** Ids run from 0 to 255 and around: one that lies so little behind is old, any other is new. */
const OLD_IDS = 100;

/** One conversation with one client, over as many sockets as it takes: nothing is lost or done twice on the way. */
export class Channel {
  /** Whoever knows it can go on with the channel, so nobody can guess it. */
  readonly id = randomId();
  /** Nobody until the login. */
  player: Player | undefined;

  private readonly outbox = new Outbox();
  private socket: WebSocket | undefined;
  private taken = 0;
  private listener: NetMsg[] | undefined;

  constructor(
    /** Where the client is, as the network tells. */
    readonly address: string,
    private readonly clock: Clock,
    private readonly store: Store,
  ) {}

  get neighbourhood(): string {
    return neighbourhoodOf(this.address);
  }

  /** Shakes hands over a new socket, then repeats all that came after the last answer that the client got. */
  connect(socket: WebSocket, lastAnswer: number) {
    this.disconnect();
    this.socket = socket;
    const message = wrap(HandShakeSchema, { sucess: true, channelId: this.id, ip: this.address });
    const time = this.clock.elapsed();
    const greeting = encodeAnswer({ taken: this.taken, serial: lastAnswer, time, message });
    this.store.afterTurn(() => {
      const missed = this.outbox.after(lastAnswer, this.taken, this.clock.elapsed());
      for (const frame of [greeting, ...missed]) write(socket, frame);
    });
  }

  canGoOnAfter(lastAnswer: number): boolean {
    return this.outbox.reaches(lastAnswer);
  }

  get isConnected(): boolean {
    return !!this.socket;
  }

  isOn(socket: WebSocket): boolean {
    return this.socket === socket;
  }

  disconnect() {
    remember(this);
    const { socket } = this;
    this.socket = undefined;
    this.store.afterTurn(() => socket?.close());
  }

  /** Whether a request is still to be handled: the client sends again what it isn't sure of. */
  take(id: number, message: NetMsg): boolean {
    this.outbox.settle(this.clock.elapsed());
    if (!isKept(message.head)) return true;
    if (((this.taken - id) & 0xff) < OLD_IDS) return false;
    this.taken = id;
    return true;
  }

  send<Desc extends DescMessage>(schema: Desc, fields: MessageInitShape<Desc>) {
    this.tell(wrap(schema, fields));
  }

  /** An answer is numbered when it leaves: one that is called off leaves no gap. */
  tell(message: NetMsg, body?: Uint8Array) {
    this.listener?.push(message);
    const { socket } = this;
    const frame = encodeAnswer({ taken: 0, serial: 0, time: this.clock.elapsed(), message }, body);
    this.store.afterTurn(() => {
      if (isKept(message.head)) this.outbox.add(frame, this.taken, this.clock.elapsed());
      else this.outbox.pass(frame, this.taken);
      if (socket) write(socket, frame);
    });
  }

  /** Does something, and notes what the client is told meanwhile. */
  listen<Result>(act: () => Result) {
    const said: NetMsg[] = [];
    this.listener = said;
    try {
      return { result: act(), said };
    } finally {
      this.listener = undefined;
    }
  }
}

function write(socket: WebSocket, frame: Uint8Array) {
  socket.send(frame);
  if (socket.bufferedAmount > MOST_UNREAD_BYTES) socket.terminate();
}

/** From 1 to 2^53 - 1. */
function randomId(): number {
  const bytes = randomBytes(8);
  return bytes.readUInt32BE() * 2 ** 21 + (bytes.readUInt32BE(4) >>> 11) || randomId();
}
