import { ECardNumber } from "../../../src/rules";
import { houseRules } from "../rules";
import type { Deal } from "./Deal";
import type { Match } from "./Match";
import { sideOf } from "./seats";
import { finishedOf, winOf } from "./win";

const { eR2, eRA } = ECardNumber;
const LAST = 4;

export interface Climb {
  /** What the next deal starts from. */
  match: Match;
  /** How many levels the winners have gained. */
  gained: number;
}

/** Takes a match on from a deal that is over. */
export function climb(match: Match, deal: Deal): Climb {
  const { rules } = match;
  const pack = [...deal.fallen, ...deal.hands.flat()];
  const finished = rules.partners === "fixed" ? finishedOf(deal) : [];
  if (rules.levels === "drawn") return { match: { ...match, finished, pack }, gained: 0 };

  const win = winOf(deal);
  const playing = sideOf(match.finished[0] ?? 0);
  const playsA = match.levels[playing] === eRA;
  if (playsA && win.side === playing && win.partnerPlace !== LAST) {
    const fresh = { ...match, levels: [eR2, eR2], triesAtA: [0, 0], finished: [], pack };
    return { match: fresh, gained: win.levels };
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
  return { match: { ...match, levels, triesAtA, finished, pack }, gained };
}
