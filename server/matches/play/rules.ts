import { type PlayTypeRules, playTypeRules } from "../../table/rules";
import type { Plan } from "../Plan";

/** Everybody climbs from 2 in each round, and bombs bring no more than their trick. */
const classic = { levels: "climb", pack: "shuffled", partners: "fixed" } as const;

export const rulesOf = ({ builder, playType }: Plan): PlayTypeRules => ({
  ...(playType ? playTypeRules[playType]! : classic),
  hasTribute: !builder?.tributeLimit,
});
