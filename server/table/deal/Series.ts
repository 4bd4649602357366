import { ECardNumber } from "../../../src/rules";
import type { Random } from "../../random";
import { inForce, type PlayTypeRules } from "../rules";
import type { Deal, TrumpCard } from "./Deal";
import { phaseAfterDoubling } from "./double";
import { dealAsItFell, dealShuffled, usedPack } from "./pack";
import { SEATS, type Seat, sideOf } from "./seats";
import { noTribute, tributeAfter } from "./tribute";
import { changeSeats, takeTurns, turnUp } from "./trumpCard";

const { eR2, eRA } = ECardNumber;

/** What the players of a table carry from deal to deal. */
export interface Series {
  rules: PlayTypeRules;
  /** How many are over. */
  deals: number;
  /** Of seats 0 and 2, and of the others. */
  levels: readonly number[];
  /** How often each side has failed to pass the last level. */
  triesAtA: readonly number[];
  /** The seats in the order in which they finished the last deal; nobody before the first. */
  finished: readonly Seat[];
  /** How many levels the last winners have gained. */
  gained: number;
  /** The side that has passed the last level with the last deal. Both begin again at 2. */
  passedBy?: number;
  /** The last deal's cards, as they fell. */
  pack: readonly number[];
}

const beginning = {
  deals: 0,
  levels: [eR2, eR2],
  triesAtA: [0, 0],
  finished: [],
  gained: 0,
  passedBy: undefined,
};

export const newSeries = (rules: PlayTypeRules, random: Random): Series => ({
  rules,
  ...beginning,
  pack: usedPack(random),
});

/** The same players begin again, with the cards as they lie. */
export const beginAgain = (series: Series): Series => ({ ...series, ...beginning });

/** Deals the cards: with `doubling`, the players may double their stakes before they see them. */
export function startDeal(series: Series, doubling: boolean, random: Random): Deal {
  const { rules, finished } = series;
  const dealt = rules.pack === "shuffled" ? dealShuffled(random) : dealAsItFell(series.pack, random);
  const trump = newPartners(series, dealt, random);
  const hands = trump ? changeSeats(dealt, trump) : dealt;
  const owesTribute = finished.length > 0 && inForce(rules).hasTribute;
  const tribute = owesTribute ? tributeAfter(finished, hands) : noTribute;

  return {
    rules,
    level: nextLevelOf(series) || eR2 + Math.floor(random() * (eRA - eR2 + 1)),
    bombSequence: !!rules.bombSequence,
    phase: doubling ? "doubling" : phaseAfterDoubling(tribute),
    hands,
    doubled: SEATS.map(() => null),
    places: [0, 0, 0, 0],
    tribute,
    turn: (trump?.card ? trump.holders[0] : finished[0]) ?? Math.floor(random() * SEATS.length),
    top: undefined,
    bombs: 1,
    fallen: [],
    trump,
  };
}

function newPartners({ rules, deals }: Series, hands: Deal["hands"], random: Random): TrumpCard | undefined {
  if (rules.partners === "turned up") return turnUp(hands, random);
  return rules.partners === "in turn" ? takeTurns(deals) : undefined;
}

/** The last winners play their level. 0 when it will be drawn. */
export function nextLevelOf({ rules, deals, levels, finished }: Series): number {
  if (rules.levels === "climb") return levels[sideOf(finished[0] ?? 0)]!;
  if (rules.levels === "in order") return eR2 + (deals % (eRA - eR2 + 1));
  return rules.levels === "two" ? eR2 : 0;
}
