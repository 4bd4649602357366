import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { clock, guard, logError, type Timer } from "../engine";
import { platform } from "../platform";
import { findFault } from "../wire/check";
import { headOf, wrap } from "../wire/envelope";
import { isKept } from "../wire/isKept";
import { HandShakeSchema, HeartSchema, type NetMsg, RefuseLoginMsgSchema } from "../wire/messages";
import { Connection } from "./Connection";
import { Delays } from "./Delays";
import { Heartbeat } from "./Heartbeat";
import { NetMsgAssembler } from "./NetMsgAssembler";
import { Pace } from "./Pace";
import { Requests } from "./Requests";
import { toNetEvent } from "./toNetEvent";
import { dropWord, keepWord, wordFor } from "./words";

const { Net } = EventDefs;

/** At most one message goes out, and one is handed on, in this time. */
const PACE_MS = 33;
/** A message that is handed on so much later than the server has said it is told of before. */
const LATE_MS = 1000;

declare module "../core/EventDefs" {
  interface EventArgs {
    "Net.late_message": [message: NetMsg];
  }
}

/** Why received messages wait. They go on when every reason has ended. */
export type Pause = "scene" | "levelCard" | "watchTable" | "background";

interface Received {
  message: NetMsg;
  /** On the server's clock. */
  time: number;
}

/**
 * Brings messages to the game server and back, in their order, and none twice or never because a connection broke.
 * What they mean, the proxies know.
 */
export class NetMgr {
  static readonly instance = new NetMgr();

  /** The server's channel; 0 without one. */
  channelId = 0;

  private isInited = false;
  /** The network has been started and not been stopped. */
  private isStarted = false;
  private isGreeting = false;
  private readonly requests = new Requests();
  private received: Received[] = [];
  private readonly delays = new Delays();
  private readonly pauses = new Set<Pause>();
  private question: { asked: NetMsg; onAnswer: () => void } | undefined;
  private readonly sending = new Pace(PACE_MS, () => this.sendNext());
  private readonly handing = new Pace(PACE_MS, () => this.processNext());
  private readonly heartbeat = new Heartbeat({
    beat: () => this.sendNow(wrap(HeartSchema, {})),
    stopped: () => this.connection.giveUp(),
  });
  private restart: Timer | undefined;
  private readonly connection = new Connection({
    opened: () => this.onOpen(),
    received: (bytes) => this.recvData(bytes),
    lost: () => this.heartbeat.rest(),
  });

  get isConnected() {
    return this.connection.isOpen;
  }

  /** Whether there should be a connection, though it may be lost. */
  get isWanted() {
    return this.isStarted;
  }

  /** Nothing is sent before the server has answered the handshake. */
  get pauseMsgSend() {
    return this.isGreeting;
  }

  get isReady() {
    return this.isConnected && !this.pauseMsgSend;
  }

  /** Whether the game is in the background, where a lost connection stays lost. */
  get hide() {
    return this.connection.hide;
  }
  set hide(hide: boolean) {
    this.connection.hide = hide;
  }

  init() {
    if (this.isInited) return;
    this.isInited = true;
    platform.network.watch((isOnline) => {
      console.info(`NetMgr ${isOnline ? "online" : "offline"} Event`);
      EventMgr.emit(isOnline ? Net.online : Net.offline);
    });
  }

  /** Does nothing when it has been started already. */
  startNetWork() {
    if (this.isStarted) return;
    console.info(`tabo-h5 : startNetWork onLine=${platform.network.isOnline}`);
    this.isStarted = true;
    this.connection.open();
  }

  /** Messages that wait to be sent or handed on are kept. */
  stopNetWork() {
    this.isStarted = false;
    this.restart?.cancel();
    this.heartbeat.rest();
    this.sending.rest();
    this.handing.rest();
    this.connection.close();
  }

  restartNetWork() {
    this.stopNetWork();
    this.restart = clock.after(PACE_MS, () => this.startNetWork());
  }

  /** Sends in turn, and again if the connection breaks before the server has the message. */
  send(message: NetMsg) {
    message.word = wordFor(message);
    this.requests.add(message);
    this.sending.wake();
  }

  /** Sends at once; without a connection, or before the handshake is answered, the message is lost. Says if it went. */
  sendNow(message: NetMsg): boolean {
    return this.write(message);
  }

  /** The first message on every socket. All others wait until `endGreeting`. */
  greet(handshake: NetMsg) {
    this.isGreeting = false;
    this.sendNow(handshake);
    this.isGreeting = true;
    this.heartbeat.expectAnswer();
  }

  /** Queued requests go a moment later, so that the login, which is sent at once, comes first. */
  endGreeting() {
    this.isGreeting = false;
    this.sending.wait();
  }

  /** Received messages wait, in their order. */
  pause(why: Pause) {
    this.pauses.add(why);
  }

  resume(why: Pause) {
    this.pauses.delete(why);
    this.handing.wake();
  }

