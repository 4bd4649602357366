import { type EMatchType, LAST_RANK } from "../../src/wire/matches";
import { DAY_MS, dateOf } from "../days";
import type { Records, Store } from "../store/Store";
import { UndoMap } from "../store/UndoMap";
import { isRobot } from "../table/robots/robotOf";
import type { Contest } from "./Contest";
import { add, byScore, type Score } from "./play/score";

type Scores = Record<number, Score>;

/** What everybody has won on one day, by the types of the matches. */
type Day = Partial<Record<EMatchType, Scores>>;

/** So many rankings are kept for the next who asks: those that everybody looks at. */
const MOST_KNOWN = 12;

/** A board shows the last twelve months. */
const KEPT_MS = 366 * DAY_MS;

export interface Ranked {
  id: number;
  /** From 1 on. */
  rank: number;
  score: Score;
}

interface Ranking {
  /** From what it follows. A day on which something is won gets new scores. */
  days: readonly (Scores | undefined)[];
  ranked: readonly Ranked[];
}

/** The best first. Players stand before robots that have won as much, as they do in their matches. */
const inOrder = (scores: Scores): Ranked[] =>
  Object.entries(scores)
    .map(([id, score]) => ({ id: Number(id), score }))
    .sort((a, b) => byScore(a.score, b.score) || Number(isRobot(a.id)) - Number(isRobot(b.id)))
    .map((entry, at) => ({ ...entry, rank: at + 1 }));

/** Adds up what is won in all matches. */
export class Boards {
  private readonly records: Records<Day>;
  private readonly days: UndoMap<string, Day>;
  private readonly known = new Map<string, Ranking>();

  constructor(store: Store) {
    this.records = store.records<Day>("match days");
    this.days = new UndoMap(this.records.all());
  }

  /** It counts for the day on which it has ended. Robots that have no place on that day's board are forgotten. */
  enter({ plan, play, ended }: Contest) {
    if (plan.builder || !play || !ended) return;
    const date = dateOf(ended);
    const day = { ...this.days.get(date) };
    const won = play.contenders.flatMap(({ members, score }) => members.map((id) => ({ [id]: score })));
    const ranked = inOrder(sum([day[plan.type] ?? {}, ...won]));
    const kept = ranked.filter(({ id, rank }) => rank <= LAST_RANK || !isRobot(id));
    day[plan.type] = Object.fromEntries(kept.map(({ id, score }) => [id, score]));
    this.days.set(date, day);
    this.records.set(date, day);
    this.forget(dateOf(ended - KEPT_MS));
  }

  /** The best of these days first. */
  ranking(type: EMatchType, first: string, last: string): readonly Ranked[] {
    const dates = [...this.days.keys()].filter((date) => first <= date && date <= last).sort();
    const days = dates.map((date) => this.days.get(date)?.[type]);
    const name = `${type} ${first} ${last}`;
    const known = this.known.get(name);
    const isNews = days.length !== known?.days.length || days.some((day, at) => day !== known.days[at]);
    const ranking = isNews ? { days, ranked: inOrder(sum(days)) } : known;
    this.known.delete(name);
    this.known.set(name, ranking);
    for (const oldest of this.known.keys()) if (this.known.size > MOST_KNOWN) this.known.delete(oldest);
    return ranking.ranked;
  }

  private forget(before: string) {
    for (const date of this.days.keys()) {
      if (date >= before) continue;
      this.days.delete(date);
      this.records.delete(date);
    }
  }
}

function sum(all: readonly (Scores | undefined)[]): Scores {
  const total: Scores = {};
  for (const scores of all) {
    if (!scores) continue;
    for (const [id, score] of Object.entries(scores)) {
      const known = total[Number(id)];
      total[Number(id)] = known ? add(known, score) : score;
    }
  }
  return total;
}
