/*
 * Plays a very small deal on through a ReviewManager, by hand and with a robot whose answers the
 * tests raise themselves. The review starts from a record that holds nothing but the deal, and
 * what it tells is noted in `heard`. Two kinds of waiting have to be served: `clock.advance`
 * brings the robot's turn and the end of the deal, while `settle` lets an answer pass through the
 * promises before it is played.
 */
import { create } from "@bufbuild/protobuf";
import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { startMessage } from "../../../test/unit/deal";
import { sent } from "../../../test/unit/receive";
import { newSession } from "../../../test/unit/session";
import { GameStartData } from "../../cards/GameStartData";
import { toCards } from "../../cards/hand.fixture";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { hear } from "../../core/listen";
import { clock } from "../../engine";
import { cards } from "../../rules/cards.fixture";
import { GameGuandanMsgBodySchema, GuandanPlayCardSchema } from "../../wire/messages";
import { ReviewManager } from "./ReviewManager";

const { RePlay } = EventDefs;
const HANDS = ["3D 9S", "4D TS", "5D", "6D JS"];

let review: ReviewManager;
let robotPlayReq: ReturnType<typeof vi.fn>;
let heard: string[];

beforeEach(() => {
  const { GAME_DATA } = newSession();
  robotPlayReq = vi.fn(() => sent);
  Object.assign(kl.NET, { GUANDAN_PROXY: { robotPlayReq } });
  const gameStart = startMessage();
  for (const [i, hand] of HANDS.entries()) gameStart.players[i]!.cards = Uint8Array.from(cards(hand));
  // The review gets this same object, so what it writes there before asking the robot is seen
  // through GAME_DATA too.
  GAME_DATA.replayData = new GameStartData(gameStart, true);
  review = new ReviewManager(GAME_DATA.replayData, [create(GameGuandanMsgBodySchema, { gameStart })]);
  heard = [];
  const stop = hear({
    // Notes the number of cards, so a pass by 102 reads "102 0".
    [RePlay.play_card]: ({ playUserId, playCard }) => heard.push(`${playUserId} ${playCard.length}`),
    [RePlay.back_play_card]: ({ playUserId }) => heard.push(`back ${playUserId}`),
    [RePlay.game_over]: ({ guandanOverMsg: { players } }) =>
      heard.push(players.map(({ ranking }) => ranking).join("")),
  });
  // The reset cancels an end or a robot's turn that is still planned, which could otherwise be
  // heard in the next test.
  onTestFinished(() => {
    stop();
    review.reset();
  });
});

/** The robot answers. */
const answer = (playUserId: number, hand: string) =>
  EventMgr.emit(
    RePlay.robot_play_card,
    create(GuandanPlayCardSchema, { playUserId, playSrcCard: Uint8Array.from(cards(hand)) }),
  );
/** Promises that have been kept reach who waits for them. */
const settle = () => new Promise((resolve) => setTimeout(resolve));

const play = (userId: number, hand: string) => review.play(userId, toCards(hand));

test("only whose turn it is plays, and only what beats the table", () => {
  review.onManualMode();
  // Refused in turn: 102 before his turn, a pass by the leader, who has nothing to beat, and two
  // cards that make no play. Once the 9S lies there, 101 is no longer to play and the 4D doesn't
  // beat it, but 102 may now pass.
  const tries: [number, string, boolean][] = [
    [102, "4D", false],
    [101, "", false],
    [101, "3D 9S", false],
    [101, "9S", true],
    [101, "3D", false],
    [102, "4D", false],
    [102, "", true],
  ];
  for (const [userId, hand, isRight] of tries) expect(play(userId, hand)).toBe(isRight);
  expect(heard).toEqual(["101 1", "102 0"]);
});

test("half a second after the last play the deal is over, unless it was taken back", () => {
  review.onManualMode();
  // The JS stands after three passes, and its player leads the 6D, his last card, which makes him
  // first. When all others have passed on that, the lead goes to his partner 102, whose 4D is his
  // last card as well. Both partners are then out and the deal is over.
  const course = ["9S", "TS", "", "JS", "", "", "", "6D", "", "", ""];
  for (const hand of course) expect(play(review.position.turn, hand)).toBe(true);
  expect(play(102, "4D")).toBe(true);
  // Taking the play back after 0.4 of the 0.5 seconds cancels the planned end, so the whole second
  // that follows brings nothing. Playing the card again starts a new half second.
  clock.advance(0.4);
  review.goBack();
  clock.advance(1);
  expect(heard.at(-1)).toBe("back 102");
  play(102, "4D");
  clock.advance(0.6);
  // Rankings in the order of the players: 102 is second and the fourth player first, while the two
  // who still hold cards both count as last.
  expect(heard.at(-1)).toBe("4241");
  expect(review.canGoback).toBe(false);
});

test("the robot plays turn after turn", async () => {
  review.onAutoGameMode();
  clock.advance(2.9);
  expect(robotPlayReq).not.toHaveBeenCalled();
  clock.advance(0.2);
  answer(101, "9S");
  // The answer is played only when the awaited reply resolves, and that play plans the next
  // request. Moving the clock before this would find nothing planned.
  await settle();
  clock.advance(3.1);
  expect(robotPlayReq).toHaveBeenCalledTimes(2);
  const { nextPlayUserId, lastPlayUserId, myUserData } = robotPlayReq.mock.lastCall![0];
  expect([nextPlayUserId, lastPlayUserId, [...myUserData.card]]).toEqual([102, 101, cards("3D")]);
});

test("its late answers count for nobody", async () => {
  review.onAutoGameMode();
  clock.advance(3.1);
  // The request is already out. Its answer would be a right play for 101, but it finds the review
  // no longer in automatic mode.
  review.onManualMode();
  answer(101, "9S");
  await settle();
  expect(heard).toEqual([]);

  play(101, "3D");
  review.onAutoGameMode();
  clock.advance(3.1);
  // By now 102 is to play, so the request waits for an answer in his name and passes over the one
  // for 101.
  answer(101, "9S");
  answer(102, "4D");
  await settle();
  expect(heard).toEqual(["101 1", "102 1"]);
});
