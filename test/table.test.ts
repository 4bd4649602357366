import { expect } from "vitest";
import { test as app } from "./app";
import { see, tap } from "./eyes/hand";
import { findTable, PLAYER, playOn, quickStart } from "./seat";

const test = app.extend("options", { hurries: true, seed: 9 });

test("a player finishes a deal and the next one, although he reloads the page in the middle", async ({
  page,
  server,
}) => {
  const table = await quickStart(page, server);
  const account = server.accounts.get(PLAYER)!;
  await playOn(page, server, table);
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
