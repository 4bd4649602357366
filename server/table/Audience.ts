import type { Player } from "../players/Player";
import type { House } from "./House";

/** Who watches where. Nobody watches at two places, and who plays watches nowhere. */
export class Audience {
  private readonly places = new Map<Player, House>();

  /** From now on a player hears what is told at the tables of a house. */
  join(player: Player, house: House) {
    this.places.set(player, house);
  }

  leave(player: Player) {
    this.places.delete(player);
  }

  of(house: House): Player[] {
    return [...this.places].filter(([, watched]) => watched === house).map(([player]) => player);
  }
}
