import { statesOf } from "./Stop";

/** Eight friends at two tables, from the first seat to the last score. */
export const stops = statesOf("duplicate", [
  ...["alone", "gathering", "guest", "between", "playing"],
  ...["oneDeal", "unfinished", "finished", "manyDeals", "otherTable", "review", "current"],
]);
