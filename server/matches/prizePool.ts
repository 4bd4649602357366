import { EMatchType } from "../../src/wire/matches";
import type { Services } from "../Services";
import { countOf } from "./Contest";
import { offers, pool } from "./content";

/** What all tickets for the prize matches that gather now have brought together. */
export function prizePool({ matches, clock }: Pick<Services, "matches" | "clock">): number {
  const prizes = offers.filter(({ plan }) => plan.type === EMatchType.eESport);
  const tickets = prizes.map(({ plan }) => {
    const contest = matches.find(plan.matchId);
    return contest?.stage === "gathers" ? countOf(contest, clock) * plan.tickets : 0;
  });
  return tickets.reduce((total, count) => total + count * pool.ticket, pool.least);
}
