import { EMatchMode } from "../../src/wire/matches";
import type { Plan } from "./Plan";

/** How a match goes, in the words of its rules. */
export const courseOf = ({ rounds, deals, mode }: Pick<Plan, "rounds" | "deals" | "mode">) =>
  `共${rounds}轮，每轮${deals}局，${mode === EMatchMode.eElimination ? "逐轮淘汰" : "按总积分排名"}。`;
