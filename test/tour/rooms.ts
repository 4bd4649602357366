/*
 * Opens the dialog for creating a friends' room, goes through its modes, the keypad and the logs,
 * and then shows the room itself. The first stops tap their way through the real hall, while those
 * from `statesOf` are named states. The last stop taps a button in the state that "ownStandings"
 * leaves, so it must stay behind them.
 */
import type { Page } from "playwright-core";
import { see, tap } from "../eyes/hand";
import { enterHall } from "../seat";
import { type Stop, statesOf } from "./Stop";

/**
 * Returns the step instead of taking it, so that it can serve directly as a stop's `go`.
 */
const showMode = (number: number) => (page: Page) => tap(page, `modes/tab#${number}`);

/** From the hall into a friends' room, and to its end. */
export const stops: Stop[] = [
  {
    name: "create",
    async go(page) {
      await enterHall(page);
      await tap(page, "icon_6/hall_icon");
      await see(page, "InviteCreateRoom");
    },
  },
  { name: "casual", go: showMode(2) },
  { name: "turnRound", go: showMode(3) },
  { name: "duplicate", go: showMode(4) },
  {
    name: "keypad",
    async go(page) {
      await tap(page, "btn_enter");
      for (const digit of "2058") await tap(page, `InputPassword/${digit}`);
    },
  },
  {
    name: "logs",
    async go(page) {
      await tap(page, "InputPassword/btn_close");
      await tap(page, "btn_standings");
      await see(page, "PlayLogs");
    },
  },
  ...statesOf("rooms", [
    ...["alone", "friends", "longNames", "practice", "playing"],
    ...["standings", "manyStandings", "noStandings", "won", "lost", "ownStandings"],
  ]),
  { name: "days", go: (page) => tap(page, "btn_date") },
];
