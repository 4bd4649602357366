import { see, tap } from "../eyes/hand";
import { findTable, playOn, playOut, quickStart, TURN_MS, waitForChoice } from "../seat";
import type { Journey, Stop } from "./Stop";

/** The player comes in first. His time does not run out while pictures are taken. */
export const options: Journey["options"] = { hurries: true, seed: 6, speed: 0.25 };

/** A deal from its first card to its result, and the tribute before the next one. */
export const stops: Stop[] = [
  {
    name: "turn",
    async go(page, server) {
      await quickStart(page, server);
      await see(page, "btn_tip_card");
    },
  },
  { name: "arranged", go: (page) => tap(page, "btn_sortCard_sys") },
  {
    name: "hint",
    async go(page, server) {
      await playOn(page, server, await findTable(server), (cardsLeft) => cardsLeft > 22);
      await waitForChoice(page);
      await tap(page, "btn_tip_card");
    },
  },
  {
    name: "trusteeship",
    async go(page, server) {
      server.clock.skip(TURN_MS);
      await see(page, "autoTipBtn");
    },
  },
  {
    name: "result",
    async go(page, server) {
      playOut(server);
      await see(page, "GameResult/btn_continue", 60_000);
    },
  },
  {
    name: "tribute",
    async go(page) {
      await tap(page, "GameResult/btn_continue");
      await see(page, "btn_jinggong");
    },
  },
  {
    name: "exchanged",
    async go(page, server) {
      server.clock.skip(TURN_MS);
      await see(page, "btn_tip_card");
    },
  },
  {
    name: "recorder",
    async go(page) {
      await tap(page, "card_record_icon");
      await see(page, "ndPanel1");
    },
  },
];
