import { cards } from "../../../src/rules/cards.fixture";
import { EGuandanPlayType } from "../../../src/wire/table";
import { playTypeRules } from "../rules";
import type { Deal } from "./Deal";
import { noTribute } from "./tribute";

export const classic = playTypeRules[EGuandanPlayType.eGdClassic]!;

/** A deal at level 2 in which seat 0 is to lead, with the hands written down: "5D 5C", "TS", ... */
export const dealOf = (hands: readonly string[], changes: Partial<Deal> = {}): Deal => ({
  rules: classic,
  level: 2,
  bombSequence: false,
  phase: "play",
  hands: hands.map(cards),
  doubled: [null, null, null, null],
  places: [0, 0, 0, 0],
  tribute: noTribute,
  turn: 0,
  top: undefined,
  bombs: 1,
  fallen: [],
  trump: undefined,
  ...changes,
});
