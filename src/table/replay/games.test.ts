/*
 * Holds the replay code against whole deals that robots play at a server's table. Each game brings
 * the messages the table told and a copy of the deal after every move. From these the tests check
 * the position worked out from the messages, the hands of a listener who follows a replay both
 * ways, and the plays that a review tells when recorded plays are made again. Random numbers are
 * seeded with the play type.
 */
import { clone } from "@bufbuild/protobuf";
import { describe, expect, onTestFinished, test } from "vitest";
import { seeded } from "../../../server/random";
import type { Deal } from "../../../server/table/deal";
import { playTypes } from "../../../server/zones/content";
import { newSession } from "../../../test/unit/session";
import { GameStartData } from "../../cards/GameStartData";
import { cardValuesToCards } from "../../cards/slots";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { hear } from "../../core/listen";
import type { CardByte } from "../../rules";
import { GuandanGameStartMsgSchema, type GuandanPlayCard } from "../../wire/messages";
import { type Position, playToBeat, positionAfter } from "./Position";
import { ReplayManager } from "./ReplayManager";
import { ReviewManager } from "./ReviewManager";
import { type Game, gamesOf } from "./record.fixture";

/** Of each play type. */
const DEALS = Number(process.env.DEALS ?? 40);
const { RePlay } = EventDefs;

/**
 * Sorts a copy, because the two sides may hold the same cards in different order. Duplicates stay,
 * and no cards at all give an empty string.
 */
const inOrder = (cards: Iterable<CardByte> = []) => [...cards].sort((a, b) => a - b).join();

/** What a deal and its record must agree on, with the players in the order of their seats. */
const standing = (position: Position, userIds: readonly number[]) => ({
  hands: userIds.map((userId) => inOrder(position.hands[userId])),
  places: userIds.map((userId) => position.places[userId]),
  owing: userIds.filter((userId) => position.owing.includes(userId)),
  top: inOrder(playToBeat(position)?.playSrcCard),
  turn: position.turn,
});
/**
 * Brings the server's deal into the same shape. It knows players by seat, counted from 0, so seats
 * are turned into user ids here. While tribute is owed, and when the deal is over, nobody is to
 * play, which a position expresses as turn 0.
 */
const standingOf = ({ hands, places, tribute, top, turn, phase }: Deal, userIds: readonly number[]) => ({
  hands: hands.map(inOrder),
  places,
  owing: userIds.filter((_, seat) => tribute.owing.includes(seat)),
  top: inOrder(top?.cards),
  turn: tribute.owing.length || phase === "over" ? 0 : userIds[turn],
});

describe.each(playTypes)("in deals of play type $playType", ({ playType }) => {
  let games: Generator<Game, never>;
  const times = (count: number, check: (game: Game) => void) => {
    // Begins anew for each test, so the deals a test gets don't depend on how many an earlier one
    // has drawn. A deal is played only when `next` asks for it.
    games = gamesOf(playType, seeded(playType));
    for (let deal = 0; deal < count; deal++) check(games.next().value);
  };

  test("the record stands after every move as the table did", () => {
    times(DEALS, ({ messages, moves, userIds }) => {
      for (const { told, deal } of moves) {
        // `told` counts messages, not moves: the slice is exactly what a watcher had heard when
        // the deal stood like this.
        const position = positionAfter(messages.slice(0, told))!;
        expect(standing(position, userIds)).toEqual(standingOf(deal, userIds));
      }
    });
  });

  test("whoever follows the replay, forward and back, holds the cards of where it stands", () => {
    newSession();
    const random = seeded(playType);
    // A quarter of the deals, 10 of 40. A fraction rounds up, since the loop runs while `deal <
    // count`: with DEALS at 10 the count is 2.5 and three deals are played.
    times(DEALS / 4, ({ record, messages, userIds }) => {
      const replay = new ReplayManager(record);
      // Has to listen before the replay starts, as the hands are filled by the event of the deal
      // and later events only change them.
      const hands = followHands();
      const check = () => {
        const position = positionAfter(replay.messages)!;
        expect(userIds.map((userId) => inOrder(hands.get(userId)))).toEqual(
          standing(position, userIds).hands,
        );
      };
      replay.start();
      // The chance that a call goes forward: mostly forward, then to and fro, then only forward,
      // then only back. The last round has calls enough to reach step 0, where further rewinds
      // change nothing.
      for (const way of [0.9, 0.5, 1, 0]) {
        for (let steps = 0; steps < messages.length; steps++) {
          if (random() < way) replay.fastForward();
          else replay.rewind();
          check();
        }
      }
      expect(replay.currentIndex).toBe(0);
      replay.stop();
    });
  });

  test("plays made in a review are told as the table would tell them, and can all be taken back", () => {
    newSession();
    const random = seeded(playType);
    times(DEALS / 4, ({ messages, moves, userIds }) => {
      // The first move after which cards are played. All that comes before it, such as the deal
      // itself, can't be taken back in a review.
      const { told: begin } = moves.find(({ deal }) => deal.phase === "play")!;
      // Leaves at least three messages to come. With 50 messages and `begin` at 10, the review
      // starts somewhere from 10 to 47.
      const from = begin + Math.floor(random() * (messages.length - begin - 2));
      const review = reviewOf(messages, from, userIds);
      review.onManualMode();
      const told: GuandanPlayCard[] = [];
      const stop = hear({ [RePlay.play_card]: (play) => told.push(play) });
      // Other messages, such as the end of the game, have no `playCard` and drop out.
      const plays = messages.slice(from).flatMap(({ playCard }) => playCard ?? []);
      for (const { playUserId, playSrcCard } of plays) {
        expect(review.play(playUserId, cardValuesToCards(playSrcCard))).toBe(true);
      }
      stop();
      expect(told.map(essence)).toEqual(plays.map(essence));
      // Goes back beyond `from`, since plays of the record can be taken back too, and ends where
      // the last message is no play. That is why the position is compared with the one at `begin`.
      while (review.canGoback) review.goBack();
      expect(review.position).toEqual(positionAfter(messages.slice(0, begin)));
      review.reset();
    });
  });
});

