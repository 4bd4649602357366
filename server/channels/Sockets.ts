import type { IncomingMessage, Server } from "node:http";
import type { BlockList } from "node:net";
import type { Duplex } from "node:stream";
import { type WebSocket, WebSocketServer } from "ws";
import { MAX_REQUEST_BYTES } from "../../src/wire/frame";
import type { Services } from "../Services";
import { addressOf } from "./addresses";
import { type Answer, Connection } from "./Connection";
import { Inbox } from "./Inbox";
import { isWelcome } from "./isWelcome";
import { Strangers } from "./Strangers";

/** Takes the clients' sockets on the port that serves the page. */
export class Sockets {
  private readonly sockets = new WebSocketServer({
    noServer: true,
    maxPayload: MAX_REQUEST_BYTES,
    verifyClient: ({ req }: { req: IncomingMessage }) => isWelcome(req, this.origins),
  });
  private readonly strangers;
  private isDown = false;

  constructor(
    private readonly server: Server,
    private readonly services: Services,
    private readonly answer: Answer,
    /** Pages elsewhere that may play here, as browsers name their origins. */
    private readonly origins: readonly string[],
    private readonly proxies: BlockList,
  ) {
    this.strangers = new Strangers(services.clock);
    server.on("upgrade", (request, stream, head) => this.take(request, stream, head));
  }

  /** Cuts every client off, as a bad network does. They may come back at once, or once the network is up again. */
  drop({ stayDown = false } = {}) {
    this.isDown = stayDown;
    for (const socket of this.sockets.clients) socket.terminate();
  }

  bringUp() {
    this.isDown = false;
  }

  close() {
    this.drop();
    this.sockets.close();
  }

  private take(request: IncomingMessage, stream: Duplex, head: Buffer) {
    // While developing, the page's tools listen too. Their sockets name a protocol, the game's don't.
    if (request.headers["sec-websocket-protocol"] && this.server.listenerCount("upgrade") > 1) return;
    if (this.isDown) {
      stream.destroy();
      return;
    }
    this.sockets.handleUpgrade(request, stream, head, (socket) =>
      this.connect(socket, addressOf(request, this.proxies)),
    );
  }

  private connect(socket: WebSocket, address: string) {
    const connection = new Connection(socket, address, this.services, this.answer);
    this.strangers.add(connection);
    const inbox = new Inbox(socket, (bytes) => connection.hear(bytes));
    socket.on("message", (data) => inbox.add(data as Buffer));
    socket.on("close", () => connection.end());
    socket.on("error", () => socket.terminate());
  }
}
