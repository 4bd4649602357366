import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { NetAddress } from "../core/NetAddress";
import { clock, type Timer } from "../engine";
import { platform, type Socket } from "../platform";

const { Net } = EventDefs;

const RETRY_MS = 3000;
const MOST_RETRIES = 5;

interface Listener {
  opened(): void;
  received(bytes: Uint8Array): void;
  lost(): void;
}

/**
 * The socket to the game server. When it breaks, another is tried at once, then every three seconds, five in all. On a slow
 * line the first of them may open when the next ones are on their way.
 */
export class Connection {
  /** In the background a lost connection stays lost until the game is shown again. */
  hide = true;

  private isSocketOpen = false;
  /** The one that is open, or else all that may yet open. */
  private sockets: readonly Socket[] = [];
  private retry: Timer | undefined;
  private retries = 0;

  constructor(private readonly listener: Listener) {}

  get isOpen() {
    return this.isSocketOpen;
  }

  send(frame: Uint8Array<ArrayBuffer>) {
    this.sockets[0]?.send(frame);
  }

  open() {
    const { network } = platform;
    // A device that has just been woken may have its network a moment later.
    if (!network.isOnline) return this.reconnect();
    const socket = network.open(NetAddress.instance.serverAddress, {
      opened: () => this.onOpen(socket),
      received: (bytes) => this.onReceived(bytes),
      closed: (reason) => this.onLost(socket, Net.connect_close, reason),
      failed: (reason) => this.onLost(socket, Net.connect_error, reason),
    });
    this.sockets = [...this.sockets, socket];
  }

  /** For a socket that is open but dead. */
  giveUp() {
    this.onLost(this.sockets[0], Net.connect_close, "no answer");
  }

  /** It is not opened again by itself. */
  close() {
    this.keep([]);
    this.cancelRetry();
    this.retries = 0;
  }

  private keep(kept: readonly Socket[]) {
    this.isSocketOpen = false;
    for (const socket of this.sockets) if (!kept.includes(socket)) socket.close();
    this.sockets = kept;
  }

  private onOpen(socket: Socket) {
    console.info("tabo-h5 : ws onopen");
    this.keep([socket]);
    this.isSocketOpen = true;
    this.cancelRetry();
    this.listener.opened();
  }

  /** Only now the server is known to be there: a socket may open at a machine that no longer listens. */
  private onReceived(bytes: Uint8Array) {
    this.retries = 0;
    this.listener.received(bytes);
  }

  private onLost(
    lost: Socket | undefined,
    news: typeof Net.connect_close | typeof Net.connect_error,
    reason: unknown,
  ) {
    console.warn(`tabo-h5 : ${news}, hide is ${this.hide}`, reason);
    this.keep(this.sockets.filter((socket) => socket !== lost));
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
    this.open();
  }

  private cancelRetry() {
    this.retry?.cancel();
    this.retry = undefined;
  }
}
