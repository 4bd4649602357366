/*
 * Takes two browser pages through a friends' room: one creates it, the other enters by its number,
 * and robots fill the other seats. The taps go through the screens, while the server's room and
 * table objects are read to know when to go on, and changed to shorten the game. The order
 * matters, since each deal must have begun before the server is told to play it.
 */
import type { Page } from "playwright-core";
import { expect, vi } from "vitest";
import { test as app, openGame, SCREEN } from "./app";
import { rest, see, tap } from "./eyes/hand";
import { enterHall, PLAYER } from "./seat";

const test = app
  .extend("options", { hurries: true, seed: 9 })
  /** The screen of another player. */
  .extend("friend", ({ browser, server }, { onCleanup }) => openGame(browser, server.address, onCleanup));

const getReady = async (button: string, ...pages: Page[]) => {
  for (const page of pages) await tap(page, button);
};

test("two friends play a room to its end with robots, though one of them leaves in between", {
  timeout: 240_000,
}, async ({ page, friend, server }) => {
  await enterHall(page);
  await tap(page, "icon_6/hall_icon");
  await tap(page, "modes/tab#2");
  await tap(page, "AI加入（限时体验）");
  await tap(page, "btn_create");
  await see(page, "InviteUI");
  // Read after the invitation has appeared, as the room exists on the server by then.
  const open = server.rooms.of(server.players.get(PLAYER)!)!;
  const table = open.room.tables[0]!;

  await enterHall(friend);
  await tap(friend, "icon_6/hall_icon");
  await tap(friend, "btn_enter");
  for (const digit of `${open.room.no}`) await tap(friend, `InputPassword/${digit}`);
  // He sits down opposite his friend.
  await tap(friend, "head_1/btn_sit");
  // Seats count from 0, so 2 is opposite the host at 0. The robots may be called only after this,
  // or they could take his place.
  await vi.waitUntil(() => open.room.guests[1]?.seat === 2, { timeout: 40_000 });
  await tap(page, "seat/headIcon");
  await see(page, "btn_kick");
  await page.mouse.click(SCREEN.width / 2, SCREEN.height - 10);
  for (const seat of ["head_1", "head_3"]) await tap(page, `${seat}/btn_ai`);

  await getReady("btn_ready", page, friend);
  await see(friend, "btn_standings");
  await tap(friend, "btnMenu");
  await tap(friend, "btn_exit");
  await tap(friend, "CommonDialog1/btn_left");
  await tap(friend, "icon_6/hall_icon");
  // The hall's icon leads him back to his room, without the number being asked for again.
  await see(friend, "InviteUI");

  /** The server plays for both. */
  const playOut = () => [0, 2].map((seat) => open.houses[0]!.table!.trust(seat, true));
  // Seats 0 and 2 are the two people. Trust is given again for the second deal below.
  playOut();
  await tap(friend, "GameResult/btn_ready");
  await tap(friend, "btn_standings");
  await see(friend, "InviteStandings/game");
  await tap(friend, "InviteStandings/btn_close");
  // The room has played enough for a test.
  table.series.deals = open.room.rule.playNum - 1;
  // If the rule asks for 8 deals, the count now stands at 7, and the one that begins here is the
  // last.
  await tap(page, "GameResult/btn_ready");
  await vi.waitUntil(() => table.stage === "plays", { timeout: 40_000 });
  playOut();
  for (const each of [page, friend]) await see(each, "InviteResult");
  expect(open.room.guests.map(({ points }) => points)).toContain(table.deals.at(-1)!.players[0]!.points);

  // Whoever comes back to the result still plays the next round.
  await friend.reload();
  await see(friend, "InviteResult");
  await tap(page, "btn_continue");
  await see(friend, "nd_middle");
  await rest(friend);
  // One tap by the host was enough: the table gathers again for both, with its list of deals
  // empty.
  expect(table).toMatchObject({ stage: "gathers", deals: [] });
});
