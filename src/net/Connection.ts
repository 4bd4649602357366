import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { NetAddress } from "../core/NetAddress";
import { clock, type Timer } from "../engine";
import { platform, type Socket } from "../platform";

const { Net } = EventDefs;

const RETRY_AFTER = 3000;
const MOST_RETRIES = 5;

interface Listener {
  opened(): void;
  received(bytes: Uint8Array): void;
}

/** The socket to the game server. When it breaks, another is tried at once, then every three seconds, five in all. */
export class Connection {
  /** In the background a lost connection stays lost until the game is shown again. */
  hide = true;

  #isOpen = false;
  #socket: Socket | undefined;
  #retry: Timer | undefined;
  #retries = 0;

  constructor(private readonly listener: Listener) {}

  get isOpen() {
    return this.#isOpen;
  }

  send(frame: Uint8Array<ArrayBuffer>) {
    this.#socket?.send(frame);
  }

  open() {
    this.drop();
    const { network } = platform;
    if (!network.isOnline) return;
    this.#socket = network.open(NetAddress.instance.serverAddress, {
      opened: () => this.onOpen(),
      received: (bytes) => this.listener.received(bytes),
      closed: (reason) => this.onLost(Net.connect_close, reason),
      failed: (reason) => this.onLost(Net.connect_error, reason),
    });
  }

  /** Whoever closes it doesn't want it back. */
  close() {
    this.drop();
    this.endRetries();
  }

  private drop() {
    this.#isOpen = false;
    this.#socket?.close();
    this.#socket = undefined;
  }

  private onOpen() {
    console.info("tabo-h5 : ws onopen");
    this.#isOpen = true;
    this.endRetries();
    this.listener.opened();
  }

  private onLost(news: typeof Net.connect_close | typeof Net.connect_error, reason: unknown) {
    console.warn(`tabo-h5 : ${news}, hide is ${this.hide}`, reason);
    this.drop();
    if (this.hide) return;
    EventMgr.emit(news);
    this.reconnect();
  }

  /** An attempt that fails early waits for its time to be up. */
  private reconnect() {
    if (this.#retry || this.#isOpen) return;
    console.info(`tabo-h5 : start reconnect cnt=${this.#retries}`);
    if (this.#retries === MOST_RETRIES) {
      this.close();
      EventMgr.emit(Net.hide_reconnect);
      EventMgr.emit(Net.connect_fail);
      return;
    }
    this.#retries++;
    EventMgr.emit(Net.show_reconnect);
    this.#retry = clock.after(RETRY_AFTER, () => {
      this.#retry = undefined;
      this.reconnect();
    });
    this.open();
  }

  private endRetries() {
    this.#retry?.cancel();
    this.#retry = undefined;
    this.#retries = 0;
  }
}
