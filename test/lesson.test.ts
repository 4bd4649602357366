/*
 * Plays the lesson in a browser and checks the outcome against the server's tables and accounts.
 * One player goes through it to the end and on to an ordinary table, the other leaves it halfway
 * and starts a game from the hall.
 */
import { expect } from "vitest";
import { test as app } from "./app";
import { isShown, see, tap } from "./eyes/hand";
import { enterLesson, findTable, PLAYER } from "./seat";

const test = app.extend("options", { hurries: true, seed: 9 });

test("a new player learns consecutive bombs, although he taps beside, reloads and turns his phone", async ({
  page,
  server,
}) => {
  await enterLesson(page);
  const { gold } = server.accounts.get(PLAYER)!;
  // A tap beside the buttons must not move the lesson on: its tip is still there afterwards.
  await page.mouse.click(400, 200);
  expect(await isShown(page, "tip_btn_sort")).toBe(true);
  await tap(page, "btn_sortCard_sys");
  await see(page, "seqbomb_select");
  await tap(page, "shield_0");
  await tap(page, "btn_play_card");
  await see(page, "playTip");

  // The reload comes in the middle of the lesson, which has to go on at the same tip.
  await page.reload();
  await see(page, "playTip");
  await page.setViewportSize({ width: 500, height: 375 });
  for (let play = 0; play < 3; play++) await tap(page, "btn_play_card");
  await see(page, "btn_continue");
  // The lesson neither costs nor brings gold: the account has what it had when the lesson began.
  expect(server.accounts.get(PLAYER)!.gold).toBe(gold);

  await tap(page, "btn_continue");
  expect((await findTable(server)).isLesson).toBe(false);
});

test("a player leaves the lesson and plays something else", async ({ page, server }) => {
  await enterLesson(page);
  await tap(page, "btn_leave");
  await tap(page, "GameZoneList/btn_back");
  await tap(page, "btn_quickstart");
  await see(page, "btn_sortCard_sys");
  expect((await findTable(server)).isLesson).toBe(false);
});
