import { create } from "@bufbuild/protobuf";
import { expect, test } from "vitest";
import { EGuandanPlayType } from "../../src/wire/enums";
import { EInviteRoomAction as Wants } from "../../src/wire/kinds";
import { GDBuddyRoomRuleSchema } from "../../src/wire/messages";
import { ERoomResult, hasWonRoom, OVER_LEVELS, ROOM_DEALS } from "../../src/wire/rooms";
import { emptyAccount } from "../accounts/Account";
import { type Random, seeded } from "../random";
import { changeSeats, climb, type Deal, SEATS, shuffle, sideOf, startDeal } from "../table/deal";
import { playOut } from "../table/robots/move";
import { act, enter } from "./act";
import { beginDeal, isReady, newRoom, type Room, sitDown } from "./Room";
import { type RoomRule, whyNot } from "./rules";
import { enterDeal, resultOf } from "./standings";

const { eGdClassic } = EGuandanPlayType;
const LAST_LEVEL = 14;

/** One in so many deals is played card by card, by robots; of the others only the end is drawn. */
const PLAYED = 50;

type Choice = Partial<RoomRule>;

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

/** All choices that make a difference at the table. */
const combinations = others.reduce<readonly Choice[]>(
  (rules, choices) => rules.flatMap((rule) => choices.map((choice) => ({ ...rule, ...choice }))),
  lengths,
);

const noRobot = () => emptyAccount();

function gather(rule: RoomRule, random: Random): Room {
  const room = newRoom(1, rule, 1, 0, random);
  for (const id of [2, 3, 4]) enter(room, id);
  return room;
}

/** Deals the cards once everybody is ready, and goes on to the end of the deal. */
function playDeal(room: Room, playId: number, random: Random): Deal {
  for (const { id } of room.guests) act(room, id, Wants.eReady, "", noRobot);
  expect(isReady(room)).toBe(true);
  const deal = startDeal(room.match, false, random);
  const guests = beginDeal(room).map(({ id }) => ({ ...emptyAccount(), id }));
  const accounts = deal.trump ? changeSeats(guests, deal.trump) : guests;
  sitDown(
    room,
    accounts.map(({ id }) => id),
  );
  if (random() * PLAYED < 1) playOut(deal, random);
  else Object.assign(deal, { phase: "over", places: shuffle([1, 2, 3, 4], random) });
  enterDeal(room, playId, deal, climb(room.match, deal), accounts);
  return deal;
}

test.each([1, 2, 3])("a room of each combination of rules ends with the right standings: %i", (seed) => {
  const random = seeded(seed);
  for (const choice of combinations) {
    const { $typeName, ...rule } = create(GDBuddyRoomRuleSchema, choice);
    expect(whyNot(rule)).toBeUndefined();
    const room = gather(rule, random);
    const deals: Deal[] = [];
    while (room.stage !== "over") deals.push(playDeal(room, deals.length + 1, random));

    const points = room.guests.map((guest) => guest.points);
    const results = room.guests.map((guest) => resultOf(room, guest));
    expect(points.reduce((sum, part) => sum + part)).toBe(0);
    expect(room.deals).toHaveLength(deals.length);
    const last = deals.at(-1)!;
    const hasPassed = room.match.passedBy !== undefined;
    if (!hasPassed) {
      expect(deals).toHaveLength(rule.playNum);
      for (const [i, result] of results.entries()) {
        expect(result).toBe(
          [ERoomResult.eLost, ERoomResult.eDrawn, ERoomResult.eWon][Math.sign(points[i]!) + 1],
        );
      }
      continue;
    }
    expect(last.level).toBe(rule.playNum ? LAST_LEVEL : rule.overNum);
    const winners = SEATS.filter((seat) => sideOf(seat) === sideOf(last.places.indexOf(1)));
    expect(winners.every((seat) => last.places[seat]! < 4)).toBe(true);
    expect(
      room.guests.filter((guest) => hasWonRoom({ result: resultOf(room, guest) })).map(({ seat }) => seat),
    ).toEqual(winners);
  }
});
