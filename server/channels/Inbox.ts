import { WebSocket } from "ws";

/** More than an honest client ever has on the way; the rest waits in the network. */
const MOST_WAITING = 64;
/** Who has kept the server busy for more than a moment waits so many times as long, and leaves the others their time. */
const MOMENT = 5;
const REST = 4;
/** Who has so much to read yet is asked to read it first. */
const MOST_UNREAD_BYTES = 64 * 1024;
const READING_MS = 100;

/** The messages of one client. They are handled one at a time, and between them those of all others. */
export class Inbox {
  private readonly waiting: Uint8Array[] = [];
  private isIdle = true;

  constructor(
    private readonly socket: WebSocket,
    private readonly handle: (bytes: Uint8Array) => void,
  ) {}

  add(bytes: Uint8Array) {
    this.waiting.push(bytes);
    if (this.waiting.length > MOST_WAITING) this.socket.pause();
    if (this.isIdle) setImmediate(() => this.next());
    this.isIdle = false;
  }

  private next() {
    const { readyState, bufferedAmount } = this.socket;
    if (readyState === WebSocket.OPEN && bufferedAmount > MOST_UNREAD_BYTES) {
      setTimeout(() => this.next(), READING_MS);
      return;
    }
    const bytes = this.waiting.shift();
    this.isIdle = !bytes;
    if (!bytes) {
      if (this.socket.isPaused) this.socket.resume();
      return;
    }

    const began = process.cpuUsage();
    this.handle(bytes);
    const took = workSince(began);
    if (took < MOMENT) setImmediate(() => this.next());
    else setTimeout(() => this.next(), took * REST);
  }
}

/** Milliseconds of the server's own work: what a busy machine does meanwhile is no client's fault. */
function workSince(began: NodeJS.CpuUsage): number {
  const { user, system } = process.cpuUsage(began);
  return (user + system) / 1000;
}
