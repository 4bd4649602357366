import type { Page } from "playwright-core";
import { tap } from "../eyes/hand";
import { type Stop, statesOf } from "./Stop";

/** Opens a room of the list, or closes it. */
const turn = (number: number) => (page: Page) => tap(page, `btn_check#${number}`);

/** A player's past games: those of the zones, then those of friends' rooms, which open into their deals. */
export const stops: Stop[] = [
  ...statesOf("logs", ["games"]),
  { name: "tab", go: (page) => tap(page, "tab#2") },
  ...statesOf("logs", ["noGames", "oneGame", "manyGames", "noRooms", "manyRooms", "rooms"]),
  { name: "deals", go: turn(1) },
  {
    name: "duplicateDeals",
    async go(page) {
      await turn(1)(page);
      await turn(2)(page);
    },
  },
  ...statesOf("logs", ["sharedRooms"]),
  { name: "sharedDeals", go: turn(1) },
  {
    name: "sharedDuplicateDeals",
    async go(page) {
      await turn(1)(page);
      await turn(2)(page);
    },
  },
];
