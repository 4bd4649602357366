import { EMatchMode } from "../../src/wire/matches";
import { type Contest, entryOf } from "./Contest";
import type { Plan } from "./Plan";
import { contenderOf, isIn } from "./play/Play";

const MINUTE_MS = 60_000;

/** The match in which one of these players surely still is when this one begins, or that begins while this one lasts. */
export const clashOf = (contest: Contest, players: readonly number[], others: readonly Contest[]) =>
  others.find(
    (other) =>
      other !== contest && overlap(contest, other) && players.some((player) => takesPart(other, player)),
  );

function takesPart(contest: Contest, player: number): boolean {
  if (!contest.play) return !!entryOf(contest, player);
  const contender = contenderOf(contest.play, player);
  return !!contender && isIn(contender);
}

/** What begins when it is full may wait for long. */
const beginOf = ({ play, begins = Number.NaN }: Contest) => play?.begins ?? begins;

function overlap(one: Contest, other: Contest): boolean {
  const [first, second] = beginOf(one) < beginOf(other) ? [one, other] : [other, one];
  return beginOf(second) < beginOf(first) + shortestOf(first.plan);
}

/** No deal is over in less than a minute, and who drops out early has played one round. */
function shortestOf({ mode, rounds, deals, builder }: Plan): number {
  const least = mode === EMatchMode.eElimination ? 1 : rounds;
  const rests = builder?.rests.slice(0, least - 1) ?? [];
  return rests.reduce((sum, rest) => sum + rest, least * deals) * MINUTE_MS;
}
