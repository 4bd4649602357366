import { EGender } from "../../../src/wire/enums";
import { type Account, emptyAccount } from "../../accounts/Account";
import type { Zone } from "../../zones/content";
import { within } from "../pace";
import type { Sitter } from "../Sitter";
import type { House } from "../Table";
import { robotNames } from "./names";

/** Robots' ids lie between these. Those of players are higher. */
const [FIRST_ID, LAST_ID] = [10_000_000, 20_000_000];

/** What the richest robots bring to a room without an upper bound, as a multiple of its least. */
const RICH = 10;

/** Robots take the free seats, and those of robots who can't afford another game. */
export function withRobots(sitters: readonly (Sitter | undefined)[], zone: Zone, house: House): Sitter[] {
  const stays = ({ player, account }: Sitter) => player || account.gold >= zone.least;
  const heads = sitters.map((sitter) => sitter?.account.icon);
  return sitters.map((sitter, seat) => {
    if (sitter && stays(sitter)) return sitter;
    const account = newRobot(zone, heads, house);
    heads[seat] = account.icon;
    return { account };
  });
}

/** Somebody whose head isn't at the table yet. */
function newRobot(
  { least, most }: Zone,
  heads: readonly (number | undefined)[],
  { random, store }: House,
): Account {
  const pick = <T>(from: readonly T[]) => from[Math.floor(random() * from.length)]!;
  const free = Object.keys(robotNames).map(Number);
  const icon = pick(free.filter((head) => !heads.includes(head)));
  const played = Math.floor(within([50, 2000], random));
  const won = Math.floor(played * within([0.4, 0.6], random));
  return {
    ...emptyAccount(),
    id: FIRST_ID + (store.nextNumber("robots") % (LAST_ID - FIRST_ID)),
    nickname: pick(robotNames[icon]!),
    gender: icon % 2 ? EGender.eMale : EGender.eFemale,
    icon,
    gold: Math.floor(within([least * 3, most || least * RICH], random)),
    played,
    won,
    first: Math.floor(won * within([0.4, 0.6], random)),
  };
}
