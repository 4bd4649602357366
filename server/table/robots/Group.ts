import type { Strength } from "../../../src/rules";

/** Cards of a hand that belong together, as the play that they make. */
export interface Group extends Strength {
  cards: readonly number[];
}
