import { done, type Outcome, refused, tooLittleGold } from "../answers/handler";
import type { Zone } from "../content/zones";
import type { Player } from "../players/Player";
import type { Seat } from "./deal";
import { newRobot } from "./robots/newRobot";
import { type House, type Sitter, Table } from "./Table";

/** A player's place at a table. */
interface Place {
  table: Table;
  seat: Seat;
}

/** Leads players to tables, and knows where they sit. */
export class Tables {
  private readonly byPlayer = new Map<Player, Table>();
  /** Calls off the search of those who wait for a table. */
  private readonly searching = new Map<Player, () => void>();
  private lastPlayId: number;

  constructor(private readonly house: House) {
    // Higher than before a restart: clients tell deals apart by it.
    this.lastPlayId = house.clock.now();
  }

  /** A player's place in a deal that is not over, if he has one: in the one given, or in any. */
  find(player: Player, playId?: number): Place | undefined {
    const table = this.byPlayer.get(player);
    if (!table || table.isOver || table.playId !== (playId ?? table.playId)) return undefined;
    return { table, seat: table.sitters.findIndex((sitter) => sitter.player === player) };
  }

  /** Finds a table for a player. With `stays` he plays on where he sits, if he can. */
  match(player: Player, zone: Zone, stays: boolean): Outcome | undefined {
    if (this.resume(player)) return undefined;
    const { gold } = player.account;
    if (gold < zone.least) return tooLittleGold("金币不足");
    if (zone.most && gold > zone.most) return refused("金币超出本房间上限，请前往更高级的房间");

    this.searching.get(player)?.();
    const [shortest, longest] = this.house.waits.matching;
    const wait = shortest + this.house.random() * (longest - shortest);
    this.searching.set(
      player,
      this.house.clock.after(wait * 1000, () => this.seat(player, zone, stays)),
    );
    return undefined;
  }

  /** Calls off a search. A deal that began while the player gave up is called off too. */
  cancel(player: Player): Outcome {
    this.searching.get(player)?.();
    this.searching.delete(player);
    return done();
  }

  /** Takes a player back to a deal that is not over. */
  resume(player: Player): boolean {
    const place = this.find(player);
    place?.table.resume(place.seat);
    return !!place;
  }

  private seat(player: Player, zone: Zone, stays: boolean) {
    this.searching.delete(player);
    const old = this.byPlayer.get(player);
    const table =
      stays && old?.zone === zone ? old : new Table(zone, [{ account: player.account, player }], this.house);
    this.byPlayer.set(player, table);
    this.fillWithRobots(table);
    table.start(++this.lastPlayId);
  }

  /** Robots who have run out of gold make room for others. */
  private fillWithRobots(table: Table) {
    const { zone, sitters } = table;
    const stay = (sitter: Sitter | undefined) => sitter?.player || (sitter?.account.gold ?? 0) >= zone.least;
    for (let seat = 0; seat < 4; seat++) {
      if (stay(sitters[seat])) continue;
      const heads = sitters.map(({ account }) => account.icon);
      sitters[seat] = { account: newRobot(zone, heads, this.house.random) };
    }
  }
}
