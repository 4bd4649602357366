import { once } from "node:events";
import { createServer, type IncomingMessage, type ServerResponse } from "node:http";
import type { AddressInfo } from "node:net";

/** Something else in the web that the game speaks with, at an address of its own. */
export abstract class Host {
  private readonly server = createServer((request, response) => this.serve(request, response));

  get address() {
    return `http://localhost:${(this.server.address() as AddressInfo).port}`;
  }

  async listen() {
    await once(this.server.listen(0, "localhost"), "listening");
  }

  close() {
    this.server.closeAllConnections();
    this.server.close();
  }

  protected abstract serve(request: IncomingMessage, response: ServerResponse): void;
}
