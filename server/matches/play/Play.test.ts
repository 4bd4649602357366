/*
 * Plays matches on the bare rules of Play: the time is passed in as 0 and chance comes from a
 * seed, so a seed that fails can be played again. The long test takes plans drawn by chance from
 * newPlay through beginRound, enterDeal, giveUp and endRound until isOver, then compares the
 * places given with the contenders handed back. The shorter tests start from `begin`, which has
 * already opened the first round, and check the cut, the seating and the points with fixed
 * numbers.
 */
import { expect, test } from "vitest";
import { EMatchMode, EMatchSignType } from "../../../src/wire/matches";
import { gold } from "../../goods/catalogue";
import { type Random, seeded } from "../../random";
import { offers } from "../content";
import type { Plan } from "../Plan";
import {
  awardFor,
  beginRound,
  type Contender,
  endRound,
  enterDeal,
  giveUp,
  hasPlayers,
  isOver,
  isPlayed,
  isRoundOver,
  isTableOver,
  membersAt,
  newPlay,
} from "./Play";
import { byScore } from "./score";

const MATCHES = Number(process.env.MATCHES ?? 3000);
const [SHORTEST, LONGEST] = [1, 5];

const whole = (random: Random, least: number, most: number) =>
  least + Math.floor(random() * (most - least + 1));

/**
 * Ids run on without gaps, so no two contenders share a member: with a signType of 2, number 3 is
 * made of 6 and 7.
 */
const teamOf = ({ signType }: Plan, no: number) =>
  Array.from({ length: signType }, (_, member) => no * signType + member);
const entriesFor = (plan: Plan, count: number) =>
  Array.from({ length: count }, (_, no) => ({ players: teamOf(plan, no) }));

function anyPlan(random: Random): Plan {
  const { plan } = offers[whole(random, 0, offers.length - 1)]!;
  return {
    ...plan,
    signType: random() < 0.5 ? EMatchSignType.eSingle : EMatchSignType.eTeam,
    mode: random() < 0.5 ? EMatchMode.ePoints : EMatchMode.eElimination,
    rounds: whole(random, SHORTEST, LONGEST),
    deals: whole(random, 1, 3),
    awards: [
      { first: 1, last: 1, prize: gold(100) },
      { first: 2, last: 4, prize: gold(10) },
    ],
  };
}

test("thousands of matches of every kind end, with one place and one prize for everybody, whoever leaves", () => {
  for (let seed = 1; seed <= MATCHES; seed++) {
    const random = seeded(seed);
    const plan = anyPlan(random);
    const players = whole(random, 1, 20);
    // Robots are numbered on from the last entry, which keeps their ids apart from those of the
    // players.
    const robots = Array.from({ length: whole(random, 0, 20) }, (_, i) => teamOf(plan, players + i));
    const play = newPlay(entriesFor(plan, players), robots, 0);
    const leaves = random() < 0.5 ? 0 : random() / 10;
    const told: Contender[] = [];

    while (!isOver(play)) {
      beginRound(play, plan, 0, random);
      expect(play.round).toBeLessThanOrEqual(plan.rounds);
      // Whoever has no place yet must sit somewhere. Places start at 1, so `!place` can't hit a
      // real one.
      const seated = play.tables.flatMap(({ sides }) => sides.flat());
      expect(new Set(seated).size).toBe(play.contenders.filter(({ place }) => !place).length);

      while (!isOver(play) && !isRoundOver(play, plan)) {
        // Tables get ahead of each other as chance has it. The loop's condition leaves at least
        // one open, so there is one to draw.
        const open = play.tables.filter((table) => !isTableOver(table, plan.deals));
        const table = open[whole(random, 0, open.length - 1)]!;
        enterDeal(play, table, { side: whole(random, 0, 1), levels: whole(random, 1, 3), multiple: 1 });
        // At most one contender leaves after a deal, and robots are passed over before a number is
        // drawn for them.
        const leaver = play.contenders.find((contender) => isPlayed(contender) && random() < leaves);
        if (leaver) told.push(...giveUp(play, leaver));
      }
      // When the last player gives up in mid-round, giveUp has placed the remaining robots as
      // well.
      if (!isOver(play)) told.push(...endRound(play, plan));
    }

    const count = play.contenders.length;
    const places = play.contenders.map(({ place }) => place!);
    expect([...places].sort((a, b) => a - b)).toEqual(Array.from({ length: count }, (_, i) => i + 1));
    // Equal lists mean that everybody was handed back exactly once, by giveUp or by endRound.
    // Twice would mean a second prize.
    expect(told.map(({ place }) => place).sort((a, b) => a! - b!)).toEqual([...places].sort((a, b) => a - b));
    const paid = told.reduce((sum, { place }) => sum + (awardFor(plan, place)?.prize.count ?? 0), 0);
    // Places taken by robots count too: one contender makes 100, three make 100 + 10 * 2 = 120,
    // four or more 130.
    expect(paid).toBe(100 + 10 * Math.max(0, Math.min(count, 4) - 1));
  }
});

