import { ECardNumber } from "../../../src/rules";
import { houseRules, inForce } from "../rules";
import type { Deal } from "./Deal";
import type { Match } from "./Match";
import { sideOf } from "./seats";
import { finishedOf, winOf } from "./win";

const { eR2 } = ECardNumber;

/** Takes a match on from a deal that is over. */
export function climb(match: Match, deal: Deal): Match {
  const { levels: way, partners, lastLevel, triesAtLast } = inForce(match.rules);
  const pack = [...deal.fallen, ...deal.hands.flat()];
  const finished = partners === "fixed" ? finishedOf(deal) : [];
  const next = { ...match, deals: match.deals + 1, pack, finished, passedBy: undefined };
  if (way !== "climb") return next;

  const win = winOf(deal);
  const playing = sideOf(match.finished[0] ?? 0);
  const playsLast = match.levels[playing] === lastLevel;
  if (playsLast && win.side === playing && win.partnerPlace <= houseRules.partnerAtLast) {
    const anew = { levels: [eR2, eR2], triesAtA: [0, 0], finished: [] };
    return { ...next, ...anew, gained: win.levels, passedBy: playing };
  }

  const levels = match.levels.map((level, side) =>
    side === win.side ? Math.min(level + win.levels, lastLevel) : level,
  );
  const gained = levels[win.side]! - match.levels[win.side]!;
  const triesAtA = match.triesAtA.map((tries, side) => tries + Number(playsLast && side === playing));
  if (playsLast && triesAtA[playing] === triesAtLast) {
    levels[playing] = eR2;
    triesAtA[playing] = 0;
  }
  return { ...next, levels, triesAtA, gained };
}
