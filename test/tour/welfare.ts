/*
 * Shows the daily sign-in, the lucky wheel and the daily tasks, with the server's clock and
 * records set to fit. State is written straight into the server's player, and the page sees it
 * after a reload or when it next opens the view concerned. Between the stops each award or
 * question must be closed, because the next tap goes to what lies beneath. The last two stops
 * repeat the wheel with a card in hand.
 */
import { calendar, DAY_MS } from "../../server/days";
import { dealsToday } from "../../server/players/dealsToday";
import { month } from "../../server/signIn/month";
import { FREE_TURNS } from "../../server/wheel/content";
import { turnsToday } from "../../server/wheel/turns";
import { EMagicFid } from "../../src/wire/items";
import { see, seeOff, tap } from "../eyes/hand";
import { enterHall, give, PLAYER } from "../seat";
import type { Stop } from "./Stop";

/**
 * Only the path of the tab, for `tap` to use; it does nothing by itself.
 */
const showTab = (number: number) => `DailyBenefit/tabs/tab#${number}`;

/**
 * What a player gets each day, in the middle of a month in which he was away for some days; in the end with a card that
 * spares him the videos.
 */
export const stops: Stop[] = [
  {
    name: "signIn",
    async go(page, { clock, players }) {
      await enterHall(page);
      // Day by day, so that the page gets its answers meanwhile.
      const noon = calendar.timeOn(calendar.monthStart(clock.now(), 1), "12", 16);
      while (clock.now() < noon) {
        // The last step is cut to what remains, so the clock stops exactly at noon: with two and a
        // half days to go it skips one day, one day and half a day.
        clock.skip(Math.min(DAY_MS, noon - clock.now()));
        await page.waitForTimeout(0);
      }
      const player = players.get(PLAYER)!;
      // Days 1, 10, 11 and 15 are in neither list and stay open as missed, while 13 counts as made
      // up.
      const signed = [2, 3, 4, 5, 6, 7, 8, 9, 12, 14, 16];
      Object.assign(month.of(player), { signed, madeUp: [13], streaks: [3] });
      // After so many days nobody may hold him in memory.
      player.save();
      await page.reload();
      await see(page, "btn_daily_benefit");
      await tap(page, "btn_daily_benefit");
      await see(page, "signin/btn_receive");
    },
  },
  {
    name: "signed",
    async go(page) {
      await tap(page, "signin/btn_receive");
      await see(page, "AwardResult/btn_ok");
    },
  },
  {
    name: "price",
    async go(page) {
      await tap(page, "AwardResult/btn_ok");
      // The button for making up a day lies under the award, so the award must have gone.
      await seeOff(page, "AwardResult");
      await tap(page, "signin/btn_resignin");
      await see(page, "CommonDialog1");
    },
  },
  {
    name: "wheel",
    async go(page) {
      await tap(page, "CommonDialog1/btn_left");
      await seeOff(page, "CommonDialog1");
      await tap(page, showTab(2));
      await see(page, "odds6");
    },
  },
  {
    name: "prize",
    async go(page) {
      await tap(page, "btn_luckdraw");
      await see(page, "AwardResult/btn_ok");
    },
  },
  {
    name: "tasks",
    async go(page, { players }) {
      await tap(page, "AwardResult/btn_ok");
      await tap(page, "DailyBenefit/btn_close");
      // Needs no reload, as the counts are set before the tap that opens the task list.
      Object.assign(dealsToday.of(players.get(PLAYER)!), { played: 4, won: 2, first: 1 });
      await tap(page, "btn_dailyTask");
      await see(page, "task_item");
    },
  },
  {
    name: "task-done",
    async go(page) {
      // Takes the reward of the first task in the list, which the four deals set before have
      // completed.
      await tap(page, "task_item/btn_task#1");
      await tap(page, "AwardResult/btn_ok");
      await see(page, "task_item/finished");
    },
  },
  {
    name: "prize-spared",
    async go(page, server) {
      // Card and count are both set on the server before the reload, so the page starts with the
      // two together.
      give(server, { [EMagicFid.eFid_AD_Card]: 1 });
      // Replaces whatever the earlier draw left in the count. One below FREE_TURNS, the draw that
      // follows is the one to reach the limit, and the next stop shows the wheel after it.
      turnsToday.of(server.players.get(PLAYER)!).count = FREE_TURNS - 1;
      await page.reload();
      await see(page, "btn_daily_benefit");
      await tap(page, "btn_daily_benefit");
      await tap(page, showTab(2));
      await see(page, "odds6");
      await tap(page, "btn_luckdraw");
      await see(page, "AwardResult/btn_ok");
    },
  },
  {
    name: "wheel-spared",
    async go(page) {
      await tap(page, "AwardResult/btn_ok");
      await seeOff(page, "AwardResult");
    },
  },
];
