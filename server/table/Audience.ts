import type { Player } from "../players/Player";
import { Index } from "../store/Index";
import type { House } from "./House";

/** Who watches where. Nobody watches at two places, and who plays watches nowhere. */
export class Audience {
  private readonly byHouse = new Index<House, Player>();

  /** From now on a player hears what is told at the tables of a house. */
  join(player: Player, house: House) {
    const last = this.houseOf(player);
    this.byHouse.enter(player, [house]);
    if (last !== house) last?.missSpectator?.(player);
  }

  /** Where a player watches. */
  houseOf(player: Player): House | undefined {
    const [house] = this.byHouse.keysOf(player);
    return house;
  }

  /** Tells a player how the deal stands that he watches. False when there is none. */
  show(player: Player): boolean {
    const table = this.houseOf(player)?.table;
    if (!table || table.isOver) return false;
    table.show(player);
    return true;
  }

  leave(player: Player) {
    const house = this.houseOf(player);
    this.byHouse.drop(player);
    house?.missSpectator?.(player);
  }

  /** There is nothing to see any more at the tables of a house. */
  dismiss(house: House) {
    for (const player of this.of(house)) this.byHouse.drop(player);
  }

  of(house: House): Player[] {
    return this.byHouse.find(house);
  }
}
