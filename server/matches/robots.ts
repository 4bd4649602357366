import { EGender } from "../../src/wire/accounts";
import { type Account, emptyAccount } from "../accounts/Account";
import { seeded } from "../random";
import { robotNames } from "../table/robots/names";
import { newCareer } from "../table/robots/newRobot";
import type { Contest } from "./Contest";

/** Robots' ids lie between these. */
const [FIRST_ROBOT, ROBOTS] = [10_000_000, 10_000_000];

export const isRobot = (id: number) => id >= FIRST_ROBOT && id < FIRST_ROBOT + ROBOTS;

/** The robots of an entry, by its place among all. */
export const robotsAt = ({ id, plan }: Contest, place: number): number[] =>
  Array.from(
    { length: plan.signType },
    (_, member) => FIRST_ROBOT + ((id * plan.most + place * plan.signType + member) % ROBOTS),
  );

/** The same one whenever somebody looks. */
export function robotOf(id: number): Account {
  const number = id - FIRST_ROBOT;
  const heads = Object.keys(robotNames).map(Number);
  const icon = heads[number % heads.length]!;
  const names = robotNames[icon]!;
  const nickname = names[Math.floor(number / heads.length) % names.length]!;
  return withFace({ id, nickname, gender: icon % 2 ? EGender.eMale : EGender.eFemale, icon });
}

/** A robot that takes the place of somebody, and looks like him. */
export function withFace({
  id,
  nickname,
  gender,
  icon,
}: Pick<Account, "id" | "nickname" | "gender" | "icon">): Account {
  return { ...emptyAccount(), ...newCareer(seeded(id)), id, nickname, gender, icon };
}
