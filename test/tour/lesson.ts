import type { Page } from "playwright-core";
import { see, tap } from "../eyes/hand";
import { enterLesson } from "../seat";
import type { Journey, Stop } from "./Stop";

/** The robots think, so that each bomb has been seen before the next step. */
export const options: Journey["options"] = { seed: 4, speed: 4 };

/** The player does what the lesson asks him to, and looks at the next step. */
const play = (name: string): Stop => ({
  name,
  async go(page: Page) {
    await tap(page, "btn_play_card");
    await see(page, "playTip");
  },
});

/** A new player's first consecutive bombs, step by step. */
export const stops: Stop[] = [
  { name: "sort", go: enterLesson },
  {
    name: "chain",
    async go(page) {
      await tap(page, "btn_sortCard_sys");
      await see(page, "playTip");
    },
  },
  {
    name: "sevens",
    async go(page) {
      await tap(page, "shield_0");
      await see(page, "btn_play_card");
    },
  },
  play("tens"),
  play("chainAgain"),
  play("eights"),
  {
    name: "learned",
    async go(page) {
      await tap(page, "btn_play_card");
      await see(page, "btn_continue");
    },
  },
];
