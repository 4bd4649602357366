import { ONCE_REGULAR } from "../login/content";
import { isRegular } from "../players/isRegular";
import type { Player } from "../players/Player";
import type { Plan } from "./Plan";

/** Accounts are free: a match with dear prizes is for those who have really played. */
export const whyNotYet = ({ isForRegulars, name }: Plan, player: Player) =>
  isForRegulars && !isRegular(player.account) ? `${ONCE_REGULAR}即可报名${name}` : undefined;
