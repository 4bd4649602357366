/*
 * Turns a finished deal into the series for the next one. Where levels climb, the side of the
 * previous deal's first finisher has just played its own level, so only that side can pass the
 * last level or use up a try at it. The old series is left as it was.
 */
import { ECardNumber } from "../../../src/rules";
import { houseRules, inForce } from "../rules";
import type { Deal } from "./Deal";
import type { Series } from "./Series";
import { sideOf } from "./seats";
import { finishedOf, winOf } from "./win";

const { eR2 } = ECardNumber;

/** Takes a series on from a deal that is over. */
export function climb(series: Series, deal: Deal): Series {
  const { levels: way, partners, lastLevel, triesAtLast } = inForce(series.rules);
  const pack = [...deal.fallen, ...deal.hands.flat()];
  const finished = partners === "fixed" ? finishedOf(deal) : [];
  const next = { ...series, deals: series.deals + 1, pack, finished, passedBy: undefined };
  if (way !== "climb") return next;

  const win = winOf(deal);
  const playing = sideOf(series.finished[0] ?? 0);
  const playsLast = series.levels[playing] === lastLevel;
  if (playsLast && win.side === playing && win.partnerPlace <= houseRules.partnerAtLast) {
    const anew = { levels: [eR2, eR2], triesAtA: [0, 0], finished: [] };
    return { ...next, ...anew, gained: win.levels, passedBy: playing };
  }

  const levels = series.levels.map((level, side) =>
    side === win.side ? Math.min(level + win.levels, lastLevel) : level,
  );
  // Taken after the cap and before the reset below: from 13 a win of three levels gains 1, and
  // winners who fall back from 14 to 2 gain 0, not -12.
  const gained = levels[win.side]! - series.levels[win.side]!;
  const triesAtA = series.triesAtA.map((tries, side) => tries + Number(playsLast && side === playing));
  if (playsLast && triesAtA[playing] === triesAtLast) {
    levels[playing] = eR2;
    triesAtA[playing] = 0;
  }
  return { ...next, levels, triesAtA, gained };
}
