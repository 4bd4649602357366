import { neighbourhoodOf } from "./addresses";

/** More than people behind one address ever are at the same moment between the first word and the login. */
const MOST_OF_ONE_ADDRESS = 100;
const MOST = 1000;

interface Client {
  readonly address: string;
  /** There, and not logged in. */
  readonly isStranger: boolean;
  cutOff(): void;
}

/** Clients that have not said who they are. Who has done so for longest makes room, so nobody can keep others out. */
export class Strangers {
  /** With their neighbourhoods. The first to come stands first. */
  private readonly clients = new Map<Client, string>();

  add(client: Client) {
    for (const other of this.clients.keys()) if (!other.isStranger) this.clients.delete(other);
    const neighbourhood = neighbourhoodOf(client.address);
    this.clients.set(client, neighbourhood);
    const clients = [...this.clients];
    const neighbours = clients.filter(([, other]) => other === neighbourhood);
    if (neighbours.length > MOST_OF_ONE_ADDRESS) this.turnOut(neighbours[0]);
    if (this.clients.size > MOST) this.turnOut(clients[0]);
  }

  private turnOut([client]: [Client?, string?] = []) {
    if (!client) return;
    this.clients.delete(client);
    client.cutOff();
  }
}
