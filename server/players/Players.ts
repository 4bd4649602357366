import type { Account } from "../accounts/Account";
import type { Accounts } from "../accounts/Accounts";
import { Player } from "./Player";

/** Everybody who has logged in since the server started. */
export class Players {
  private readonly byId = new Map<number, Player>();

  constructor(private readonly accounts: Accounts) {}

  get(id: number): Player | undefined {
    return this.byId.get(id);
  }

  of(account: Account): Player {
    const player = this.byId.get(account.id) ?? new Player(account, this.accounts);
    this.byId.set(account.id, player);
    return player;
  }
}
