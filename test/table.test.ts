/*
 * Two runs against a live page and its server, both with the same seed and a hurried server. The
 * first plays a deal and then another with a reload inside it; the second moves the server's clock
 * on while the page is hidden, then while its sockets are down, and compares the seconds shown
 * with the server's own.
 */
import { expect, vi } from "vitest";
import { test as app } from "./app";
import { read, see, setHidden, tap } from "./eyes/hand";
import { findTable, PLAYER, playOn, quickStart, waitForChoice } from "./seat";

const test = app.extend("options", { hurries: true, seed: 9 });

test("a player finishes a deal and the next one, although he reloads the page in the middle", async ({
  page,
  server,
}) => {
  const table = await quickStart(page, server);
  const account = server.accounts.get(PLAYER)!;
  await playOn(page, server, table);
  // The number is copied here, since the same account object is looked at again after the next
  // deal.
  const gold = account.gold;
  await see(page, "GameResult");
  await tap(page, "btn_continue");

  const next = await findTable(server);
  await playOn(page, server, next, (cardsLeft) => cardsLeft > 18);
  await page.reload();
  await playOn(page, server, next);
  await see(page, "GameResult");
  expect(account.gold).not.toBe(gold);
});

test("a player who was away from his turn sees what is left of it", async ({ page, server }) => {
  const table = await quickStart(page, server);
  await waitForChoice(page);
  const seat = table.sitters.findIndex(({ account }) => account.id === PLAYER);
  const isRight = async () => {
    const shown = Number(await read(page, "self_player/clockNode/lb_num"));
    return Math.abs(shown - table.timekeeper.secondsLeft(seat)) <= 1;
  };
  const AWAY_MS = 6000;
  await setHidden(page, true);
  server.clock.skip(AWAY_MS);
  await setHidden(page, false);
  await vi.waitUntil(isRight);
  server.sockets.drop({ stayDown: true });
  server.clock.skip(AWAY_MS);
  // The server has moved on by six seconds that the page could not hear of, far more than the one
  // second allowed. So the agreement afterwards must come from the new connection.
  expect(await isRight()).toBe(false);
  server.sockets.bringUp();
  await vi.waitUntil(isRight, { timeout: 10_000 });
});
