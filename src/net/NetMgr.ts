import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { NetAddress } from "../core/NetAddress";
import { clock, logError, type Timer } from "../engine";
import { platform, type Socket } from "../platform";
import { findFault } from "../wire/check";
import { wrap } from "../wire/envelope";
import { EUserMsgHead } from "../wire/heads";
import { HeartSchema, type NetMsg } from "../wire/messages";
import { NetMsgAssembler } from "./NetMsgAssembler";
import { Requests } from "./Requests";
import { toNetEvent } from "./toNetEvent";

const { Net } = EventDefs;

/** At most one message goes out, and one is handed on, in so many milliseconds. */
const TICK = 33;
/** The server hears of a client that has nothing to say. */
const LONGEST_SILENCE = 20_000;
const RETRY_AFTER = 3000;
const MOST_RETRIES = 5;

/** Why received messages wait. Each reason has its own end, so that nobody ends another's. */
export type Pause = "scene" | "levelCard" | "background";

/**
 * The one connection to the game server. It brings messages there and back in their order, and tries again when it
 * breaks. What the messages mean, the proxies know.
 */
export class NetMgr {
  static readonly instance = new NetMgr();

  /** In the background a lost connection stays lost until the game is shown again. */
  hide = true;
  /** The server's channel: -1 without one, 0 when a fresh login is wanted. */
  channelId = -1;
  /** Nothing is sent before the server has answered the handshake. */
  pauseMsgSend = false;

  #isInited = false;
  #isConnected = false;
  #isWanted = false;
  #socket: Socket | undefined;
  #pauses = new Set<Pause>();
  #requests = new Requests();
  #received: NetMsg[] = [];
  #lastSendTime = 0;
  #ticks: Timer[] = [];
  #restart: Timer | undefined;
  #retry: Timer | undefined;
  #retries = 0;

  get isInited() {
    return this.#isInited;
  }

  get isConnected() {
    return this.#isConnected;
  }

  /** Whether somebody has started the network and nobody has stopped it; the connection may be lost all the same. */
  get isWanted() {
    return this.#isWanted;
  }

