/*
 * Shows a player's file with a fresh record and with a long one, then takes a change of name as
 * far as its check. The record is written into the server's account, and a reload lets the page
 * read it. The last three stops share one open editor and its dialog.
 */
import type { Page } from "playwright-core";
import { see, tap } from "../eyes/hand";
import { enterHall, PLAYER } from "../seat";
import type { Stop } from "./Stop";

const openFile = async (page: Page) => {
  await tap(page, "nd_userinfo/head_icon");
  await see(page, "Personal/record");
};

/** A player's own file, new and old, and how he changes his name. */
export const stops: Stop[] = [
  {
    name: "new",
    async go(page) {
      await enterHall(page);
      await openFile(page);
    },
  },
  {
    name: "old",
    async go(page, { accounts }) {
      // Large on purpose, to test the layout: 5837 of 10,240 is 57 percent won, and the gold has
      // eleven digits.
      const record = { played: 10_240, won: 5837, first: 1286, left: 102, gold: 99_999_999_999 };
      Object.assign(accounts.get(PLAYER)!, { nickname: "江淮小王子与他的好搭档", ...record });
      await page.reload();
      await openFile(page);
    },
  },
  {
    name: "writing",
    go: (page) => tap(page, "btn_editname"),
  },
  {
    name: "question",
    async go(page) {
      // Selects the old name, so that typing replaces it. The new one has tags in it, which shows
      // how the question treats markup.
      await page.keyboard.press("ControlOrMeta+A");
      await page.keyboard.type("<b>淮安老李</b>");
      await page.keyboard.press("Enter");
      await see(page, "CommonDialog1");
    },
  },
  {
    name: "review",
    async go(page) {
      await tap(page, "CommonDialog1/btn_right");
      await see(page, "Personal/flag_checking");
    },
  },
];
