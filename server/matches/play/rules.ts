import type { PlayTypeRules } from "../../table/rules";
import type { Plan } from "../Plan";

/** Everybody climbs from 2 in each round, and bombs bring no more than their trick. */
export const rulesOf = ({ builder }: Plan): PlayTypeRules => ({
  levels: "climb",
  pack: "shuffled",
  partners: "fixed",
  hasTribute: !builder?.tributeLimit,
});
