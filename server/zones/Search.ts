import { RollMsgSchema } from "../../src/wire/messages";
import { done, type Outcome, refused, tooLittleGold } from "../answers/outcome";
import type { Player } from "../players/Player";
import type { Random } from "../random";
import { UndoMap } from "../store/UndoMap";
import { dealLesson, shuffle, sideOf } from "../table/deal";
import { within } from "../table/pace";
import { type Means, Table } from "../table/Table";
import type { Tables } from "../table/Tables";
import { passedTheLast, zones } from "./content";
import { type Awards, GoldHouse } from "./GoldHouse";
import { withRobots } from "./withRobots";

/** Who calls off more than one deal in this time has looked at his cards first. */
const CALL_OFF_PAUSE = 10 * 60_000;

/** Where a player wants his next cards. */
export type Wish = "any table" | "same table" | "lesson";

/** Leads players to tables with robots, where they play for gold. */
export class Search {
  private readonly houses;
  /** Calls off the search of those who wait for a table. */
  private readonly searching = new UndoMap<Player, () => void>();
  private readonly calledOff = new WeakMap<Player, number>();

  constructor(
    private readonly tables: Tables,
    private readonly means: Means,
    private readonly awards: Awards,
  ) {
    this.houses = new Map(zones.map((zone) => [zone.id, new GoldHouse(zone, awards, means.clock)]));
  }

  houseOf(zone: number): GoldHouse | undefined {
    return this.houses.get(zone);
  }

  /** Finds a table for a player, unless he still has a deal to play. */
  match(player: Player, house: GoldHouse, wish: Wish): Outcome | undefined {
    if (this.tables.resume(player)) return undefined;
    const refusal = this.whyNot(player, house);
    if (refusal) return refusal;

    this.stop(player);
    const { clock, manners, random } = this.means;
    const search = within(manners.searching, random) * 1000;
    this.searching.set(
      player,
      clock.after(search, () => this.seat(player, house, wish)),
    );
    return undefined;
  }

  private whyNot(player: Player, { zone: { least, most } }: GoldHouse): Outcome | undefined {
    const { gold } = player.account;
    if (gold < least) {
      this.awards.offerHelp(player);
      return tooLittleGold;
    }
    return most && gold > most ? refused("金币已超出本房间上限，请前往更高级的房间") : undefined;
  }

  /** A player doesn't want to play any more. His deal may have begun without his knowing. */
  cancel(player: Player): Outcome {
    this.stop(player);
    const table = this.tables.find(player)?.table;
    if (!table) return done();

    const now = this.means.clock.elapsed();
    const last = this.calledOff.get(player) ?? Number.NEGATIVE_INFINITY;
    const isTooSoon = !table.isLesson && now - last < CALL_OFF_PAUSE;
    // A friends' room or a match may have dealt meanwhile, and others want to play there.
    const isFound = table.house instanceof GoldHouse;
    if (!isFound || isTooSoon || !table.callOff()) return refused("牌局已经开始");
    this.tables.leave(table);
    if (!table.isLesson) this.calledOff.set(player, now);
    return done();
  }

  /** A player has gone for good, and nobody else plays at his tables. */
  forget(player: Player) {
    this.stop(player);
    for (const { table } of this.tables.placesOf(player)) {
      if (!(table.house instanceof GoldHouse)) continue;
      table.stop();
      this.tables.leave(table);
    }
  }

  private stop(player: Player) {
    this.searching.get(player)?.();
    this.searching.delete(player);
  }

  private seat(player: Player, house: GoldHouse, wish: Wish) {
    this.stop(player);
    if (this.tables.resume(player)) return;
    // He may have spent his gold meanwhile.
    const refusal = this.whyNot(player, house);
    if (refusal) return house.sendAway(player, refusal);
    const { means, tables } = this;
    const last = tables.lastOf(player);
    const known = wish === "same table" && last?.house === house ? last : undefined;
    const sitters = withRobots(known?.sitters ?? anySeat(player, means.random), house.zone, means);
    const table = known ?? new Table(house, means);
    const own = sitters.findIndex((sitter) => sitter.player === player);
    const deal = wish === "lesson" ? dealLesson(table.series, own, means.random) : undefined;
    tables.deal(table, sitters, deal);
    if (!deal) this.awards.tellTask(player);
    // Both sides are at 2 again, and the last result told only how many levels were won.
    const { passedBy } = table.series;
    if (passedBy === undefined) return;
    player.send(RollMsgSchema, { content: passedTheLast(passedBy === sideOf(own)) });
  }
}

/** At a new table the player takes any of the seats. */
const anySeat = (player: Player, random: Random) =>
  shuffle([{ account: player.account, player }, undefined, undefined, undefined], random);
