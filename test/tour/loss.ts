import { see, tap } from "../eyes/hand";
import { loseDeal, quickStart } from "../seat";
import type { Journey, Stop } from "./Stop";

/** The player and his partner come in behind the first. */
export const options: Journey["options"] = { hurries: true, seed: 3, speed: 0.25 };

/** A lost deal, and the beginning of the next one, before which others pay tribute. */
export const stops: Stop[] = [
  {
    name: "result",
    async go(page, server) {
      await quickStart(page, server);
      await loseDeal(server);
      await see(page, "GameResult/btn_continue", 60_000);
    },
  },
  {
    name: "tribute",
    async go(page) {
      await tap(page, "GameResult/btn_continue");
      await see(page, "btnMenu");
    },
  },
];
