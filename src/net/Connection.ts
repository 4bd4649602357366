import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { NetAddress } from "../core/NetAddress";
import { clock, type Timer } from "../engine";
import { platform, type Socket } from "../platform";

const { Net } = EventDefs;

const RETRY_MS = 3000;
const MOST_RETRIES = 5;
/** So long a socket may take to open on a slow line. Browsers open no other one meanwhile. */
export const OPENING_MS = 8000;

interface Listener {
  opened(): void;
  received(bytes: Uint8Array): void;
  lost(): void;
}

/** The socket to the game server. When it breaks, another is tried at once, then every three seconds, five in all. */
export class Connection {
  /** In the background a lost connection stays lost until the game is shown again. */
  hide = true;

  private isSocketOpen = false;
  private socket: Socket | undefined;
  private opening: Timer | undefined;
  private retry: Timer | undefined;
  private retries = 0;

  constructor(private readonly listener: Listener) {}

  get isOpen() {
    return this.isSocketOpen;
  }

  send(frame: Uint8Array<ArrayBuffer>) {
    this.socket?.send(frame);
  }

  open() {
    this.drop();
    const { network } = platform;
    // A device that has just been woken may have its network a moment later.
    if (!network.isOnline) return this.reconnect();
    this.socket = network.open(NetAddress.instance.serverAddress, {
      opened: () => this.onOpen(),
      received: (bytes) => this.onReceived(bytes),
      closed: (reason) => this.onLost(Net.connect_close, reason),
      failed: (reason) => this.onLost(Net.connect_error, reason),
    });
    this.opening = clock.after(OPENING_MS, () => this.onLost(Net.connect_error, "not open"));
  }

  /** For a socket that is open but dead. */
  giveUp() {
    this.onLost(Net.connect_close, "no answer");
  }

  /** It is not opened again by itself. */
  close() {
    this.drop();
    this.cancelRetry();
    this.retries = 0;
  }

  private drop() {
    this.isSocketOpen = false;
    this.opening?.cancel();
    this.socket?.close();
    this.socket = undefined;
  }

  private onOpen() {
    console.info("tabo-h5 : ws onopen");
    this.isSocketOpen = true;
    this.opening?.cancel();
    this.cancelRetry();
    this.listener.opened();
  }

  /** Only now the server is known to be there: a socket may open at a machine that no longer listens. */
  private onReceived(bytes: Uint8Array) {
    this.retries = 0;
    this.listener.received(bytes);
  }

  private onLost(news: typeof Net.connect_close | typeof Net.connect_error, reason: unknown) {
    console.warn(`tabo-h5 : ${news}, hide is ${this.hide}`, reason);
    this.drop();
    this.listener.lost();
    if (this.hide) return;
    EventMgr.emit(news);
    this.reconnect();
  }

  /** An attempt that fails early waits for its time to be up. */
  private reconnect() {
    if (this.hide || this.retry || this.isSocketOpen) return;
    console.info(`tabo-h5 : start reconnect cnt=${this.retries}`);
    if (this.retries === MOST_RETRIES) {
      this.close();
      EventMgr.emit(Net.hide_reconnect);
      EventMgr.emit(Net.connect_fail);
      return;
    }
    this.retries++;
    EventMgr.emit(Net.show_reconnect);
    this.retry = clock.after(RETRY_MS, () => {
      this.retry = undefined;
      this.reconnect();
    });
    if (!this.socket) this.open();
  }

  private cancelRetry() {
    this.retry?.cancel();
    this.retry = undefined;
  }
}
