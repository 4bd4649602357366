/*
 * Enters the hall once and then goes from tab to tab of the activity window, up to a code that is
 * redeemed. Each stop starts where the last one left the window, so the code is typed on the tab
 * that `code` has opened.
 */
import { see, tap } from "../eyes/hand";
import { enterHall } from "../seat";
import type { Stop } from "./Stop";

const choose =
  (number: number, button: string): Stop["go"] =>
  async (page) => {
    await tap(page, `Activity/tabs/tab#${number}`);
    await see(page, `Activity/${button}`);
  };

/** What goes on in the game, one activity after another. */
export const stops: Stop[] = [
  {
    name: "text",
    async go(page) {
      await enterHall(page);
      await tap(page, "btn_activity");
      await see(page, "Activity/btn_go");
    },
  },
  { name: "picture", go: choose(2, "btn_go") },
  { name: "code", go: choose(5, "btn_confirm") },
  {
    name: "redeemed",
    async go(page) {
      await tap(page, "Activity/editBoxCode");
      // The tap before gives the field its focus; keys go to whatever has it.
      await page.keyboard.type("guandan2027");
      await tap(page, "Activity/btn_confirm");
      await see(page, "AwardResult/btn_ok");
    },
  },
];
