/*
 * Plays the browser with a bare event target as window and a history that knows only the current
 * place and how many entries were made. The tests go back, touch the page and let go in turn, and
 * check who is asked and where the page ends up.
 */
import { beforeEach, expect, test, vi } from "vitest";
import type { Platform } from "./Platform";
import { pageBack } from "./pageBack";

/** Which of its entries in the browser's history the page shows, and how many it has made. */
let at: number;
let made: number;
let page: EventTarget;
let holdBack: Platform["holdBack"];

beforeEach(() => {
  at = made = 0;
  page = new EventTarget();
  vi.stubGlobal("window", page);
  vi.stubGlobal("history", {
    // The page's first entry has no state, so place 0 reads as null here.
    get state() {
      return at || null;
    },
    pushState(state: number) {
      at = state;
      made++;
    },
    // Unlike a browser this sends no popstate, so the tests see where the page sent itself and
    // nothing more.
    go(steps: number) {
      at += steps;
    },
  });
  holdBack = pageBack();
});

const touch = () => page.dispatchEvent(new Event("pointerup"));

function move(steps: number) {
  at += steps;
  page.dispatchEvent(new Event("popstate"));
}

const goBack = () => move(-1);

test("each gesture finds an entry from before the last touch, until nobody holds it any more", () => {
  const answer = vi.fn(() => true);
  const letGo = holdBack(answer);
  // Four gestures lead from 10 to 6, the touch fills up to 10 again, and seven lead to 3, so
  // neither round runs out of entries.
  for (const gestures of [4, 7]) {
    made = 0;
    for (let gesture = 0; gesture < gestures; gesture++) goBack();
    expect([at > 0, made]).toEqual([true, 0]);
    touch();
  }
  expect(answer).toHaveBeenCalledTimes(11);
  letGo();
  goBack();
  touch();
  expect(at).toBe(0);
});

test("the last who has an answer gives it", () => {
  const answers = [true, true, false].map((knows) => vi.fn(() => knows));
  const [, letGo] = answers.map(holdBack);
  goBack();
  letGo!();
  goBack();
  // The third is asked first both times and has no answer. The second then answers, and once it
  // has let go the first does.
  expect(answers.map(({ mock }) => mock.calls.length)).toEqual([1, 1, 2]);
});

test("one gesture more than there are pages doesn't leave the game, but two do", () => {
  const letGo = holdBack(() => {
    letGo();
    return true;
  });
  const places = [1, 2, 3].map(() => {
    goBack();
    return at;
  });
  // The first gesture leads from 10 to 9, and the holder lets go. The second reaches 8, from where
  // the page goes back 8 more to 0, and the third leaves it.
  expect(places).toEqual([9, 0, -1]);
});

test("who goes forward again loses no other page by that", () => {
  const answer = vi.fn(() => true);
  holdBack(answer);
  goBack();
  move(1);
  expect(answer).toHaveBeenCalledOnce();
  goBack();
  expect(answer).toHaveBeenCalledTimes(2);
});
