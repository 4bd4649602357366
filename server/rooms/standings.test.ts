/*
 * Plays rooms to their end under many combinations of rules and checks the points and results that
 * come out. Partial rules are multiplied into lists, gather fills a room for one of them, and
 * playDeal runs one round of readying, dealing, seating and entering until the room is over. Since
 * enterDeal changes the room in place, the tests read stage, points and series from the same
 * objects afterwards. One seeded random source is handed down through the helpers, so a failing
 * seed can be run again.
 */
import { create } from "@bufbuild/protobuf";
import { expect, test } from "vitest";
import { GDBuddyRoomRuleSchema } from "../../src/wire/messages";
import {
  DUPLICATE_DEALS,
  ERoomResult,
  EVEN_CARDS,
  hasWonRoom,
  OVER_LEVELS,
  ROOM_DEALS,
  EInviteRoomAction as Wants,
} from "../../src/wire/rooms";
import { EGuandanPlayType } from "../../src/wire/table";
import { emptyAccount } from "../accounts/Account";
import { pick, type Random, seeded } from "../random";
import { changeSeats, climb, type Deal, SEATS, shuffle, sideOf, startDeal } from "../table/deal";
import { playOut } from "../table/robots/move";
import { act, enter } from "./act";
import { duplicateMessage } from "./messages";
import { beginDeal, isReady, newRoom, type Room, sitDown, stageOf } from "./Room";
import { type RoomRule, whyNot } from "./rules";
import { sameDeal } from "./sameDeals";
import { enterDeal, resultOf } from "./standings";

const { eGdClassic } = EGuandanPlayType;
const LAST_LEVEL = 14;

/** One in so many deals is played card by card, by robots; of the others only the end is drawn. */
const PLAYED = 50;

type Choice = Partial<RoomRule>;

/**
 * Object.entries turns the play types into strings, hence the Number: whyNot compares with
 * includes, which would not match "1" with 1.
 */
const lengths: readonly Choice[] = [
  ...OVER_LEVELS.map((overNum) => ({ playType: eGdClassic, overNum })),
  ...Object.entries(ROOM_DEALS).flatMap(([playType, counts]) =>
    counts.map((playNum) => ({ playType: Number(playType), playNum })),
  ),
];

const others: readonly (readonly Choice[])[] = [
  [{ overAReset: 0 }, { overAReset: 3 }],
  [{ contributeBack: 0 }, { contributeBack: 1 }],
  [{ doubleDownLevel: 3 }, { doubleDownLevel: 4 }],
  [{ playLevel: 0 }, { playLevel: 1 }],
  [{ tributeLimit: 0 }, { tributeLimit: 1 }],
  [{ ttzPartner: 0 }, { ttzPartner: 1 }],
];

/**
 * Crosses the lists one group at a time: each rule so far is copied once for each choice of the
 * next group, and a later choice overrides an earlier one on the same field. The six pairs above
 * thus make 64 rules out of each length.
 */
const combine = (first: readonly Choice[], others: readonly (readonly Choice[])[]) =>
  others.reduce(
    (rules, choices) => rules.flatMap((rule) => choices.map((choice) => ({ ...rule, ...choice }))),
    first,
  );

/** All choices that make a difference at the table. */
const combinations = combine(lengths, others);

/**
 * Twelve rules for each number of deals: 2 × 3 × 2.
 */
const duplicates = combine(
  DUPLICATE_DEALS.map((playNum) => ({ playType: EGuandanPlayType.eGdAnyOne, mulTables: 2, playNum })),
  [
    [{ doubleDownLevel: 3 }, { doubleDownLevel: 5 }],
    [{ playLevel: 0 }, { playLevel: 1 }, { playLevel: 2 }],
    [{ dealCardType: 0 }, { dealCardType: EVEN_CARDS }],
  ],
);

/** How a side has done that is behind, level or in the lead. */
const BY_LEAD = [ERoomResult.eLost, ERoomResult.eDrawn, ERoomResult.eWon];

const noRobot = () => emptyAccount();

function gather(rule: RoomRule, random: Random): Room {
  const room = newRoom(1, rule, 1, 0, random);
  // The room starts with guest 1, so ids 2 to 4 fill one table and 2 to 8 fill two.
  for (let id = 2; id <= SEATS.length * room.tables.length; id++) enter(room, id);
  return room;
}

/** Deals the cards once everybody is ready, and goes on to the end of the deal. Gives it as it began. */
function playDeal(room: Room, playId: number, random: Random, tableNo = 0): { start: Deal; end: Deal } {
  for (const { id } of room.guests) act(room, id, Wants.eReady, "", noRobot);
  expect(isReady(room, tableNo)).toBe(true);
  const { series } = room.tables[tableNo]!;
  // sameDeal gives nothing unless the room is a duplicate one; then the cards come from the
  // table's own series.
  const deal = sameDeal(room, tableNo, random) ?? startDeal(series, false, random);
  // Copied before the deal is finished, because the lines below write into the same object.
  const start = structuredClone(deal);
  const guests = beginDeal(room, tableNo).map(({ id }) => ({ ...emptyAccount(), id }));
  const accounts = deal.trump ? changeSeats(guests, deal.trump) : guests;
  // Has to come before enterDeal, which looks up each guest by seat and pairs him with the account
  // at the same index.
  sitDown(
    room,
    tableNo,
    accounts.map(({ id }) => id),
  );
  if (random() * PLAYED < 1) playOut(deal, random);
  else Object.assign(deal, { phase: "over", places: shuffle([1, 2, 3, 4], random) });
  // climb works out the series after this deal, while the table still holds the one before it;
  // enterDeal needs both.
  enterDeal(room, tableNo, playId, deal, climb(series, deal), accounts);
  return { start, end: deal };
}

