import { once } from "node:events";
import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { serveFiles } from "./http/static";

export interface ServerOptions {
  /** 0 takes any that is free. */
  port?: number;
  /** Builds the page as it is asked for, and again with every change of its source. */
  live?: boolean;
}

/** One process for the page, its pictures and its sounds. */
export async function startServer({ port = 0, live = false }: ServerOptions = {}) {
  const server = createServer();
  server.on("request", live ? await (await import("./http/live")).serveLive(server) : serveFiles);
  server.listen(port);
  await once(server, "listening");
  return {
    address: `http://localhost:${(server.address() as AddressInfo).port}/`,
    async close() {
      server.close();
      server.closeAllConnections();
      await once(server, "close");
    },
  };
}
