import { ECardNumber } from "../../../src/rules";
import { houseRules } from "../rules";
import type { Deal } from "./Deal";
import type { Match } from "./Match";
import { sideOf } from "./seats";
import { finishedOf, winOf } from "./win";

const { eR2, eRA } = ECardNumber;

/** Takes a match on from a deal that is over. */
export function climb(match: Match, deal: Deal): Match {
  const { rules } = match;
  const pack = [...deal.fallen, ...deal.hands.flat()];
  const finished = rules.partners === "fixed" ? finishedOf(deal) : [];
  if (rules.levels === "drawn") return { ...match, finished, pack };

  const win = winOf(deal);
  const playing = sideOf(match.finished[0] ?? 0);
  const playsA = match.levels[playing] === eRA;
  if (playsA && win.side === playing && win.partnerPlace <= houseRules.partnerAtA) {
    return { ...match, levels: [eR2, eR2], triesAtA: [0, 0], finished: [], gained: win.levels, pack };
  }

  const levels = match.levels.map((level, side) =>
    side === win.side ? Math.min(level + win.levels, eRA) : level,
  );
  const gained = levels[win.side]! - match.levels[win.side]!;
  const triesAtA = match.triesAtA.map((tries, side) => tries + Number(playsA && side === playing));
  if (triesAtA[playing] === houseRules.triesAtA) {
    levels[playing] = eR2;
    triesAtA[playing] = 0;
  }
  return { ...match, levels, triesAtA, finished, gained, pack };
}
