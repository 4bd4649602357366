import { within } from "../table/pace";
import { newRobot } from "../table/robots/robotOf";
import type { Sitter } from "../table/Sitter";
import type { Means } from "../table/Table";
import type { Zone } from "./content";

/** What the richest robots bring to a room without an upper bound, as a multiple of its least. */
const RICH = 10;

/** Robots take the free seats, and those of robots who can't afford another game. */
export function withRobots(sitters: readonly (Sitter | undefined)[], zone: Zone, means: Means): Sitter[] {
  const { least, most } = zone;
  const stays = ({ player, account }: Sitter) => player || account.gold >= least;
  const heads = sitters.map((sitter) => sitter?.account.icon);
  return sitters.map((sitter, seat) => {
    if (sitter && stays(sitter)) return sitter;
    const account = newRobot(heads, means.random);
    account.gold = Math.floor(within([least * 3, most || least * RICH], means.random));
    heads[seat] = account.icon;
    return { account };
  });
}
