/*
 * Plays 3000 deals to their end without a pause and reports the average time of one, dealing and
 * the step to the next deal included.
 */
import { seeded } from "../server/random";
import { climb, newSeries, startDeal } from "../server/table/deal";
import { playOut } from "../server/table/robots/move";
import { playTypeRules } from "../server/table/rules";
import { EGuandanPlayType } from "../src/wire/table";
import type { Report } from "./report";

const DEALS = 3000;

/** Whole deals with four robots, without a table around them. */
export default async function deals(report: Report) {
  // A fixed seed gives each run the same random numbers, so that times of different runs can be
  // compared.
  const random = seeded(1);
  let series = newSeries(playTypeRules[EGuandanPlayType.eGdClassic]!, random);
  const start = performance.now();
  for (let count = 0; count < DEALS; count++) {
    const deal = startDeal(series, false, random);
    playOut(deal, random);
    series = climb(series, deal);
  }
  // 10,000 a minute.
  report("a whole deal of four robots", (performance.now() - start) / DEALS, "ms", 6);
}
