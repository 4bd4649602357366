import { type Account, emptyAccount } from "../../accounts/Account";
import { genderOf } from "../../profile/content";
import { type Random, seeded } from "../../random";
import { within } from "../pace";
import { robotNames } from "./names";

/** So many robots there are, with ids from the first on. Those of players are higher. */
const [FIRST_ID, ROBOTS] = [10_000_000, 10_000_000];

/** What a robot may have to spend. */
const PURSE = [30_000, 300_000] as const;

export const isRobot = (id: number) => id >= FIRST_ID && id < FIRST_ID + ROBOTS;
export const robotId = (no: number) => FIRST_ID + (no % ROBOTS);

/** The same one whenever somebody looks, with what he seems to have played and won so far. */
export function robotOf(id: number): Account {
  const heads = Object.keys(robotNames).map(Number);
  const icon = heads[id % heads.length]!;
  const names = robotNames[icon]!;
  const nickname = names[Math.floor(id / heads.length) % names.length]!;

  const random = seeded(id);
  const played = Math.floor(within([50, 2000], random));
  const won = Math.floor(played * within([0.4, 0.6], random));
  const first = Math.floor(won * within([0.4, 0.6], random));
  const gold = Math.floor(within(PURSE, random));
  return { ...emptyAccount(), id, nickname, gender: genderOf(icon), icon, played, won, first, gold };
}

/** Any one whose head isn't at the table yet. */
export function newRobot(heads: readonly (number | undefined)[], random: Random): Account {
  const robot = robotOf(robotId(Math.floor(random() * ROBOTS)));
  return heads.includes(robot.icon) ? newRobot(heads, random) : robot;
}

/** One that takes a player's place, and looks like him. */
export const standInFor = ({ id, nickname, gender, icon }: Account): Account => ({
  ...robotOf(id),
  nickname,
  gender,
  icon,
});
