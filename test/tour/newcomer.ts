/*
 * Leads a new player through a match signup, the exchange and the lottery, each of which answers
 * him with a message or a page of rules. The stops "champions", "mall" and "lottery" begin a new
 * way from the hall, the latter two after a reload that clears the open dialogs. The "-rule" and
 * "-odds" stops go on from the dialog before them.
 */
import { EMagicFid } from "../../src/wire/items";
import { see, seeOff, tap } from "../eyes/hand";
import { enterHall, give } from "../seat";
import type { Stop } from "./Stop";

/** What waits for a new player until he has played and comes back another day, and how he reads of it. */
export const stops: Stop[] = [
  {
    name: "champions",
    async go(page, server) {
      await enterHall(page);
      give(server, { [EMagicFid.eFid_POINT]: 1000 });
      // The points are added on the server while the page is already in the hall; after the reload
      // the client starts with them.
      await page.reload();
      await tap(page, "icon_2/hall_icon");
      await tap(page, "IMZone/tabs/tab#3");
      await tap(page, "im_info_icon/btn_signup#1");
      await tap(page, "IMSingleSignup/btn_signup");
      await see(page, "Toast");
    },
  },
  {
    name: "champions-rule",
    async go(page) {
      // The toast of the signup must be gone, or it would be in this picture too.
      await seeOff(page, "Toast");
      await tap(page, "IMSingleSignup/btn_rule");
    },
  },
  {
    name: "mall",
    async go(page) {
      await page.reload();
      await tap(page, "btn_exchange");
      await tap(page, "CommonDialogBigtext/btn_right");
      // Waiting for it to appear comes first: `seeOff` alone could pass before the dialog had
      // opened.
      await see(page, "GameTask");
      await seeOff(page, "GameTask");
      await tap(page, "exchange_item#2");
      await tap(page, "ExchangeConfirm/btn_exchange");
      await tap(page, "CommonDialog1/btn_right");
      await see(page, "Toast");
    },
  },
  {
    name: "lottery",
    async go(page) {
      await page.reload();
      await tap(page, "btn_activity");
      await tap(page, "Activity/tabs/tab#4");
      await tap(page, "Activity/btn_go");
      await see(page, "HappySummer/btn_task");
      await tap(page, "HappySummer/btn_rule");
    },
  },
  {
    name: "lottery-odds",
    async go(page) {
      await tap(page, "CommonDialog2/btn_close");
      await tap(page, "HappySummer/btn_odds");
    },
  },
];