test.each([1, 2, 3])("a room of each combination of rules ends with the right standings: %i", (seed) => {
  const random = seeded(seed);
  for (const choice of combinations) {
    // create fills the fields a choice leaves out with their defaults, so whyNot finds a number
    // for them. $typeName is dropped because RoomRule has no such field.
    const { $typeName, ...rule } = create(GDBuddyRoomRuleSchema, choice);
    expect(whyNot(rule)).toBeUndefined();
    const room = gather(rule, random);
    const deals: Deal[] = [];
    const table = room.tables[0]!;
    while (table.stage !== "over") deals.push(playDeal(room, deals.length + 1, random).end);

    const points = room.guests.map((guest) => guest.points);
    const results = room.guests.map((guest) => resultOf(room, guest));
    // One table plays for a fixed sum: what two partners win, the other two lose, so the four
    // totals cancel out.
    expect(points.reduce((sum, part) => sum + part)).toBe(0);
    expect(table.deals).toHaveLength(deals.length);
    const last = deals.at(-1)!;
    const hasPassed = table.series.passedBy !== undefined;
    // Nobody passed the last level, so only the count of deals can have ended the room, and the
    // sign of a guest's points decides. Points of -6, 0 and 6 give the indices 0, 1 and 2 of
    // BY_LEAD.
    if (!hasPassed) {
      expect(deals).toHaveLength(rule.playNum);
      for (const [i, result] of results.entries()) {
        expect(result).toBe(BY_LEAD[Math.sign(points[i]!) + 1]);
      }
      continue;
    }
    // A room that counts deals still ends early when a side passes the house's last level; one
    // that doesn't has its own in overNum.
    expect(last.level).toBe(rule.playNum ? LAST_LEVEL : rule.overNum);
    const winners = SEATS.filter((seat) => sideOf(seat) === sideOf(last.places.indexOf(1)));
    // Passing takes more than coming first: the winner's partner must not be last either.
    expect(winners.every((seat) => last.places[seat]! < 4)).toBe(true);
    expect(
      room.guests.filter((guest) => hasWonRoom({ result: resultOf(room, guest) })).map(({ seat }) => seat),
    ).toEqual(winners);
  }
});

test.each([1, 2, 3])(
  "both tables of a duplicate room play the same deals, and their points add up: %i",
  (seed) => {
    const random = seeded(seed);
    for (const choice of duplicates) {
      const { $typeName, ...rule } = create(GDBuddyRoomRuleSchema, choice);
      expect(whyNot(rule)).toBeUndefined();
      const room = gather(rule, random);
      const dealt: Deal[][] = [[], []];
      while (stageOf(room) !== "over") {
        // Picks among the unfinished tables at random, so one may run several deals ahead. The
        // deals must still match, whichever table asks for them first.
        const tableNo = pick(
          [0, 1].filter((no) => room.tables[no]!.stage !== "over"),
          random,
        );
        dealt[tableNo]!.push(playDeal(room, 1, random, tableNo).start);
      }
      expect(dealt[1]).toEqual(dealt[0]);
      expect(dealt[0]).toHaveLength(rule.playNum);

      const { redScore, blueScore, tableStandings } = duplicateMessage(room, 1);
      const won = tableStandings!.flatMap(({ playResult }) =>
        playResult!.flatMap(({ resultUser }) => resultUser!),
      );
      // Both partners are credited with the full stake, so the sum is halved: a deal worth 3
      // appears as 3 + 3 and counts 3 for the team. Red has seats 1 and 3 at the first table but 6
      // and 8 at the second, so each team plays both sides of the same cards.
      const wonBy = (seats: readonly number[]) =>
        won.reduce((sum, { seatNo, addScore }) => sum + (seats.includes(seatNo!) ? addScore! : 0), 0) / 2;
      expect([redScore, blueScore]).toEqual([wonBy([1, 3, 6, 8]), wonBy([2, 4, 5, 7])]);
      // The losers of a duplicate deal get 0 and not a negative score, so exactly half the entries
      // are above zero.
      expect(won.filter(({ addScore }) => addScore! > 0)).toHaveLength(won.length / 2);
      expect(Math.max(...won.map(({ addScore }) => addScore!))).toBeLessThanOrEqual(rule.doubleDownLevel);
      const isRed = (id: number) => [1, 3, 6, 8].includes(id);
      for (const guest of room.guests) {
        // With 10 to 7 for red, a red guest leads by 3 and has won, a blue one by -3 and has lost.
        // Ids stand for seats here, which needs every guest to be on the team his id suggests.
        const lead = (redScore! - blueScore!) * (isRed(guest.id) ? 1 : -1);
        expect(resultOf(room, guest)).toBe(BY_LEAD[Math.sign(lead) + 1]);
      }
    }
  },
);
