/*
 * Turns a player away from a room that he lacks the gold for, then lets him win in a lower one
 * until a dialog comes up. The three stops are one journey: closing the first dialog brings the
 * question, and closing that frees the zones.
 */
import { see, tap } from "../eyes/hand";
import { openZones, winDeal } from "../seat";
import type { Journey, Stop } from "./Stop";

export const options: Journey["options"] = { hurries: true, speed: 0.25 };

/** A player with too little gold for a room, and one with enough for the next. */
export const stops: Stop[] = [
  {
    name: "gold",
    async go(page, server) {
      await openZones(page, server, 70_000);
      await tap(page, "gamezone_icon#3");
      await see(page, "GoldNotEnough");
    },
  },
  {
    name: "question",
    async go(page) {
      await tap(page, "GoldNotEnough/btn_close");
      await see(page, "CommonDialog1");
    },
  },
  {
    name: "challenge",
    async go(page, server) {
      await tap(page, "CommonDialog1/btn_close");
      await tap(page, "gamezone_icon#1");
      await winDeal(server);
      // The deal has to end on the page first, hence the longer wait.
      await see(page, "CommonDialog1", 60_000);
    },
  },
];
