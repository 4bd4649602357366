/*
 * Plays several matches of random kinds with a dozen entrants who come, act and vanish at random,
 * and then compares what they have heard and won with the final places. The main loop opens
 * matches, lets the entrants act, waits for them and only then moves the clock. Afterwards
 * everybody is brought back to the hall, so that news still waiting can reach him before the
 * checks. Entrants and loop draw from one random source, so an additional draw anywhere changes
 * all that follows.
 */
import { expect } from "vitest";
import { EMagicFid } from "../../src/wire/items";
import { EMatchMode, EMatchSignType } from "../../src/wire/matches";
import { EGuandanPlayType } from "../../src/wire/table";
import { points } from "../goods/catalogue";
import { heldOf } from "../goods/holdings";
import { pick, seeded } from "../random";
import { test as base } from "../testServer";
import type { Contest } from "./Contest";
import { offers } from "./content";
import { Entrant } from "./Entrant";
import type { Plan } from "./Plan";
import { contenderOf } from "./play/Play";
import { byScore } from "./play/score";

/** So many are played, several at once. */
const MATCHES = Number(process.env.MATCHES ?? 5);
const PLAYERS = 12;

const TICK_MS = 2000;
/**
 * 45 ticks of 2 seconds put 90 seconds between two openings. A match begins 62 seconds after its
 * opening, so an earlier one may still be played when the next is opened.
 */
const TICKS_A_MATCH = 45;
/** From its call on. */
const SIGN_UP_MS = 62_000;
/**
 * One entrant is drawn each tick, and he goes with a chance of 1 in 60, which is about once in two
 * minutes of the clock.
 */
const ABSENCES = 60;

const FIRST = 1000;
/**
 * Each place has a prize of its own, from 1000 points for the first down to 937 for the 64th, so
 * that a wrong place shows in the points held.
 */
const awards = Array.from({ length: 64 }, (_, i) => ({
  first: i + 1,
  last: i + 1,
  prize: points(FIRST - i),
}));

const kinds: Partial<Plan>[] = [
  { rounds: 2 },
  { rounds: 1, deals: 2, dealsTogether: true },
  { rounds: 3, mode: EMatchMode.eElimination },
  { rounds: 2, signType: EMatchSignType.eTeam },
  { rounds: 1, deals: 3, playType: EGuandanPlayType.eGdTurnRound },
];

const test = base.extend("options", { seed: Number(process.env.SEED ?? 1) });

test("whatever players do between their deals, each gets the place of his cards, and hears of it once", {
  timeout: 60_000 + 20_000 * MATCHES,
}, async ({ server }) => {
  const { clock, matches, players } = server;
  const random = seeded(Number(process.env.SEED ?? 1));
  const entrants = Array.from({ length: PLAYERS }, () => new Entrant(random));
  for (const entrant of entrants) await entrant.come(server);
  const contests: Contest[] = [];

  /** Those who have nothing else to play, and some who have. */
  const openNext = () => {
    const plan = {
      ...offers[0]!.plan,
      matchId: 900 + contests.length,
      least: 4,
      most: 64,
      robots: 8,
      awards,
    };
    const contest = matches.open({ ...plan, ...pick(kinds, random) }, clock.now() + SIGN_UP_MS);
    const { signType } = contest.plan;
    const signed = entrants.filter(() => random() < 0.6).map(({ id }) => id);
    // Takes the signed in groups of signType and leaves out a rest that fills no group: of seven
    // in a match for pairs, the last one stays away.
    for (let at = 0; at + signType <= signed.length; at += signType) {
      const members = signed.slice(at, at + signType);
      contest.entries.push({ players: members, payer: members[0]!, signed: clock.now() });
    }
    // The entries were pushed without a request, so the matches have to be told of them.
    matches.changed(contest);
    contests.push(contest);
  };
  const allSettled = () => Promise.all(entrants.map((entrant) => entrant.settle()));
  /** What nobody has signed up for is called off. */
  const goesOn = () =>
    contests.length < MATCHES || contests.some(({ id }) => (matches.get(id)?.stage ?? "over") !== "over");

  for (let tick = 0; goesOn(); tick++) {
    if (tick % TICKS_A_MATCH === 0 && contests.length < MATCHES) openNext();
    for (const entrant of entrants) {
      if (entrant.isHere) entrant.act(server);
      else if (random() < 0.1) await entrant.come(server);
    }
    // Whatever the entrants have begun is awaited before the clock moves, or time would pass
    // between a request and its answer.
    await allSettled();
    clock.skip(TICK_MS);
    const leaver = pick(entrants, random);
    if (random() * ABSENCES < 1) leaver.go();
  }

  for (let times = 0; times < 3; times++) {
    for (const entrant of entrants) {
      if (entrant.isHere) entrant.enterHall();
      else await entrant.come(server);
    }
    await allSettled();
    for (const entrant of entrants) entrant.act(server);
    await allSettled();
  }
  for (const { id, left, seen } of entrants) {
    const own = contests.filter(({ play }) => play && contenderOf(play, id));
    const stayed = own.filter((contest) => !left.has(contest.id));
    // Two partners may leave in the same moment, and one of them hears of the other.
    const heard = seen.filter((contest) => !left.has(contest));
    // Sorting keeps duplicates, so a match heard of twice fails here just as a missing one does.
    // The right side is in the order of opening, which has to be that of the ids.
    expect(heard.toSorted((a, b) => a - b)).toEqual(stayed.map((contest) => contest.id));
    // The prize is worked back from the place: third gives 1000 + 1 - 3 = 998. Matches that he
    // left count too.
    const won = own.map(({ play }) => FIRST + 1 - contenderOf(play!, id)!.place!);
    expect(heldOf(players.get(id)!.account, EMagicFid.eFid_POINT)).toBe(won.reduce((a, b) => a + b, 0));
  }
  for (const { id, plan, play } of contests) {
    if (!play || plan.mode === EMatchMode.eElimination) continue;
    const leavers = entrants.filter(({ left }) => left.has(id));
    const stayed = play.contenders.filter(({ members }) => !leavers.some((one) => members.includes(one.id)));
    const inPlace = stayed.toSorted((a, b) => a.place! - b.place!);
    // Both sorts are stable and start from the same list, so contenders with equal scores must
    // have their places in the order of play.contenders.
    expect(inPlace).toEqual(stayed.toSorted((a, b) => byScore(a.score, b.score)));
  }
});