  init() {
    if (this.#isInited) return;
    this.#isInited = true;
    this.stopNetWork();
    platform.network.watch((isOnline) => {
      console.info(`NetMgr ${isOnline ? "online" : "offline"} Event`);
      EventMgr.emit(isOnline ? Net.online : Net.offline);
    });
  }

  startNetWork() {
    console.info(`tabo-h5 : startNetWork onLine=${platform.network.isOnline}`);
    this.#isWanted = true;
    this.connect();
  }

  /** Until somebody starts it again. What waits and what has come stays. */
  stopNetWork() {
    this.#isWanted = false;
    this.stopTicks();
    this.clearReconnectTimeOut();
    this.#restart?.cancel();
    this.#retries = 0;
    this.stopConnect();
  }

  restartNetWork() {
    this.stopNetWork();
    this.#restart = clock.after(TICK, () => this.startNetWork());
  }

  /** Sends in turn, and again if the connection breaks before the server has the message. */
  send(message: NetMsg) {
    this.#requests.add(message);
  }

  /** Sends at once; without a connection, or before the handshake is answered, the message is lost. */
  sendNow(message: NetMsg) {
    this.write(message, false);
  }

  pause(why: Pause) {
    this.#pauses.add(why);
  }

  resume(why: Pause) {
    this.#pauses.delete(why);
  }

  /** For a new channel, which knows nothing of what was said before. */
  clearMessageQueue() {
    this.#requests.clear();
    this.#received = [];
    NetMsgAssembler.instance.resetClientMsgId();
  }

  /** For a channel that goes on: what the server missed comes first. */
  repairSendMsgQueue() {
    this.#requests.repeat();
    NetMsgAssembler.instance.repeatClientMsgIds();
  }

  private connect() {
    this.stopConnect();
    const { network } = platform;
    if (!network.isOnline) return;
    const lost = (news: typeof Net.connect_close | typeof Net.connect_error) => (reason: unknown) => {
      console.warn(`tabo-h5 : ${news}, hide is ${this.hide}`, reason);
      this.stopConnect();
      if (this.hide) return;
      EventMgr.emit(news);
      this.reconnect();
    };
    this.#socket = network.open(NetAddress.instance.serverAddress, {
      opened: () => this.onOpen(),
      received: (bytes) => this.recvData(bytes),
      closed: lost(Net.connect_close),
      failed: lost(Net.connect_error),
    });
  }

  private stopConnect() {
    this.#isConnected = false;
    this.#socket?.close();
    this.#socket = undefined;
  }

  private onOpen() {
    console.info("tabo-h5 : ws onopen");
    this.#isConnected = true;
    this.clearReconnectTimeOut();
    this.#retries = 0;
    this.startTicks();
    EventMgr.emit(Net.connect_open);
    EventMgr.emit(Net.hide_reconnect);
  }

  /** Every three seconds, five times; then the player has to decide. */
  private reconnect() {
    if (this.#retry || this.#isConnected) return;
    console.info(`tabo-h5 : start reconnect cnt=${this.#retries}`);
    if (this.#retries === MOST_RETRIES) {
      this.stopNetWork();
      EventMgr.emit(Net.hide_reconnect);
      EventMgr.emit(Net.connect_fail);
      // Whoever leaves the game and comes back may find the network there again.
      this.#isWanted = true;
      return;
    }
    this.#retries++;
    EventMgr.emit(Net.show_reconnect);
    this.#retry = clock.after(RETRY_AFTER, () => {
      this.#retry = undefined;
      this.reconnect();
    });
    this.connect();
  }

  private clearReconnectTimeOut() {
    this.#retry?.cancel();
    this.#retry = undefined;
  }

  /** A lost connection doesn't stop them: what has come is still handed on. */
  private startTicks() {
    if (this.#ticks.length) return;
    this.#lastSendTime = clock.now;
    this.#ticks = [clock.every(TICK, () => this.sendNext()), clock.every(TICK, () => this.processNext())];
  }

  private stopTicks() {
    for (const tick of this.#ticks) tick.cancel();
    this.#ticks = [];
  }

  private sendNext() {
    const message = this.#requests.next;
    if (message) {
      if (!this.write(message, message.head !== EUserMsgHead.eReqClientAction)) return;
      this.#requests.shift();
    } else {
      if (clock.now - this.#lastSendTime <= LONGEST_SILENCE) return;
      this.sendNow(wrap(HeartSchema, {}));
    }
    this.#lastSendTime = clock.now;
  }

  /** Says whether the message is done with. One that can't be written is dropped, or it would stop all others. */
  private write(message: NetMsg, keep: boolean): boolean {
    if (this.pauseMsgSend || !this.#isConnected) return false;
    logTraffic("send", message);
    try {
      const { frame, id } = NetMsgAssembler.instance.exchangeSendMsg(message, keep);
      this.#socket?.send(frame);
      if (keep) this.#requests.keep(id, message);
    } catch (error) {
      logError(`message ${hex(message.head)}`, error);
    }
    return true;
  }

  private recvData(bytes: Uint8Array) {
    const answer = NetMsgAssembler.instance.exchangeRecvMsg(bytes);
    if (!answer) return logError("** NETMSG **", "net msg error!");
    this.#requests.confirm(answer.id);
    const fault = findFault(answer.message);
    if (fault) logError(`message ${hex(answer.message.head)}`, fault);
    else this.#received.push(answer.message);
  }

  private processNext() {
    const message = this.#pauses.size === 0 && this.#received.shift();
    if (!message) return;
    logTraffic("recv", message);
    EventMgr.emit(toNetEvent(message.head), message);
  }
}

const hex = (head: number) => `0x${head.toString(16).padStart(6, "0")}`;

function logTraffic(way: "send" | "recv", { head }: NetMsg) {
  console.info(`tabo-h5 : ** NETMSG ** : ${way} msg head is ${hex(head)}`);
}