/** A table that plays what it hears, and takes back what it hears to take back. */
function followHands() {
  const hands = new Map<number, CardByte[]>();
  const take = (userId: number, cards: Iterable<CardByte>) => {
    const hand = hands.get(userId)!;
    // Removes one copy for each card played, so an equal card stays in the hand.
    for (const card of cards) hand.splice(hand.indexOf(card), 1);
  };
  const put = (userId: number, cards: Iterable<CardByte>) => hands.get(userId)!.push(...cards);
  const stop = hear({
    [RePlay.game_start]: ({ userDatas }) => {
      // Copies the cards, because `take` and `put` change the hand in place.
      for (const { userId, card } of userDatas) hands.set(userId, [...card]);
    },
    // A tribute card leaves the giver's hand here and joins another only with the exchange. In
    // between it is in nobody's hand, so the exchange adds cards and takes none away; the events
    // for going back do the reverse.
    [RePlay.tribute_resp]: ({ userId, card }) => take(userId, [card]),
    [RePlay.back_tribute]: ({ userId, card }) => put(userId, [card]),
    [RePlay.exchange_card]: (exchange) => {
      for (const { toUserId, card } of exchange.exchangerCard) put(toUserId, [card]);
    },
    [RePlay.back_exchange_card]: (exchange) => {
      for (const { toUserId, card } of exchange.exchangerCard) take(toUserId, [card]);
    },
    [RePlay.play_card]: ({ playUserId, playSrcCard }) => take(playUserId, playSrcCard),
    [RePlay.back_play_card]: ({ playUserId, playSrcCard }) => put(playUserId, playSrcCard),
  });
  onTestFinished(stop);
  return hands;
}

/** The record of a deal up to there, in a review. */
function reviewOf(messages: Game["messages"], told: number, userIds: readonly number[]) {
  // Cloned because the seats are written into it, while the message itself belongs to the game
  // that the test goes on comparing with.
  const gameStart = clone(GuandanGameStartMsgSchema, messages[0]!.gameStart!);
  // Seats count from 1 here, and `userIds` is in seat order, so its first player gets seat 1.
  for (const player of gameStart.players) player.seatId = userIds.indexOf(player.userId) + 1;
  const start = new GameStartData(gameStart, true);
  kl.DATACENTER.GAME_DATA.replayData = start;
  return new ReviewManager(start, messages.slice(0, told));
}

/** What a review tells of a play as well as a table. */
const essence = (play: GuandanPlayCard) => {
  // Only these fields are compared; a difference in any other field of the message doesn't fail
  // the test.
  const { playUserId, playCard, playSrcCard, playCardType, playCardValue } = play;
  const { playUserRanking, nextPlayUseId, flag } = play;
  return {
    playUserId,
    playCard,
    playSrcCard,
    playCardType,
    playCardValue,
    playUserRanking,
    nextPlayUseId,
    flag,
  };
};
