import type { WebSocket } from "ws";

/** More than an honest client ever has on the way; the rest waits in the network. */
const MOST_WAITING = 64;

type Handle = (bytes: Uint8Array) => void;

/** Handles one message of each client in turn: who sends a thousand waits for those who send one. */
export class Turns {
  private queue: Inbox[] = [];

  inbox(socket: WebSocket, handle: Handle) {
    return new Inbox(socket, handle, (inbox) => {
      if (this.queue.push(inbox) === 1) setImmediate(() => this.go());
    });
  }

  private go() {
    const round = this.queue;
    this.queue = [];
    for (const inbox of round) inbox.next();
  }
}

class Inbox {
  private readonly waiting: Uint8Array[] = [];

  constructor(
    private readonly socket: WebSocket,
    private readonly handle: Handle,
    private readonly queue: (inbox: Inbox) => void,
  ) {}

  add(bytes: Uint8Array) {
    this.waiting.push(bytes);
    if (this.waiting.length === 1) this.queue(this);
    if (this.waiting.length > MOST_WAITING) this.socket.pause();
  }

  next() {
    const bytes = this.waiting.shift();
    if (bytes) this.handle(bytes);
    if (this.waiting.length) this.queue(this);
    else if (this.socket.isPaused) this.socket.resume();
  }
}
