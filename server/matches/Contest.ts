import type { Clock } from "../Clock";
import { robotId } from "../table/robots/robotOf";
import type { Plan } from "./Plan";
import type { Play } from "./play/Play";

/** A match from the opening of its sign-up to its end. It is plain data, stored as JSON. */
export interface Contest {
  id: number;
  plan: Plan;
  stage: "gathers" | "plays" | "over";
  opened: number;
  /** Without it the contest begins when it is full. */
  begins?: number;
  /** When those who have signed up were last told that it begins soon. */
  reminded?: number;
  /** Since when nobody can sign up any more. */
  closes?: number;
  /** In the order in which they came. */
  entries: Entry[];
  /** Where two sign up together. */
  teams: Team[];
  /** Who has watched the video that an entry may cost. */
  watched: number[];
  /** From its beginning on. */
  play?: Play;
  ended?: number;
}

/** A player, or a team of two. */
export interface Entry {
  players: number[];
  /** Who has paid for it. */
  payer: number;
  /** On the clock that only runs forward. */
  signed: number;
  /** The payer's neighbourhood. */
  from?: string;
}

/** Two who want to sign up together, or one who waits for a partner. */
export interface Team {
  /** By this a player finds his partner. */
  no: number;
  players: number[];
  /** Who of them looks at the match now. */
  here: number[];
  /** So many matches of its name have begun while nobody did. */
  missed?: number;
}

/** As soon as somebody waits for it, robots fill a match up at this pace. */
const ROBOT_PACE_MS = 1500;

export const entryOf = ({ entries }: Contest, player: number) =>
  entries.find(({ players }) => players.includes(player));

/** How many entries there is room for. */
export const placesIn = ({ most, signType }: Plan) => most / signType;

/** Robots that have signed up by now, alone or in teams: they leave room for players. */
function robotsIn({ plan, opened, begins, entries, play }: Contest, clock: Clock): number {
  if (play) return play.contenders.length - entries.length;
  const wanted = plan.robots / plan.signType;
  const [first] = entries;
  const came = begins
    ? (wanted * (clock.now() - opened)) / (begins - opened)
    : wanted + (first ? (clock.elapsed() - first.signed) / ROBOT_PACE_MS : 0);
  return Math.max(0, Math.min(Math.floor(came), placesIn(plan) - entries.length));
}

/** The robots of an entry, by its place among theirs: they stay who they are when players come and go. */
export const robotsAt = ({ id, plan: { most, signType } }: Contest, place: number): number[] =>
  Array.from({ length: signType }, (_, member) => robotId(id * most + place * signType + member));

export const countOf = (contest: Contest, clock: Clock) => contest.entries.length + robotsIn(contest, clock);

/** How soon it begins, as things stand. A match that waits for players waits for ever. */
export function waitOf({ plan, begins, entries }: Contest, clock: Clock): number {
  const [first] = entries;
  if (begins) return begins - clock.now();
  const missing = placesIn(plan) - entries.length - plan.robots / plan.signType;
  const full = first ? first.signed + Math.max(0, missing) * ROBOT_PACE_MS : Number.POSITIVE_INFINITY;
  return full - clock.elapsed();
}

export const takesEntries = ({ stage, closes }: Contest) => stage === "gathers" && !closes;
