/*
 * Brings a player with 10 gold into a zone, where he is offered help, and plays the test video for
 * the doubled amount. Each stop starts from the dialog that the last one opened.
 */
import { see, seeOff, tap } from "../eyes/hand";
import { openZones } from "../seat";
import type { Stop } from "./Stop";

/** A player without gold watches a video, and gets twice the help. */
export const stops: Stop[] = [
  {
    name: "help",
    async go(page, server) {
      await openZones(page, server, 10);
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
      // The video must close before the button behind it counts as seen.
      await seeOff(page, "TestVideo");
      await see(page, "btn_play_game");
    },
  },
];
