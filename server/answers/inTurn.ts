import type { Allowance } from "../accounts/Allowance";
import { later } from "../store/Later";
import type { Answered } from "./handler";
import { tooOften } from "./outcome";

/** Answers a request once it is its sender's turn: nobody may send it without end. */
export const inTurn = (allowance: Allowance, who: string | number, answer: () => Answered) =>
  later(allowance.turn(who), (isHisTurn) => (isHisTurn ? answer() : tooOften));
