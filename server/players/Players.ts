import type { Account } from "../accounts/Account";
import type { Accounts } from "../accounts/Accounts";
import type { Clock } from "../Clock";
import { Shared } from "../store/Shared";
import { Player } from "./Player";

/** Everybody who has an account. Only those whom somebody holds are in memory: a channel, or a table. */
export class Players {
  private readonly present = new Shared<number, Player>();

  constructor(
    private readonly accounts: Accounts,
    private readonly clock: Clock,
  ) {}

  get(id: number): Player | undefined {
    const account = this.accounts.get(id);
    return account && this.of(account);
  }

  of(account: Account): Player {
    const player = this.present.get(account.id);
    return player?.account === account ? player : this.add(new Player(account, this.accounts, this.clock));
  }

  private add(player: Player): Player {
    this.present.set(player.id, player);
    return player;
  }
}
