import { createServer } from "node:http";

const SECOND = 1000;

/** Nobody holds a line that he doesn't use. For what the game's own sockets may, see `Connection`. */
export function httpServer() {
  const server = createServer({
    headersTimeout: 10 * SECOND,
    requestTimeout: 30 * SECOND,
    connectionsCheckingInterval: 5 * SECOND,
  });
  // Who asks and then doesn't listen.
  server.timeout = 120 * SECOND;
  return server;
}