const begin = (plan: Partial<Plan>, count: number) => {
  const whole = { ...offers[0]!.plan, deals: 1, ...plan };
  const play = newPlay(entriesFor(whole, count), [], 0);
  beginRound(play, whole, 0, seeded(1));
  return { play, plan: whole };
};

const playRound = ({ play, plan }: ReturnType<typeof begin>) => {
  for (const table of play.tables) enterDeal(play, table, { side: 0, levels: 3, multiple: 4 });
  return endRound(play, plan);
};

test("half of them go on after an elimination round, at full tables and among equals", () => {
  const match = begin({ mode: EMatchMode.eElimination, rounds: 3 }, 22);
  const { play, plan } = match;
  const out = playRound(match);
  // Half of 22 is 11, or 2.75 tables of four. Rounded up to 3 tables, 12 stay and the places from
  // 13 on are given.
  expect(out.map(({ place }) => place)).toEqual([13, 14, 15, 16, 17, 18, 19, 20, 21, 22]);

  beginRound(play, plan, 0, seeded(2));
  const best = play.tables[0]!.sides.flat().map((no) => play.contenders[no]!.score);
  const others = play.tables[1]!.sides.flat().map((no) => play.contenders[no]!.score);
  for (const score of best) for (const other of others) expect(byScore(score, other)).toBeLessThanOrEqual(0);
});

test("a win is for whom the cards have made partners, and not for the partners of another deal", () => {
  const { play } = begin({}, 4);
  const [table] = play.tables;
  // enterDeal puts a new score on the same contender object, so `at` shows the sums after both
  // deals.
  const at = membersAt(play, table!).map((member) => member!.contender);
  const win = { side: 0, levels: 1, multiple: 1 };
  enterDeal(play, table!, win);
  enterDeal(play, table!, win, undefined, [1, 0, 2, 3]);
  // First the seats 0 and 2 win. Then seat 1 has played at 0 and seat 0 at 1, so the seats 1 and 2
  // win. At 2 points a win, seat 2 has 4 and seat 3 nothing.
  expect(at.map(({ score }) => score.points)).toEqual([2, 2, 4, 0]);
  expect(table!.scores.map(({ points }) => points)).toEqual([2, 2, 4, 0]);
});

test("partners sit opposite each other, and a robot where somebody is missing", () => {
  const { play } = begin({ rounds: 1 }, 7);
  const [full, short] = play.tables;
  expect(membersAt(play, full!).map((member) => member !== undefined)).toEqual([true, true, true, true]);
  expect(membersAt(play, short!).filter((member) => !member)).toHaveLength(1);

  const { play: teams } = begin({ signType: EMatchSignType.eTeam }, 2);
  const [a, b, c, d] = membersAt(teams, teams.tables[0]!);
  // Seats 0 and 2 belong to one side, 1 and 3 to the other, so each team is found at every second
  // seat.
  expect([a!.contender, b!.contender]).toEqual([c!.contender, d!.contender]);
  expect(hasPlayers(teams, teams.tables[0]!)).toBe(true);
});
