import { EMatchMode } from "../../../src/wire/matches";
import type { Random } from "../../random";
import { SEATS, type Seat, type Series, sideOf } from "../../table/deal";
import type { Award, Plan } from "../Plan";
import { add, byScore, nothing, type Score, scoreOf, type Won } from "./score";
import { seat } from "./seating";

/** How far a match has come, from its first deal to its last place. It is plain data, stored with its contest. */
export interface Play {
  contenders: Contender[];
  /** The date. All other times here are on the clock that only runs forward. */
  begins: number;
  /** From 1 on. */
  round: number;
  /** When the round has begun. */
  began: number;
  tables: MatchTable[];
  /** When the next round begins, while everybody rests. */
  nextRound?: number;
  /** Players who look at something else meanwhile. */
  away: number[];
  /** Contenders who have their places, and have yet to hear of them. */
  leaving?: number[];
}

/** A player, or a team of two. Robots have signed up too. */
export interface Contender {
  members: number[];
  isRobot: boolean;
  score: Score;
  /** The match is over for him. */
  place?: number;
}

/** A table for one round. */
export interface MatchTable {
  /** The contenders of each side. Where somebody is missing a robot sits in, who plays for no place. */
  sides: readonly (readonly number[])[];
  /** What has been won at it, by whose seat it was when they sat down. */
  scores: Score[];
  /** How many deals are over. */
  deals: number;
  /** When players get their next cards, or robots among themselves are done with theirs. Nothing once all is played. */
  due?: number;
  /** What the sides carry from deal to deal. */
  series?: Series;
}

/** Those who have signed up, and robots up to the count. */
export function newPlay(
  entries: readonly { players: readonly number[] }[],
  robots: readonly (readonly number[])[],
  now: number,
): Play {
  const contender = (members: readonly number[], isRobot: boolean) => ({
    members: [...members],
    isRobot,
    score: nothing,
  });
  const contenders = [
    ...entries.map(({ players }) => contender(players, false)),
    ...robots.map((members) => contender(members, true)),
  ];
  return { contenders, begins: now, round: 0, began: now, tables: [], away: [] };
}

export const isIn = ({ place }: Contender) => place === undefined;
export const isPlayed = ({ isRobot, place }: Contender) => !isRobot && place === undefined;
export const isRoundOver = ({ tables }: Play, { deals }: Plan) =>
  tables.every((table) => isTableOver(table, deals));
/** So many deals a table plays before it waits for the others. */
export const dealsInARow = ({ tables }: Play, { deals, dealsTogether }: Plan) =>
  dealsTogether ? Math.max(...tables.map(({ deals }) => deals)) : deals;
export const isTableOver = ({ deals }: MatchTable, all: number) => deals >= all;

/** A player's own, also when it is over for him. */
export const contenderOf = ({ contenders }: Play, player: number): Contender | undefined =>
  contenders.find(({ members }) => members.includes(player));

/** The one at which a player sits in this round. */
export const tableOf = ({ contenders, tables }: Play, player: number): MatchTable | undefined =>
  tables.find(({ sides }) => sides.flat().some((no) => contenders[no]!.members.includes(player)));

/** Whether a player still has something to play in it. If not he only waits for his place, and nothing can cost it. */
export function hasDealsLeft(play: Play, { rounds, deals }: Plan, player: number): boolean {
  const contender = contenderOf(play, player);
  if (!contender || !isIn(contender)) return false;
  return play.round < rounds || (tableOf(play, player)?.deals ?? 0) < deals;
}

/** Those who are in it, the best first. Whoever signed up earlier stands before his equals. */
export const standing = ({ contenders }: Play): Contender[] =>
  contenders.filter(isIn).sort((a, b) => byScore(a.score, b.score));

/** A contender with his place, which may be the last word or not. */
export interface Ranked {
  contender: Contender;
  place: number;
}

/** The players of those who are in it. */
export const ranked = (play: Play): Ranked[] =>
  standing(play)
    .map((contender, at) => ({ contender, place: at + 1 }))
    .filter(({ contender }) => !contender.isRobot);

/** The same, and then those for whom it is over. */
export const inOrder = (play: Play): Contender[] => [
  ...standing(play),
  ...play.contenders.filter((contender) => !isIn(contender)).sort((a, b) => a.place! - b.place!),
];

/** Who sits where, by their seats. */
export const membersAt = ({ contenders }: Play, { sides }: MatchTable) =>
  SEATS.map((at) => {
    const members = sides[sideOf(at)]!.flatMap((no) =>
      contenders[no]!.members.map((id) => ({ id, contender: contenders[no]! })),
    );
    return members[Math.floor(at / 2)];
  });

export const hasPlayers = ({ contenders }: Play, { sides }: MatchTable) =>
  sides.flat().some((no) => isPlayed(contenders[no]!));

export function beginRound(play: Play, { signType }: Plan, now: number, random: Random) {
  play.round += 1;
  play.began = now;
  delete play.nextRound;
  play.away = [];
  const order = standing(play).map((contender) => play.contenders.indexOf(contender));
  play.tables = seat(order, signType, play.round, random).map((sides) => ({
    sides,
    scores: [],
    deals: 0,
    due: now,
  }));
}

/** A deal may have given everybody another partner: `seated` says who of the table has played at each seat. */
export function enterDeal(
  play: Play,
  table: MatchTable,
  win: Won,
  basePoint?: number,
  seated: readonly Seat[] = SEATS,
) {
  table.deals += 1;
  const members = membersAt(play, table);
  const won = new Map<Contender, Score>();
  for (const [at, seat] of seated.entries()) {
    const score = scoreOf(win, sideOf(at), basePoint);
    table.scores[seat] = add(table.scores[seat] ?? nothing, score);
    if (members[seat]) won.set(members[seat].contender, score);
  }
  for (const [contender, score] of won) contender.score = add(contender.score, score);
}

/** Gives their places to those for whom the match ends with this round. Robots don't go on alone. */
export function endRound(play: Play, plan: Plan): Contender[] {
  const inIt = standing(play);
  const stay = play.round < plan.rounds ? staying(inIt.length, plan) : 0;
  const goesOn = inIt.slice(0, stay).some(isPlayed);
  return takePlaces(inIt, goesOn ? stay : 0);
}

/** He takes the last place that is free. When no other player is left the match ends with him. */
export function giveUp(play: Play, contender: Contender): Contender[] {
  contender.place = play.contenders.filter(isIn).length;
  const isDeserted = !play.contenders.some(isPlayed);
  return [contender, ...(isDeserted ? takePlaces(standing(play), 0) : [])];
}

export const isOver = ({ contenders }: Play) => !contenders.some(isIn);

export const awardFor = ({ awards }: Pick<Plan, "awards">, place = 0): Award | undefined =>
  awards.find(({ first, last }) => first <= place && place <= last);

/** After an elimination round the better half goes on, at full tables. */
function staying(count: number, { mode, signType }: Plan): number {
  const atATable = SEATS.length / signType;
  const isCut = mode === EMatchMode.eElimination;
  return isCut ? Math.min(count, Math.ceil(count / 2 / atATable) * atATable) : count;
}

function takePlaces(inOrder: readonly Contender[], first: number): Contender[] {
  const gone = inOrder.slice(first);
  for (const [i, contender] of gone.entries()) contender.place = first + i + 1;
  return gone;
}
