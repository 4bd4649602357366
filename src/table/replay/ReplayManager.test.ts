/*
 * Plays a five-step record through a ReplayManager under a clock that the tests move by hand, and
 * compares the events it raises. The listeners write each event into `heard` as a short string,
 * and `pass` empties that list, lets time go by and returns what came in. A step tells its
 * progress before its own event, so it reads "1/4, play 101". Each test begins with a new session
 * and an empty list.
 */
import { create } from "@bufbuild/protobuf";
import { beforeEach, expect, onTestFinished, test } from "vitest";
import { startMessage } from "../../../test/unit/deal";
import { newSession } from "../../../test/unit/session";
import { EventDefs } from "../../core/EventDefs";
import { hear } from "../../core/listen";
import { clock } from "../../engine";
import { wrap } from "../../wire/envelope";
import {
  GamePlayDataMsgSchema,
  GuandanGameOverMsgSchema,
  GuandanGameStartMsgSchema,
  GuandanHoldAwardSchema,
  GuandanPlayCardSchema,
} from "../../wire/messages";
import { ReplayManager } from "./ReplayManager";
import { recordOf } from "./record.fixture";

const { RePlay } = EventDefs;

/**
 * Five steps, so indexes run from 0 to 4. No listener below takes an event for the hold award at
 * index 2, so that step is heard as "2/4" alone.
 */
const GAME = recordOf([
  wrap(GuandanGameStartMsgSchema, startMessage()),
  wrap(GuandanPlayCardSchema, { playUserId: 101, nextPlayUseId: 102 }),
  wrap(GuandanHoldAwardSchema, {}),
  wrap(GuandanPlayCardSchema, { playUserId: 102 }),
  wrap(GuandanGameOverMsgSchema, {}),
]);

let heard: string[];
beforeEach(() => {
  newSession();
  heard = [];
  const stop = hear({
    [RePlay.progress]: ({ currentIndex, maxIndex }) => heard.push(`${currentIndex}/${maxIndex}`),
    [RePlay.game_start]: () => heard.push("start"),
    [RePlay.play_card]: ({ playUserId }) => heard.push(`play ${playUserId}`),
    [RePlay.back_play_card]: ({ playUserId }) => heard.push(`back ${playUserId}`),
    [RePlay.game_over]: () => heard.push("over"),
    [RePlay.back_game_over]: () => heard.push("not over"),
  });
  onTestFinished(stop);
});

/** What was heard in this time. */
function pass(seconds: number) {
  heard = [];
  clock.advance(seconds);
  return heard.join(", ");
}

test("step follows step, as fast as the viewer likes, until he stops", () => {
  const replay = new ReplayManager(GAME);
  replay.start();
  expect(heard).toEqual(["0/4", "start"]);
  expect(pass(2.9)).toBe("");
  // The step already planned keeps its 3 seconds: 2.9 have passed, so it still comes within the
  // next 0.2. Only the step after it is planned at speed 8, 3000 / 1000 / 8 = 0.375 seconds later.
  replay.setSpeed(8);
  expect(pass(0.2)).toBe("1/4, play 101");
  expect(pass(0.4)).toBe("2/4");
  // Time that the viewer doesn't see brings the next step no nearer, though 20 seconds would be
  // enough for the rest of the record.
  clock.unseen(20);
  expect(pass(0.2)).toBe("");
  replay.stop();
  expect(pass(9)).toBe("");
  replay.restart();
  expect(heard).toEqual(["3/4", "play 102"]);
  expect(pass(9)).toBe("4/4, over");
});

test("from the end it leads back, and forward again, but not out of the record", () => {
  const replay = new ReplayManager(GAME);
  replay.start();
  clock.advance(20);
  for (const more of [() => replay.restart(), () => replay.fastForward()]) {
    heard = [];
    more();
    expect(heard).toEqual([]);
  }
  // Only four of the nine calls do anything, because rewind returns at index 0. Progress names the
  // step that is taken back, so the last one heard is "1/4" and not "0/4".
  for (let i = 0; i < 9; i++) replay.rewind();
  expect(heard).toEqual(["4/4", "not over", "3/4", "back 102", "2/4", "1/4", "back 101"]);
  expect(pass(3.1)).toBe("1/4, play 101");
  replay.stop();
});

test("a viewer who has heard enough of a step stops the replay there", () => {
  const replay = new ReplayManager(GAME);
  // Stops from inside the event, before the replay plans its next step. The planning therefore has
  // to look at whether it is still playing after the step was told.
  onTestFinished(hear({ [RePlay.play_card]: () => replay.stop() }));
  replay.start();
  clock.advance(20);
  expect(heard.at(-1)).toBe("play 101");
});

test("a damaged record says so", () => {
  // Without its last three bytes the log ends in the middle of a message, and decoding it throws.
  const playMsgs = GAME.playMsgs.slice(0, -3);
  expect(() => new ReplayManager(create(GamePlayDataMsgSchema, { playMsgs }))).toThrow();
});
