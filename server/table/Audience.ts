import type { Player } from "../players/Player";
import { UndoMap } from "../store/UndoMap";
import type { House } from "./House";

/** Who watches where. Nobody watches at two places, and who plays watches nowhere. */
export class Audience {
  private readonly places = new UndoMap<Player, House>();

  /** From now on a player hears what is told at the tables of a house. */
  join(player: Player, house: House) {
    this.places.set(player, house);
  }

  /** Tells a player how the deal stands that he watches. False when there is none. */
  show(player: Player): boolean {
    const table = this.places.get(player)?.table;
    if (!table || table.isOver) return false;
    table.show(player);
    return true;
  }

  leave(player: Player) {
    const house = this.places.get(player);
    if (!house) return;
    this.places.delete(player);
    house.missSpectator?.(player);
  }

  /** There is nothing to see any more at the tables of a house. */
  dismiss(house: House) {
    for (const player of this.of(house)) this.places.delete(player);
  }

  of(house: House): Player[] {
    return [...this.places].filter(([, watched]) => watched === house).map(([player]) => player);
  }
}
