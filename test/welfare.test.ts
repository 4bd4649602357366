/*
 * Leads one player through the daily benefits and a task on the real page, and checks the gold in
 * his account on the server. The server's clock and his count of deals are set directly, which
 * spares the test the waiting and the playing.
 */
import { expect } from "vitest";
import { calendar } from "../server/days";
import { dealsToday } from "../server/players/dealsToday";
import { test as app } from "./app";
import { see, seeOff, tap } from "./eyes/hand";
import { enterHall, PLAYER, playShortDeal } from "./seat";

const test = app.extend("options", { hurries: true, seed: 3 });

test("a player signs in, turns the wheel, finishes a task by playing and takes its reward", {
  timeout: 300_000,
}, async ({ page, server }) => {
  // Between the times at which he has to be there: their tasks stand before the one of playing.
  const tomorrow = calendar.timeOn(server.clock.now(), "15", 1);
  // The clock takes a span, not a time, hence the difference.
  server.clock.skip(tomorrow - server.clock.now());
  await page.reload();
  await enterHall(page);
  const player = server.players.get(PLAYER)!;
  const takeAward = async () => {
    await tap(page, "AwardResult/btn_ok");
    await seeOff(page, "AwardResult");
  };
  await tap(page, "btn_daily_benefit");
  await tap(page, "signin/btn_receive");
  await takeAward();
  await see(page, "signin/icon_signed");
  // Checked before the wheel is turned, as its prize may change the sum.
  expect(player.account.gold).toBe(21_000);
  await tap(page, "DailyBenefit/tabs/tab#2");
  await tap(page, "btn_luckdraw");
  await takeAward();
  await tap(page, "DailyBenefit/btn_close");

  // With two deals counted already, the short one below makes three.
  dealsToday.of(player).played = 2;
  await tap(page, "btn_dailyTask");
  await tap(page, "task_item/btn_task#3");
  await playShortDeal(page, server);
  await tap(page, "GameResult/btn_back");
  await tap(page, "btnMenu");
  await tap(page, "btn_exit");
  await tap(page, "GameZoneList/btn_back");
  await tap(page, "btn_dailyTask");
  // Read only now, after the wheel and the deal, so that the reward alone makes the difference:
  // 23,000 would have to become 25,000.
  const { gold } = player.account;
  await tap(page, "task_item/btn_task#3");
  await takeAward();
  expect(player.account.gold).toBe(gold + 2000);
  await see(page, "task_item/finished");
});
