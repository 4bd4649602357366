import type { Deal } from "../rules";

const NO_DEAL: Deal = { level: 2, bombSequence: false };

let deal = NO_DEAL;

/** The deal at the table, by which cards are made and plays are judged. */
export const currentDeal = (): Deal => deal;

/** Its fields are read whenever they are needed, so that a record may be given that changes with the deals. */
export function setCurrentDeal(next: Deal = NO_DEAL) {
  deal = next;
}

/** Makes cards of a deal that is not at the table yet. */
export function inDeal<T>(other: Deal, make: () => T): T {
  const former = deal;
  deal = other;
  try {
    return make();
  } finally {
    deal = former;
  }
}
