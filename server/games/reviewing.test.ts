/*
 * Tests robotPlay and sortedHand without a server or a table. Whole deals are played with the
 * robot choosing for every seat: ask turns the state of the deal into a request, and the answer is
 * fed back through play until the deal is over. After that, requests that differ from a possible
 * one in a few fields must be turned down.
 */
import { create, type MessageInitShape } from "@bufbuild/protobuf";
import { expect, test } from "vitest";
import { DECK } from "../../src/rules";
import { GuandanNoticeSchema, GuandanRobotPlayReqSchema } from "../../src/wire/messages";
import { seeded } from "../random";
import { type Deal, newSeries, play, SEATS, startDeal } from "../table/deal";
import { playTypeRules } from "../table/rules";
import { playTypes } from "../zones/content";
import { robotPlay, sortedHand } from "./reviewing";

const DEALS = 20;
const ID = 100;

/** As the client asks for the next play where a deal stands. */
const ask = ({ hands, level, turn, top }: Deal, playType: number) =>
  create(GuandanRobotPlayReqSchema, {
    playType,
    playLevel: level,
    playUserId: ID + turn,
    lastPlayUserId: top && ID + top.seat,
    lastPlayCard: Uint8Array.from(top?.play.cards ?? [], ({ card }) => card),
    userIds: SEATS.map((seat) => ID + seat),
    cards: hands.map((hand) => Uint8Array.from(hand)),
  });

test.each(playTypes)(
  "the robot plays deals of play type $playType that are tried out to their end",
  ({ playType }) => {
    const random = seeded(playType);
    // Tribute is switched off because the loop below runs only in the play phase, and a request
    // has no place for an exchange of cards.
    const series = newSeries({ ...playTypeRules[playType]!, hasTribute: false }, random);
    for (let i = 0; i < DEALS; i++) {
      const deal = startDeal(series, false, random);
      while (deal.phase === "play") {
        const answer = robotPlay(ask(deal, playType))!;
        expect(answer).toMatchObject({ playUserId: ID + deal.turn, playMode: 1 });
        // Takes the cards as they lie in the hand, not what they count as. An empty list is a
        // pass; then both types compared below are undefined.
        const turn = play(deal, deal.turn, [...answer.playSrcCard!]);
        expect(turn?.play?.type).toBe(answer.playCardType);
      }
      expect(deal.phase).toBe("over");
    }
  },
);

const hand = Uint8Array.from(DECK.slice(0, 27));
/**
 * A full deal: the deck cut into four hands of 27, at 0, 27, 54 and 81.
 */
const possible = {
  playType: 1,
  playLevel: 2,
  playUserId: 1,
  userIds: [1, 2, 3, 4],
  cards: [0, 27, 54, 81].map((from) => Uint8Array.from(DECK.slice(from, from + 27))),
};

test.for<[string, MessageInitShape<typeof GuandanRobotPlayReqSchema>]>([
  ["a stranger's turn", { playUserId: 9 }],
  ["a turn without cards", { cards: [new Uint8Array(), ...possible.cards.slice(1)] }],
  ["the same cards in all hands", { cards: [hand, hand, hand, hand] }],
  [
    "all cards in one hand",
    { cards: [Uint8Array.from(DECK), ...possible.cards.map(() => new Uint8Array())] },
  ],
  ["three players", { userIds: [1, 2, 3], cards: possible.cards.slice(1) }],
  ["one player in all seats", { userIds: [1, 1, 1, 1] }],
  ["an unknown play type", { playType: 99 }],
  ["an unknown level", { playLevel: 99 }],
  ["a last play that is none", { lastPlayUserId: 2, lastPlayCard: hand }],
  ["a last play by nobody", { lastPlayCard: hand.slice(0, 1) }],
])("no robot plays a deal with %s", ([, change]) => {
  const request = (fields: typeof change) => create(GuandanRobotPlayReqSchema, { ...possible, ...fields });
  // The unchanged request has to work, so that the refusal below can only come from the change.
  expect(robotPlay(request({}))).toBeDefined();
  expect(robotPlay(request(change))).toBeUndefined();
});

test("a hand comes back sorted, with all its cards, if there can be one", () => {
  const sort = (cards: Uint8Array, playLevel = 2) =>
    sortedHand(create(GuandanNoticeSchema, { userId: 1, playLevel, cards }));
  // Sorting both sides checks that no card is lost or added, and leaves the order itself untested.
  expect(sort(hand)!.cards!.toSorted()).toEqual(hand.toSorted());
  // In turn: more cards than one hand can hold, a card that isn't in the deck, and a level below
  // the lowest.
  expect([sort(Uint8Array.from(DECK)), sort(Uint8Array.of(1, 2, 255)), sort(hand, 0)]).toEqual([
    undefined,
    undefined,
    undefined,
  ]);
});
