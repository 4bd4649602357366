import { see, seeOff, tap } from "../eyes/hand";
import { enterHall, PLAYER } from "../seat";
import type { Stop } from "./Stop";

/** A player without gold watches a video, and gets twice the help. */
export const stops: Stop[] = [
  {
    name: "help",
    async go(page, { accounts }) {
      await enterHall(page);
      accounts.get(PLAYER)!.gold = 10;
      await page.reload();
      await tap(page, "icon_1/hall_icon");
      await tap(page, "gamezone_icon#1");
      await see(page, "btn_broken_double2");
    },
  },
  {
    name: "video",
    async go(page) {
      await tap(page, "btn_broken_double2");
      await see(page, "TestVideo");
    },
  },
  {
    name: "watched",
    async go(page) {
      await tap(page, "TestVideo/btn_right");
      await seeOff(page, "TestVideo");
      await see(page, "btn_play_game");
    },
  },
];
