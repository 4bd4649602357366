/*
 * Follows a player from no payment through his first grade and its gift to a far higher one. The
 * first stops pay through the store's own sheet, while `comeBackAfterPaying` books a payment on
 * the server and reloads the page. The arrow stops count on the grade that the stops before them
 * left on show, so their order and the amounts paid belong together.
 */
import type { Page } from "playwright-core";
import { enterPayment } from "../../server/players/vip";
import { see, seeOff, tap } from "../eyes/hand";
import { enterHall, type GameServer, PLAYER } from "../seat";
import type { Stop } from "./Stop";

/** The player comes back, and has paid so much more by then. */
async function comeBackAfterPaying(page: Page, { players }: GameServer, yuan: number) {
  const player = players.get(PLAYER)!;
  // The amount is entered in hundredths of a yuan: 6000 yuan become 600,000.
  enterPayment(player, 100 * yuan);
  // Saved before the reload, so that the payment is kept when the page logs in again.
  player.save();
  await page.reload();
  await see(page, "vipinfo_user/tag");
}

/** What a player's payments bring him, from the first one on. */
export const stops: Stop[] = [
  {
    name: "before",
    async go(page) {
      await enterHall(page);
      await tap(page, "btn_store");
      await tap(page, "Store/btn_vip");
      await see(page, "VipInfoList/btn_uplevel");
    },
  },
  {
    name: "grade-up",
    async go(page) {
      await tap(page, "VipInfoList/btn_uplevel");
      await tap(page, "btn_use_rmb#4");
      await tap(page, "btn_pay");
      await tap(page, "AwardResult/btn_ok");
      await see(page, "VipGradeUp/btn_select");
    },
  },
  {
    name: "grade",
    async go(page) {
      await tap(page, "VipGradeUp/btn_select");
      await see(page, "VipInfoList/btn_receive");
    },
  },
  {
    name: "gift",
    async go(page) {
      await tap(page, "VipInfoList/btn_receive");
      await see(page, "AwardResult/btn_ok");
    },
  },
  {
    name: "claimed",
    async go(page) {
      await tap(page, "AwardResult/btn_ok");
      // The award has to be gone first, as it covers the list that shows the gift as taken.
      await seeOff(page, "AwardResult");
      await see(page, "VipInfoList/got");
    },
  },
  {
    name: "first",
    async go(page) {
      // Starts from grade 3, which the purchase brought: from 3 to 2 and from 2 to 1, two taps.
      for (let grade = 3; grade > 1; grade--) await tap(page, "VipInfoList/iconArrowLeft");
      await see(page, "VipInfoList/locked");
    },
  },
  {
    name: "ahead",
    async go(page) {
      // Nine taps lead from grade 1 to grade 10. The arrow to the left is then there to be seen.
      for (let grade = 1; grade < 10; grade++) await tap(page, "VipInfoList/iconArrowRight");
      await see(page, "VipInfoList/iconArrowLeft");
    },
  },
  {
    name: "top",
    async go(page, server) {
      // The reload inside also closes the list that the last stop left open, so it is opened again
      // from the hall.
      await comeBackAfterPaying(page, server, 6000);
      await tap(page, "hall_top_menu/vipinfo_user");
      await see(page, "VipInfoList/btn_buy");
    },
  },
  {
    name: "hall",
    async go(page) {
      await tap(page, "VipInfoList/btn_close");
      await seeOff(page, "VipInfoList");
    },
  },
  {
    name: "profile",
    async go(page) {
      await tap(page, "nd_userinfo/head_icon");
      await see(page, "Personal/vip");
    },
  },
];
