import type { Accounts } from "./accounts/Accounts";
import type { Attempts } from "./accounts/Attempts";
import type { Clock } from "./Clock";
import type { Channels } from "./channels/Channels";
import type { Players } from "./players/Players";

/** What a request may need beside the player who sent it. */
export interface Services {
  clock: Clock;
  accounts: Accounts;
  attempts: Attempts;
  channels: Channels;
  players: Players;
}
