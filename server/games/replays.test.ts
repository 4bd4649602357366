/*
 * Plays random deals to their end and checks that the stored replay tells the same story. The
 * hands from its first step must equal those dealt; each step then moves cards between them, and
 * what is left must equal the hands in its last step. That last step must also match the game-over
 * message sent during play.
 */
import { create, equals, type MessageInitShape } from "@bufbuild/protobuf";
import { expect, test } from "vitest";
import { type GameGuandanMsgBody, GuandanGameOverMsgSchema } from "../../src/wire/messages";
import { seeded } from "../random";
import type { Table } from "../table/Table";
import { playTypes } from "../zones/content";
import { moveNext, tableOf } from "../zones/tableOf.fixture";
import { stepsOf } from "./stepsOf.fixture";

/** Of each play type. */
const DEALS = Number(process.env.DEALS ?? 50);

type Hands = Map<number, number[]>;

/**
 * Sorts by player and by card, so that only who holds what counts.
 */
const inOrder = (hands: Hands) =>
  [...hands].sort(([a], [b]) => a - b).map(([id, cards]) => [id, cards.toSorted((a, b) => a - b)]);

const handsAt = ({ deal, idOf }: Table): Hands =>
  new Map(deal.hands.map((hand, seat) => [idOf(seat), [...hand]]));

const handsIn = (players: readonly { userId: number; cards: Uint8Array }[]): Hands =>
  new Map(players.map(({ userId, cards }) => [userId, [...cards]]));

function take(hands: Hands, id: number, card: number) {
  // The check comes first because indexOf gives -1 for a missing card, and splice would then
  // quietly remove the last one.
  const hand = hands.get(id)!;
  expect(hand).toContain(card);
  hand.splice(hand.indexOf(card), 1);
}

/** Moves the cards as a replay shows them. */
function showStep(hands: Hands, { exchangerCard, playCard }: GameGuandanMsgBody) {
  for (const { fromUserId, toUserId, card } of exchangerCard?.exchangerCard ?? []) {
    take(hands, fromUserId, card);
    hands.get(toUserId)!.push(card);
  }
  for (const card of playCard?.playSrcCard ?? []) take(hands, playCard!.playUserId, card);
}

test.each(playTypes)(
  "a replay of play type $playType begins with the cards as they were dealt and ends as its players heard",
  { timeout: 20_000 + DEALS * 500 },
  ({ playType }) => {
    const random = seeded(playType);
    let heard: MessageInitShape<typeof GuandanGameOverMsgSchema> | undefined;
    const { table, games, account } = tableOf(
      playType,
      (schema, fields) => {
        // Each deal overwrites this, so after the loop of moves it holds the message of the deal
        // just played.
        if (schema.typeName === GuandanGameOverMsgSchema.typeName) heard = fields as typeof heard;
      },
      random,
    );
    for (let playId = 1; playId <= DEALS; playId++) {
      table.start(playId, table.sitters);
      const dealt = handsAt(table);
      while (!table.isOver) moveNext(table, random);

      const steps = stepsOf(games.replayFor(account, playId));
      const hands = handsIn(steps[0]!.gameStart!.players);
      expect(inOrder(hands)).toEqual(inOrder(dealt));
      for (const step of steps) showStep(hands, step);
      const end = steps.at(-1)!.gameOver!;
      expect(inOrder(hands)).toEqual(inOrder(handsIn(end.players)));
      // What was heard is a bare set of fields; create makes it a full message that equals can
      // compare.
      expect(equals(GuandanGameOverMsgSchema, end, create(GuandanGameOverMsgSchema, heard))).toBe(true);
    }
  },
);
