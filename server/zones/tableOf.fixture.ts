/*
 * Builds a real table for tests, with its own store and clock, where one player sits among robots
 * and `moveNext` plays for whoever's turn it is. The house's awards do nothing except for
 * `keepGame`, so finished games can be read back from `games`.
 */
import { onTestFinished } from "vitest";
import { emptyAccount } from "../accounts/Account";
import { Clock } from "../Clock";
import { Games } from "../games/Games";
import type { Player } from "../players/Player";
import type { Random } from "../random";
import { openDatabase } from "../store/openDatabase";
import { Store } from "../store/Store";
import { mustMove, SEATS, viewOf } from "../table/deal";
import { atOnce } from "../table/pace";
import { move } from "../table/robots/move";
import { Table } from "../table/Table";
import { fullNameOf, zones } from "./content";
import { type Awards, GoldHouse } from "./GoldHouse";

export const OWN_ID = 7;

/** A table of a play type at which a player sits among robots and hears all through `send`. */
export function tableOf(playType: number, send: Player["send"], random: Random) {
  const store = new Store(openDatabase());
  const clock = new Clock(store);
  // This hook needs a running test, so `tableOf` can't be called outside one. The clock stops
  // before the store that it was given closes.
  onTestFinished(() => {
    clock.stop();
    store.close();
  });
  const games = new Games(store, clock);
  const account = { ...emptyAccount(), id: OWN_ID, gold: 1e12 };
  const player = { id: OWN_ID, account, clock, send, save() {} } as unknown as Player;
  // Seat 0 is the player's; a robot in seat 2 gets id 102. The spread gives each robot its own
  // gold, but nested objects would be shared with the player's account.
  const sitters = SEATS.map((seat) => ({
    account: seat ? { ...account, id: 100 + seat } : account,
    player: seat ? undefined : player,
  }));
  // The first room with doubling, so 50,000 is the least gold and 1000 the stake. A play type
  // without rooms would leave this undefined.
  const zone = zones.find((zone) => zone.playType === playType && zone.doubling)!;
  const awards: Awards = {
    offerHelp() {},
    offerAfterDeal() {},
    offerDuringDeal() {},
    tellTask() {},
    awardGrade() {},
    thankFriends() {},
    keepGame: (played, zone, won) => games.keep(played, fullNameOf(zone), won),
  };
  const house = new GoldHouse(zone, awards, clock);
  const table = new Table(house, { clock, random, store, manners: atOnce, react() {} }, sitters);
  return { table, games, account, clock, store };
}

/** Whoever has to, does what a robot would do. */
export const moveNext = (table: Table, random: Random) =>
  move(viewOf(table.deal, mustMove(table.deal)[0]!), table, random);
