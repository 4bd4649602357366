import { type Check, isNumber, optional, recordOf } from "../core/utils/json";

const multiple = optional(isNumber);

/** A match's own multiples: what each bomb adds, and what the end of a deal adds by the places of the winners. */
export const isMatchMulConf = recordOf({
  bomb4Mul: multiple,
  bomb5Mul: multiple,
  bomb6Mul: multiple,
  bomb7Mul: multiple,
  bomb8Mul: multiple,
  bomb9Mul: multiple,
  bomb10Mul: multiple,
  strFlushMul: multiple,
  bombJMul: multiple,
  win1Mul: multiple,
  lose1Mul: multiple,
  win2Mul: multiple,
  lose2Mul: multiple,
  win3Mul: multiple,
  lose3Mul: multiple,
});
export type MatchMulConf = typeof isMatchMulConf extends Check<infer Conf> ? Conf : never;
