/*
 * Plays a real deal in the browser, then steps through its replay to the end and back to the
 * start. What the replay shows is compared with the server's own hands, by asking which card
 * numbers are visible at each seat. At last the page is reloaded and the replay opened again from
 * the list of past games.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { test as app } from "./app";
import { isShown, see, tap } from "./eyes/hand";
import { playOn, playOut, quickStart } from "./seat";

const test = app.extend("options", { hurries: true, seed: 9 });

const SEATS = [0, 1, 2, 3];
const WHOLE_HAND = 27;

/** Whether each seat of the watch table holds a card with this number, counted from 0. */
const holding = (page: Page, card: number) =>
  Promise.all(SEATS.map((seat) => isShown(page, `WatchUI/player_${seat}/handCardNode/${card}`)));

/** As fast as a finger can. */
async function tapOften(page: Page, path: string, times: number) {
  await see(page, path);
  // The point is looked up once and then clicked without further checks. A double click counts as
  // two, so 50 times are 25 double clicks, and an odd number is rounded up.
  const point = await page.evaluate((path) => window.eyes.pointOf(path), path);
  if (typeof point === "string") throw new Error(`"${path}" ${point}`);
  for (let i = 0; i < times; i += 2) await page.mouse.dblclick(point.x, point.y);
}

test("a player sees the deal again that he has just played, to its end and back to its beginning", async ({
  page,
  server,
}) => {
  const table = await quickStart(page, server);
  // Stops once the player holds 22 cards or fewer, so that the replay contains some moves of his
  // own.
  await playOn(page, server, table, (cardsLeft) => cardsLeft > 22);
  playOut(server);
  await tap(page, "GameResult/btn_replay");

  await see(page, "btn_pause");
  // Card 26 exists only in a full hand of 27, so this proves that nobody has played yet.
  expect(await holding(page, WHOLE_HAND - 1)).toEqual([true, true, true, true]);
  await tapOften(page, "btn_forward", 50);
  await tap(page, "Toggle8");
  await tap(page, "Watch_GameResult/btn_back");
  const own = table.sitters.findIndex(({ player }) => player);
  // The replay counts seats from the player, the server from its own first seat. If he sits at 2,
  // seat 3 of the screen is hand (2 + 3) % 4 = 1. Card 0 is there as long as a hand isn't empty.
  const left = SEATS.map((seat) => table.deal.hands[(own + seat) % SEATS.length]!.length > 0);
  expect(await holding(page, 0)).toEqual(left);

  await tap(page, "Toggle1");
  await tapOften(page, "btn_rewind", 200);
  // It goes on by itself, perhaps before a slow machine has looked.
  await expect
    .poll(async () => {
      await tapOften(page, "btn_rewind", 2);
      return holding(page, WHOLE_HAND - 1);
    })
    .toEqual([true, true, true, true]);
  await tap(page, "btn_exit");
  await see(page, "GameResult/btn_continue");

  // Later he finds it among his past games.
  await page.reload();
  await tap(page, "nd_userinfo/head_icon");
  await tap(page, "btn_replay");
  await tap(page, "PlayLogs/btn_replay");
  await see(page, "btn_pause");
});
