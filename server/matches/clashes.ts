import { EMatchMode } from "../../src/wire/matches";
import { type Contest, entryOf } from "./Contest";
import type { Matches } from "./Matches";
import type { Plan } from "./Plan";
import { contenderOf, isIn } from "./play/Play";
import { teamOf } from "./teams";

const MINUTE_MS = 60_000;

/** Nobody plays in two matches at once, and no team without one of its players. */
export function whyClash(contest: Contest, player: number, matches: Pick<Matches, "concerning">) {
  const others = (id: number) => matches.concerning([id]).filter((other) => other !== contest);
  const clashOf = (id: number) => others(id).find((other) => overlap(contest, other) && takesPart(other, id));
  const own = clashOf(player);
  if (own) return `与已报名的“${own.plan.name}”时间冲突`;
  const [partners] = (teamOf(contest, player)?.players ?? []).flatMap((id) => clashOf(id) ?? []);
  return partners && `与队友已报名的“${partners.plan.name}”时间冲突`;
}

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
