import type { Clock } from "../Clock";
import { Crowd, type Guest } from "./Crowd";

/** More than people ever are at the same moment between the first word and the login. */
const MOST = 1000;

interface Client extends Guest {
  /** There, and not logged in. */
  readonly isStranger: boolean;
  cutOff(): void;
}

/** Clients that have not said who they are. Nobody can keep those from elsewhere out. */
export class Strangers {
  private readonly clients: Crowd<Client>;

  constructor(clock: Pick<Clock, "elapsed">) {
    this.clients = new Crowd(clock, MOST);
  }

  add(client: Client) {
    this.clients.keepOnly(({ isStranger }) => isStranger);
    this.clients.add(client)?.cutOff();
  }
}
