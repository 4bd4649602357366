import { once } from "node:events";
import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { Accounts } from "./accounts/Accounts";
import { Attempts } from "./accounts/Attempts";
import { Clock } from "./Clock";
import { Channels } from "./channels/Channels";
import { acceptSockets } from "./channels/sockets";
import { serveFiles } from "./http/static";
import { Players } from "./players/Players";
import type { Services } from "./Services";

export interface ServerOptions {
  /** 0 takes any that is free. */
  port?: number;
  /** Builds the page as it is asked for, and again with every change of its source. */
  live?: boolean;
  /** The file that keeps the accounts. Without it they end with the process. */
  accountsFile?: string;
  /** How much faster than everybody's the server's clock runs. */
  speed?: number;
}

/** One process for the page, its pictures and sounds, and the game. */
export async function startServer({ port = 0, live = false, accountsFile, speed }: ServerOptions = {}) {
  const clock = new Clock(speed);
  const services: Services = {
    clock,
    accounts: await Accounts.open(accountsFile),
    attempts: new Attempts(clock),
    channels: new Channels(clock),
    players: new Players(),
  };

  const server = createServer();
  server.on("request", live ? await (await import("./http/live")).serveLive(server) : serveFiles);
  const sockets = acceptSockets(server, services);
  server.listen(port);
  await once(server, "listening");

  return {
    ...services,
    address: `http://localhost:${(server.address() as AddressInfo).port}/`,
    async close() {
      server.close();
      sockets.close();
      server.closeAllConnections();
      clock.stop();
      await services.accounts.save();
      if (server.listening) await once(server, "close");
    },
  };
}
