import { WebSocket } from "ws";
import { findFault } from "../../src/wire/check";
import { headOf, unwrap, wrap } from "../../src/wire/envelope";
import { decodeRequest, encodeAnswer } from "../../src/wire/frame";
import { type HandShake, HandShakeSchema, type NetMsg } from "../../src/wire/messages";
import type { Services } from "../Services";
import { neighbourhoodOf } from "./addresses";
import type { Channel } from "./Channel";
import { goneOn } from "./Channels";

/** A client says something every 20 s; from a page in the background it is once a minute. */
const LONGEST_SILENCE = 90_000;

const NOT_UNDERSTOOD = 1002;

/** Answers a request, sooner or later. */
export type Answer = (channel: Channel, message: NetMsg) => void;

/** One socket, from its handshake to its end. What outlives it is the channel's. */
export class Connection {
  private channel: Channel | undefined;
  private forgetSilence = () => {};
  readonly neighbourhood;

  constructor(
    private readonly socket: WebSocket,
    /** Where the client is, as the network tells. */
    readonly address: string,
    private readonly services: Services,
    private readonly answer: Answer,
  ) {
    this.neighbourhood = neighbourhoodOf(address);
    this.watchSilence();
  }

  /** Whether the client is there and has not logged in. */
  get isStranger(): boolean {
    return this.socket.readyState === WebSocket.OPEN && !this.channel?.player;
  }

  /** Whether he stands in line to come in. */
  get isWaiting(): boolean {
    const { platformLogins, registrations } = this.services;
    return [platformLogins, registrations].some((line) => !!this.channel && line.has(this.channel));
  }

  cutOff() {
    this.socket.terminate();
  }

  hear(bytes: Uint8Array) {
    if (this.socket.readyState !== WebSocket.OPEN) return;
    this.watchSilence();

    const frame = decodeRequest(bytes);
    if (!frame) return this.socket.close(NOT_UNDERSTOOD);
    const { id, message } = frame;
    const isHandshake = message.head === headOf(HandShakeSchema);
    if (!this.channel && isHandshake) this.begin(message);
    else if (!this.channel || isHandshake) this.socket.close(NOT_UNDERSTOOD);
    else if (this.channel.take(id, message)) this.answer(this.channel, message);
  }

  /** That the line is broken is so, whatever follows from it. */
  end() {
    const { channels, clock } = this.services;
    this.forgetSilence();
    clock.soon(() => {
      if (this.channel?.isOn(this.socket)) channels.lose(this.channel);
    });
  }

  private begin(message: NetMsg) {
    try {
      this.services.store.transaction("A handshake", () => this.shakeHands(message));
    } catch {
      // The client tries again by itself.
      this.cutOff();
    }
  }

  /** A client asks for a new channel, or for the one that it had. */
  private shakeHands(message: NetMsg) {
    const request = findFault(message) ? undefined : (unwrap(message) as HandShake | undefined);
    if (!request) return this.socket.close(NOT_UNDERSTOOD);

    const { channels } = this.services;
    const { sucess: goesOn, channelId, userId, serverId } = request;
    const channel = goesOn ? channels.resume(channelId, userId, serverId) : channels.open(this.address);
    if (!channel) {
      const refusal = channels.isReplaced(channelId) ? goneOn : wrap(HandShakeSchema, { sucess: false });
      return this.socket.send(encodeAnswer({ taken: 0, serial: 0, time: 0, message: refusal }));
    }
    this.channel = channel;
    channel.connect(this.socket, goesOn ? serverId : 0);
  }

  private watchSilence() {
    this.forgetSilence();
    this.forgetSilence = this.services.clock.after(LONGEST_SILENCE, () => this.socket.terminate());
  }
}