  /**
   * Hands nothing on until the server has answered the newest request. By then all that it has said before waits, and can
   * be sifted.
   */
  awaitAnswer(onAnswer: () => void) {
    const asked = this.requests.newest;
    if (!asked || !this.requests.isOnItsWay(asked)) return onAnswer();
    this.question = { asked, onAnswer };
    // A device that comes back may have a socket that is dead.
    if (this.isReady) this.heartbeat.expectAnswer();
  }

  /** Whether the player is away, or has yet to hear what was said meanwhile. */
  get isBehind() {
    const isCatchingUp = this.isListening && this.received.length > 0;
    return this.pauses.has("background") || this.isAwaitingAnswer || isCatchingUp;
  }

  get isAwaitingAnswer() {
    return !!this.question;
  }

  /** The messages that have yet to be handed on. */
  get waiting(): readonly NetMsg[] {
    return this.received.map(({ message }) => message);
  }

  /** Leaves of them those that are still worth hearing. None of these is late any more. */
  sift(choose: (waiting: readonly NetMsg[]) => NetMsg[]) {
    this.received = choose(this.waiting).map((message) => ({ message, time: Number.POSITIVE_INFINITY }));
  }

  /** Nobody waits for the answer any more: what has not left stays here. */
  giveUp(message: NetMsg) {
    if (this.requests.giveUp(message)) keepWord(message);
  }

  /** Takes requests back that are still on their way. */
  withdraw(isMeant: (message: NetMsg) => boolean) {
    this.requests.withdraw(isMeant);
  }

  /** For a new channel, which knows nothing of what was said before. */
  clearMessageQueue() {
    this.requests.clear();
    this.received = [];
    this.question = undefined;
    NetMsgAssembler.instance.resetClientMsgId();
    EventMgr.emit(Net.requests_lost);
  }

  /** For a channel that goes on: what the server missed comes first. */
  repairSendMsgQueue() {
    this.requests.repeat();
    NetMsgAssembler.instance.repeatClientMsgIds();
  }

  private onOpen() {
    this.heartbeat.start();
    this.delays.reset();
    EventMgr.emit(Net.connect_open);
    EventMgr.emit(Net.hide_reconnect);
  }

  private sendNext(): boolean {
    const message = this.requests.next;
    if (!message || !this.write(message)) return false;
    this.requests.shift();
    this.heartbeat.spoken();
    return true;
  }

  /** Says whether the message is done with. One that can't be written is dropped, or it would stop all others. */
  private write(message: NetMsg): boolean {
    if (!this.isReady) return false;
    logTraffic("send", message);
    const keep = isKept(message.head);
    try {
      const { frame, id } = NetMsgAssembler.instance.exchangeSendMsg(message, keep);
      this.connection.send(frame);
      if (keep) this.requests.keep(id, message);
    } catch (error) {
      logError(`message ${hex(message.head)}`, error);
    }
    return true;
  }

  private recvData(bytes: Uint8Array) {
    this.heartbeat.heard();
    const answer = NetMsgAssembler.instance.exchangeRecvMsg(bytes);
    if (!answer) return logError("** NETMSG **", "net msg error!");
    const { id, message, time } = answer;
    const isGreeting = message.head === HANDSHAKE;
    this.requests.confirm(id, isGreeting).forEach(dropWord);
    this.delays.note(time);
    const fault = findFault(message);
    if (fault) logError(`message ${hex(message.head)}`, fault);
    else if (AT_ONCE.includes(message.head)) handOn(message);
    else this.received.push({ message, time });
    this.endQuestion();
    this.handing.wake();
  }

  private endQuestion() {
    const { question } = this;
    if (!question || this.requests.isOnItsWay(question.asked)) return;
    this.question = undefined;
    question.onAnswer();
  }

  /** What came before the connection broke is still handed on. Who hears that it is late may have it wait. */
  private processNext(): boolean {
    const [next] = this.isListening ? this.received : [];
    if (!next) return false;
    if (this.delays.ageOf(next.time) > LATE_MS) {
      EventMgr.emit(Net.late_message, next.message);
      if (this.isAwaitingAnswer) this.delays.accept(next.time);
    }
    if (!this.isListening) return false;
    this.received.shift();
    handOn(next.message);
    return true;
  }

  private get isListening() {
    return this.pauses.size === 0 && !this.question;
  }
}

const HANDSHAKE = headOf(HandShakeSchema);
/** Before the one is heard nothing can be asked, after the other nobody comes back: whatever waits, they don't. */
const AT_ONCE: readonly number[] = [HANDSHAKE, headOf(RefuseLoginMsgSchema)];

function handOn(message: NetMsg) {
  logTraffic("recv", message);
  guard(`message ${hex(message.head)}`, () => EventMgr.emit(toNetEvent(message.head), message));
}

const hex = (head: number) => `0x${head.toString(16).padStart(6, "0")}`;

function logTraffic(way: "send" | "recv", { head }: NetMsg) {
  console.info(`tabo-h5 : ** NETMSG ** : ${way} msg head is ${hex(head)}`);
}
