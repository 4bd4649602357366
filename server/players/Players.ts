import type { Account } from "../accounts/Accounts";
import { Player } from "./Player";

/** Everybody who has logged in since the server started. */
export class Players {
  private readonly byId = new Map<number, Player>();

  of(account: Account): Player {
    let player = this.byId.get(account.id);
    if (!player) {
      player = new Player(account);
      this.byId.set(account.id, player);
    }
    return player;
  }

  get(id: number): Player | undefined {
    return this.byId.get(id);
  }
}
