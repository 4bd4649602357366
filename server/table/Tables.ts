import type { Account } from "../accounts/Account";
import { done, type Outcome, refused, tooLittleGold } from "../answers/outcome";
import type { Player } from "../players/Player";
import type { Players } from "../players/Players";
import type { Zone } from "../zones/content";
import { dealLesson, type Seat, shuffle } from "./deal";
import { openDealsIn } from "./OpenDeal";
import { within } from "./pace";
import { withRobots } from "./robots/withRobots";
import { type House, Table } from "./Table";
import { payBack, tableOf } from "./takeUp";

/** Who calls off more than one deal in this time has looked at his cards first. */
const CALL_OFF_PAUSE = 10 * 60_000;

/** Where a player wants his next cards. */
export type Wish = "any table" | "same table" | "lesson";

/** A player's place at a table. */
interface Place {
  table: Table;
  seat: Seat;
}

/** Leads players to tables with robots, and knows where they sit. */
export class Tables {
  private readonly byPlayer = new WeakMap<Player, Table>();
  /** Calls off the search of those who wait for a table. */
  private readonly searching = new Map<Player, () => void>();
  private readonly calledOff = new WeakMap<Player, number>();

  constructor(private readonly house: House) {}

  /** Goes on with what was played when the server ended. What can't go on is paid back. */
  takeUp(players: Players) {
    const openDeals = openDealsIn(this.house.store);
    for (const [playId, stored] of openDeals.all()) {
      const table = tableOf(stored, this.house, players);
      if (!table) {
        payBack(stored, players);
        openDeals.delete(playId);
        continue;
      }
      for (const { player } of table.sitters) if (player) this.byPlayer.set(player, table);
      table.takeUp(Number(playId));
    }
  }

  /** A player's place in a deal that is not over: in the given one, or in whichever he has. */
  find(player: Player, playId?: number): Place | undefined {
    const table = this.byPlayer.get(player);
    if (!table || table.isOver || (playId !== undefined && playId !== table.playId)) return undefined;
    return { table, seat: table.sitters.findIndex((sitter) => sitter.player === player) };
  }

  /** Players look each other up. Robots are known at their table only. */
  robotBeside(player: Player, id: number): Account | undefined {
    return this.byPlayer.get(player)?.sitters.find(({ account }) => account.id === id)?.account;
  }

  /** Takes a player back to a deal that is not over. False when he has none. */
  resume(player: Player): boolean {
    const place = this.find(player);
    place?.table.resume(place.seat);
    return !!place;
  }

  /** Finds a table for a player, unless he still has a deal to play. */
  match(player: Player, zone: Zone, wish: Wish): Outcome | undefined {
    if (this.resume(player)) return undefined;
    const { clock, manners, random, offerHelp } = this.house;
    const { gold } = player.account;
    if (gold < zone.least) {
      offerHelp(player);
      return tooLittleGold;
    }
    if (zone.most && gold > zone.most) return refused("金币已超出本房间上限，请前往更高级的房间");

    this.stopSearch(player);
    const search = within(manners.searching, random) * 1000;
    this.searching.set(
      player,
      clock.after(search, () => this.seat(player, zone, wish)),
    );
    return undefined;
  }

  /** A player doesn't want to play any more. His deal may have begun without his knowing. */
  cancel(player: Player): Outcome {
    this.stopSearch(player);
    const table = this.find(player)?.table;
    if (!table) return done();

    const now = this.house.clock.elapsed();
    const last = this.calledOff.get(player) ?? Number.NEGATIVE_INFINITY;
    const isTooSoon = !table.isLesson && now - last < CALL_OFF_PAUSE;
    if (isTooSoon || !table.callOff()) return refused("牌局已经开始");
    this.byPlayer.delete(player);
    if (!table.isLesson) this.calledOff.set(player, now);
    return done();
  }

  private stopSearch(player: Player) {
    this.searching.get(player)?.();
    this.searching.delete(player);
  }

  private seat(player: Player, zone: Zone, wish: Wish) {
    this.searching.delete(player);
    const { random, store } = this.house;
    const last = this.byPlayer.get(player);
    const table = wish === "same table" && last?.zone === zone ? last : this.open(zone, player);
    this.byPlayer.set(player, table);
    const sitters = withRobots(table.sitters, zone, this.house);
    const learner = sitters.findIndex((sitter) => sitter.player === player);
    const deal = wish === "lesson" ? dealLesson(table.match, learner, random) : undefined;
    table.start(store.nextNumber("deals"), sitters, deal);
  }

  /** A new table, at which the player takes any seat. */
  private open(zone: Zone, player: Player): Table {
    const { random } = this.house;
    const seats = shuffle([{ account: player.account, player }, undefined, undefined, undefined], random);
    return new Table(zone, withRobots(seats, zone, this.house), this.house);
  }
}
