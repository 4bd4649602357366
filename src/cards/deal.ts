import type { DealRules } from "../rules";

const NO_DEAL: DealRules = { level: 2, bombSequence: false };

let deal = NO_DEAL;

/** The deal at the table, by which cards are made and plays are judged. */
export const currentDeal = (): DealRules => deal;

/** Its fields are read whenever they are needed, so that a record may be given that changes with the deals. */
export function setCurrentDeal(next: DealRules = NO_DEAL) {
  deal = next;
}

/** Makes cards of a deal that is not at the table yet. */
export function inDeal<T>(other: DealRules, make: () => T): T {
  const former = deal;
  deal = other;
  try {
    return make();
  } finally {
    deal = former;
  }
}
