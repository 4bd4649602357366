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
  /** The first to come stands first. */
  private readonly clients = new Set<Client>();

  add(client: Client) {
    for (const other of this.clients) if (!other.isStranger) this.clients.delete(other);
    this.clients.add(client);
    const neighbours = [...this.clients].filter(({ address }) => address === client.address);
    if (neighbours.length > MOST_OF_ONE_ADDRESS) this.turnOut(neighbours[0]);
    if (this.clients.size > MOST) this.turnOut([...this.clients][0]);
  }

  private turnOut(client: Client | undefined) {
    if (!client) return;
    this.clients.delete(client);
    client.cutOff();
  }
}
