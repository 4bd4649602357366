import type { Account } from "../accounts/Account";
import type { Player } from "../players/Player";
import type { Players } from "../players/Players";
import { secretNumber } from "../store/secretNumber";
import { onFailure } from "../store/undo";
import { Audience } from "./Audience";
import type { Deal, Seat } from "./deal";
import type { House, HouseName } from "./House";
import { openDealsIn } from "./OpenDeal";
import type { Sitter } from "./Sitter";
import type { Means, Table } from "./Table";
import { payAllBack, tableOf } from "./takeUp";

/** A player's place at a table. */
interface Place {
  table: Table;
  seat: Seat;
}

/** What a house needs of the server: the same as its tables, and who plays where. */
export interface HouseMeans extends Means {
  players: Players;
  tables: Tables;
}

/** Knows who sits where, and who watches. Nobody plays at two tables. */
export class Tables {
  readonly audience = new Audience();
  private readonly byPlayer = new WeakMap<Player, Table>();
  /** With those from which he was called away, as long as they play. */
  private readonly allOf = new WeakMap<Player, readonly Table[]>();

  constructor(private readonly means: Means) {}

  /** Goes on with what was played when the server ended. What can't go on is paid back. */
  takeUp(players: Players, houseOf: (name: HouseName) => House | undefined) {
    const openDeals = openDealsIn(this.means.store);
    // Whoever sits at two tables has left the older one.
    for (const [playId, stored] of openDeals.all().sort(([a], [b]) => Number(a) - Number(b))) {
      this.means.clock.soon((failures) => {
        const house = houseOf(stored);
        const table = failures ? undefined : tableOf(stored, house, this.means, players);
        if (!table) {
          payAllBack(stored, players);
          house?.breakOff([]);
          openDeals.delete(playId);
          return;
        }
        for (const { player } of table.sitters) if (player) this.seat(player, table);
        table.takeUp(Number(playId));
      });
    }
  }

  /** A player's place in a deal that is not over: in the given one, or in whichever he has. */
  find(player: Player, playId?: number): Place | undefined {
    const table = this.byPlayer.get(player);
    if (!table || !isOpen(table) || (playId !== undefined && playId !== table.playId)) return undefined;
    return { table, seat: seatOf(player, table) };
  }

  /** All deals in which a player has a place, though he plays only one of them himself. */
  placesOf(player: Player): Place[] {
    const open = (this.allOf.get(player) ?? []).filter(isOpen);
    return open.map((table) => ({ table, seat: seatOf(player, table) })).filter(({ seat }) => seat >= 0);
  }

  /** Where a player sits, or has sat last. */
  lastOf(player: Player): Table | undefined {
    return this.byPlayer.get(player);
  }

  /** Whether the player knows somebody only by his seat. */
  hidesFrom(player: Player, id: number): boolean {
    const table = this.byPlayer.get(player);
    if (!table?.house.hidesNames || id === player.id) return false;
    return table.sitters.some(({ account }) => account.id === id);
  }

  /** Players look each other up. Robots are known at their table and in their room only. */
  robotBeside(player: Player, id: number): Account | undefined {
    return this.byPlayer.get(player)?.sitters.find(({ account }) => account.id === id)?.account;
  }

  /** Takes a player back to a deal that is not over. False when he has none. */
  resume(player: Player): boolean {
    const place = this.find(player);
    place?.table.resume(place.seat);
    return !!place;
  }

  /** Deals the cards for the next game of these four. Whom it calls away from another deal, for him the server plays there. */
  deal(table: Table, sitters: readonly Sitter[], deal?: Deal) {
    for (const { player } of sitters) {
      if (!player) continue;
      const other = this.find(player);
      other?.table.callAway(other.seat);
      this.seat(player, table);
      this.audience.leave(player);
    }
    table.start(secretNumber(this.means.store, "deals"), sitters, deal);
  }

  /** A player leaves his deal for good, and a robot takes his place. */
  replace(player: Player, robot: Account) {
    const place = this.find(player);
    this.seat(player, undefined);
    place?.table.replace(place.seat, robot);
  }

  /** A player has gone for good from wherever he has a place. */
  forget(player: Player, robot: Account) {
    for (const { table, seat } of this.placesOf(player)) table.replace(seat, robot);
    this.seat(player, undefined);
  }

  /** Nobody has a place there any more. Who was called away to another table meanwhile keeps that one. */
  leave(table: Table) {
    for (const { player } of table.sitters) {
      if (player && this.byPlayer.get(player) === table) this.seat(player, undefined);
    }
  }

  private seat(player: Player, table: Table | undefined) {
    const last = this.byPlayer.get(player);
    onFailure(() => this.seat(player, last));
    if (!table) return void this.byPlayer.delete(player);
    this.byPlayer.set(player, table);
    const others = this.placesOf(player).map((place) => place.table);
    this.allOf.set(player, [...new Set([table, ...others])]);
  }
}

const isOpen = (table: Table) => !!table.playId && !table.isOver;
const seatOf = (player: Player, { sitters }: Table) =>
  sitters.findIndex((sitter) => sitter.player === player);
