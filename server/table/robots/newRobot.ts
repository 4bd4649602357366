import { EGender } from "../../../src/wire/accounts";
import { type Account, emptyAccount } from "../../accounts/Account";
import { pick, type Random } from "../../random";
import { within } from "../pace";
import type { Means } from "../Table";
import { robotNames } from "./names";

/** Robots' ids lie between these. Those of players are higher. */
const [FIRST_ID, LAST_ID] = [10_000_000, 20_000_000];

/** What a robot may have to spend. */
const PURSE = [30_000, 300_000] as const;

/** Somebody whose head isn't at the table yet. */
export function newRobot(
  heads: readonly (number | undefined)[],
  { random, store }: Pick<Means, "random" | "store">,
): Account {
  const known = Object.keys(robotNames).map(Number);
  const free = known.filter((head) => !heads.includes(head));
  const icon = pick(free, random);
  return {
    ...emptyAccount(),
    ...newCareer(random),
    id: FIRST_ID + (store.nextNumber("robots") % (LAST_ID - FIRST_ID)),
    nickname: pick(robotNames[icon]!, random),
    gender: icon % 2 ? EGender.eMale : EGender.eFemale,
    icon,
  };
}

/** What a robot seems to have played and won so far. */
export function newCareer(random: Random): Pick<Account, "gold" | "played" | "won" | "first"> {
  const played = Math.floor(within([50, 2000], random));
  const won = Math.floor(played * within([0.4, 0.6], random));
  const first = Math.floor(won * within([0.4, 0.6], random));
  return { gold: Math.floor(within(PURSE, random)), played, won, first };
}
