import { EMatchMode, EMatchScoreType } from "../../src/wire/matches";
import type { Plan } from "./Plan";
import { POINTS_FOR_A_WIN } from "./play/score";

type Course = Pick<Plan, "rounds" | "deals" | "mode" | "scoreType">;

/** How a match goes, and what decides it, by the names that its rankings have for that. */
export function courseOf({ rounds, deals, mode, scoreType }: Course): string {
  const cut = mode === EMatchMode.eElimination ? "，每轮排名前一半晋级（凑满整桌）" : "";
  const [points, worth] =
    scoreType === EMatchScoreType.eBaseScore ? ["积分", ""] : ["场分", `每胜一局得${POINTS_FOR_A_WIN}场分，`];
  const order = `按${points}排名；${points}相同时比较级差分，即升级数减去对手级差分`;
  return `共${rounds}轮，每轮${deals}局${cut}。${worth}${order}。`;
}
