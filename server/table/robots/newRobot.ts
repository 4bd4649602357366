import { EGender } from "../../../src/wire/enums";
import { type Account, emptyAccount } from "../../accounts/Account";
import { robotNames } from "../../content/robots";
import type { Zone } from "../../content/zones";
import type { Random } from "../../random";

/** Accounts of players have higher numbers. */
let lastId = 10_000_000;

/** What the richest robots bring to a room without an upper bound, as a multiple of its least. */
const RICH = 10;

/** Somebody to play with, whose head isn't at the table yet. */
export function newRobot(zone: Zone, heads: readonly number[], random: Random): Account {
  const pick = <T>(from: readonly T[]) => from[Math.floor(random() * from.length)]!;
  const icon = pick(
    Object.keys(robotNames)
      .map(Number)
      .filter((head) => !heads.includes(head)),
  );
  const played = 50 + Math.floor(random() * 2000);
  const won = Math.floor(played * (0.4 + random() * 0.2));
  const most = zone.most || zone.least * RICH;
  return {
    ...emptyAccount(),
    id: ++lastId,
    nickname: pick(robotNames[icon]!),
    gender: icon % 2 ? EGender.eMale : EGender.eFemale,
    icon,
    gold: Math.floor(zone.least + (0.3 + 0.6 * random()) * (most - zone.least)),
    played,
    won,
    first: Math.floor(won * 0.6),
  };
}
