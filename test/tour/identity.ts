/*
 * Leads a player from the title through the identity check, on a server that asks for it. The form
 * stays open between the last two stops, so the number typed in one is completed in the other.
 */
import { see, tap } from "../eyes/hand";
import type { Stop } from "./Stop";

export const options = { asksIdentity: true };

/** Where players have to prove that they are of age. */
export const stops: Stop[] = [
  {
    name: "notice",
    async go(page) {
      await tap(page, "YybPravicy/btn_right");
      await see(page, "RealNameNotify");
    },
  },
  {
    name: "form",
    async go(page) {
      await tap(page, "RealNameNotify/btn_confirm");
      await see(page, "RealNameAuthReq");
    },
  },
  {
    name: "wrongNumber",
    async go(page) {
      await tap(page, "nd_username/edit");
      await page.keyboard.type("张小蛋");
      await tap(page, "nd_code/edit");
      // Seventeen digits, one short of a full identity number.
      await page.keyboard.type("11010119900307803");
      await tap(page, "RealNameAuthReq/btn_confirm");
      await see(page, "Toast");
    },
  },
  {
    name: "accepted",
    async go(page) {
      await tap(page, "nd_code/edit");
      // Puts the cursor behind the seventeen digits, so that the X becomes the eighteenth
      // character.
      await page.keyboard.press("End");
      await page.keyboard.type("X");
      await tap(page, "RealNameAuthReq/btn_confirm");
      await see(page, "Toast");
    },
  },
];
