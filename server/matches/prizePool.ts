import { EMatchType } from "../../src/wire/matches";
import type { Clock } from "../Clock";
import { type Contest, countOf } from "./Contest";
import { pool } from "./content";

/** What all tickets for the prize matches that gather now have brought together. */
export function prizePool(contests: readonly Contest[], clock: Clock): number {
  const prizes = contests.filter(
    ({ plan, stage }) => plan.type === EMatchType.eESport && stage === "gathers",
  );
  const tickets = prizes.map((contest) => countOf(contest, clock) * contest.plan.tickets);
  return tickets.reduce((total, count) => total + count * pool.ticket, pool.least);
}
