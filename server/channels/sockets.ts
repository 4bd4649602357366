/*
 * Lets the game's WebSocket clients in on an HTTP server that already exists. Each upgraded socket
 * gets a connection and an inbox; its messages go through the inbox, and one `Turns` shared by all
 * sockets decides when the connection hears them.
 */
import type { IncomingMessage, Server } from "node:http";
import { WebSocketServer } from "ws";
import { MAX_REQUEST_BYTES } from "../../src/wire/frame";
import type { Services } from "../Services";
import { Connection } from "./Connection";
import { Turns } from "./Turns";

/** Takes the clients' sockets on the port that serves the page. */
export function acceptSockets(server: Server, services: Services) {
  // With `noServer` the library listens to nothing itself, so the upgrades have to be handed to it
  // below.
  const sockets = new WebSocketServer({ noServer: true, maxPayload: MAX_REQUEST_BYTES });
  const turns = new Turns();

  server.on("upgrade", (request, stream, head) => {
    // The page's own tools ask for a protocol, the game doesn't.
    if (request.headers["sec-websocket-protocol"]) return;
    sockets.handleUpgrade(request, stream, head, (socket) => {
      const connection = new Connection(socket, addressOf(request), services);
      const inbox = turns.inbox(socket, (bytes) => connection.hear(bytes));
      socket.on("message", (data) => inbox.add(data as Buffer));
      socket.on("close", () => connection.end());
      // An "error" event without a listener would be thrown and could end the process. Terminating
      // leads to "close", which ends the connection.
      socket.on("error", () => socket.terminate());
    });
  });

  return {
    close() {
      // Closing a `WebSocketServer` only stops new clients and leaves open sockets alone, so they
      // are cut first.
      for (const socket of sockets.clients) socket.terminate();
      sockets.close();
    },
  };
}

function addressOf({ socket }: IncomingMessage): string {
  return (socket.remoteAddress ?? "").replace(/^::ffff:/, "");
}
