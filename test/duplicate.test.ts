/*
 * Takes a duplicate room through its whole life in the page and checks the outcome in the server's
 * own room. The player creates it, names a team and fills the other seats, and the tables then
 * play two deals. After the standings he replays the first steps of a deal, takes them back, and
 * opens a new room with the same rule.
 */
import type { Page } from "playwright-core";
import { expect, vi } from "vitest";
import { test as app } from "./app";
import { isShown, see, seeOff, tap } from "./eyes/hand";
import { enterHall, PLAYER } from "./seat";

const test = app.extend("options", { hurries: true, seed: 5 });

/** What is tapped sooner isn't meant. */
const DOUBLE_TAP_MS = 400;

const PATIENCE = { timeout: 40_000 };

/** Whether nobody at the watch table has played a card. */
async function isWhole(page: Page) {
  // A hand has 27 cards, so card 26, counted from 0, is missing as soon as its player has played
  // one.
  const last = [0, 1, 2, 3].map((seat) => isShown(page, `WatchUI/player_${seat}/handCardNode/26`));
  return (await Promise.all(last)).every(Boolean);
}

test("a player opens a duplicate room, plays it with seven robots, tries a deal out again, and opens it again", {
  timeout: 240_000,
}, async ({ page, server }) => {
  await enterHall(page);
  await tap(page, "icon_6/hall_icon");
  await tap(page, "modes/tab#4");
  await tap(page, "2局-方便测试");
  await tap(page, "btn_create");
  await see(page, "InviteDuplicateUI");
  const player = server.players.get(PLAYER)!;
  const { houses, room } = server.rooms.of(player)!;

  await tap(page, "red/btn_edit");
  await page.keyboard.type("飞虎队");
  await page.keyboard.press("Enter");
  await vi.waitUntil(() => room.teamNames[0] === "飞虎队", PATIENCE);

  for (const seatNo of [2, 3, 4, 5, 6, 7, 8]) await tap(page, `player_info_${seatNo}/btn_ai`);
  await tap(page, "InviteDuplicateUI/btn_ready");
  for (const deal of [1, 2]) {
    await seeOff(page, "InviteDuplicateUI");
    await vi.waitUntil(() => room.tables[0]!.stage === "plays", PATIENCE);
    // From here on the player's seat is played for him, so the deal ends without taps on cards.
    houses[0]!.table!.trust(0, true);
    // Both tables must have finished the deal, not just the player's own.
    await vi.waitUntil(() => room.tables.every(({ deals }) => deals.length === deal), PATIENCE);
    if (deal === 1) await tap(page, "nd_btns_room/btn_ready");
  }
  await see(page, "BuddyRoomStandingDuplicate");
  await tap(page, "BuddyRoomStandingDuplicate/btn_review");
  await tap(page, "BuddyRoomReviewDuplicate/btn_review#1");
  await tap(page, "btn_manual");
  await page.waitForTimeout(DOUBLE_TAP_MS);
  await tap(page, "btn_autogame");
  await vi.waitUntil(async () => !(await isWhole(page)), PATIENCE);
  await tap(page, "btn_manual");
  await tap(page, "btn_goback");
  // Going back must return the cards played to all four hands.
  await vi.waitUntil(() => isWhole(page), PATIENCE);
  await tap(page, "btn_exit");
  await tap(page, "BuddyRoomReviewDuplicate/btn_close");

  await tap(page, "btn_again");
  await see(page, "InviteDuplicateUI");
  const again = server.rooms.of(player)!;
  expect(again.room).toMatchObject({ rule: room.rule, guests: { length: 1 } });
  expect(again.room.no).not.toBe(room.no);
});
