/*
 * Goes from the hall into its zones, through their tabs to the rules, and back out to the
 * settings. What was opened is closed in reverse: first the rules, then the list of zones, and
 * only then is the hall's button tapped.
 */
import type { Page } from "playwright-core";
import { see, tap } from "../eyes/hand";
import { enterHall } from "../seat";
import type { Stop } from "./Stop";

/** The hall, its zones, and what a player can read and set there. */
export const stops: Stop[] = [
  {
    name: "hall",
    go: enterHall,
  },
  {
    name: "zones",
    async go(page) {
      await tap(page, "icon_1/hall_icon");
      await see(page, "GameZoneList");
    },
  },
  ...[2, 3, 4, 5].map((tab) => ({
    name: `zones${tab}`,
    // The numbers 2 to 5 make `zones2` to `zones5`.
    go: (page: Page) => tap(page, `playTypeContent/tab#${tab}`),
  })),
  {
    name: "rules",
    async go(page) {
      await tap(page, "btn_rule");
      await see(page, "CommonDialogBigtext");
    },
  },
  {
    name: "settings",
    async go(page) {
      await tap(page, "CommonDialogBigtext/btn_close");
      await tap(page, "GameZoneList/btn_back");
      await tap(page, "btn_setting");
      await see(page, "Setting");
    },
  },
];
