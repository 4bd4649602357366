import { expect } from "vitest";
import type { Table } from "../server/table/Table";
import { AGREE, test as app, CONSENT, DEAL, HALL, PLAYER, type Point, QUICK_START } from "./fingers";

const HINT: Point = [857, 292];
const PLAY: Point = [1088, 292];
const PASS: Point = [640, 292];
const CONTINUE: Point = [943, 678];

const RESULT = "GameResult onLoad";
/** After that the result has told everything and offers the next deal. */
const WAYS_ON = 4000;
/** Two deals take a while. */
const PATIENCE = { timeout: 120_000 };
/** After that the server pays and returns tribute for the player. */
const TOO_LATE = 20_000;

const test = app
  .extend("options", { hurries: true, seed: 9 })
  .extend(
    "play",
    ({ page, server, tap }) =>
      /** Plays by the hints until the deal is over, or as long as it is so. */
      async (table: Table, goesOn: (cardsLeft: number) => boolean = () => true) => {
        const seat = table.sitters.findIndex(({ account }) => account.id === PLAYER);
        const isOwnTurn = () => table.deal.phase === "play" && table.deal.turn === seat;
        while (!table.isOver && goesOn(table.deal.hands[seat]!.length)) {
          await page.waitForTimeout(150);
          if (table.deal.tribute.owing.includes(seat)) server.clock.skip(TOO_LATE);
          if (!isOwnTurn()) continue;
          await tap(HINT);
          await page.waitForTimeout(100);
          await tap(PLAY);
          await page.waitForTimeout(200);
          if (isOwnTurn()) await tap(PASS);
        }
      },
  );

test(
  "a player finishes a deal and the next one, although he reloads the page in the middle",
  PATIENCE,
  async ({ page, server, tap, tapOn, until, findTable, play }) => {
    await tapOn(CONSENT, AGREE);
    await tapOn(HALL, QUICK_START);
    const account = server.accounts.get(PLAYER)!;
    const table = await findTable();
    await until(DEAL);
    await play(table);
    const gold = account.gold;
    await until(RESULT);
    await page.waitForTimeout(WAYS_ON);
    await tap(CONTINUE);

    await until(DEAL);
    await play(table, (cardsLeft) => cardsLeft > 18);
    await page.reload();
    await until(DEAL);
    await page.waitForTimeout(1500);
    await play(table);
    await until(RESULT);
    expect(account.gold).not.toBe(gold);
  },
);
