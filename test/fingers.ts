import { expect } from "vitest";
import type { Table } from "../server/table/Table";
import { test as app } from "./app";

/** The number of a server's first player. */
export const PLAYER = 20_860_001;
const SLOW = { timeout: 20_000 };

/** Without a graphics card a small screen is drawn much sooner. */
const FINENESS = 2;

/** As drawn, from the upper left corner. */
export type Point = readonly [x: number, y: number];

export const AGREE: Point = [980, 590];
export const QUICK_START: Point = [1420, 680];

/** By these lines of its log the game tells that a screen is there. */
export const CONSENT = "YybPravicy onLoad";
export const HALL = "Hall/hallicon/";
export const DEAL = "now onGameStart";

/** Tests that touch the built game as a player does, knowing where things are drawn. */
export const test = app
  .extend("options", { hurries: true })
  .extend("log", async ({ page }) => {
    const lines: string[] = [];
    page.on("console", (message) => lines.push(message.text()));
    await page.setViewportSize({ width: 1624 / FINENESS, height: 750 / FINENESS });
    return lines;
  })
  .extend("until", ({ log }) => async (told: string) => {
    await expect.poll(() => log.some((line) => line.includes(told)), SLOW).toBe(true);
    log.length = 0;
  })
  .extend(
    "tap",
    ({ page }) =>
      ([x, y]: Point) =>
        page.mouse.click(x / FINENESS, y / FINENESS),
  )
  /** Taps a screen that the game has told of, once it stands still. */
  .extend("tapOn", ({ page, tap, until }) => async (screen: string, point: Point) => {
    await until(screen);
    await page.waitForTimeout(1500);
    await tap(point);
  })
  /** The table at which the player sits, as soon as there is a deal. */
  .extend("findTable", ({ server }) => async () => {
    const find = (): Table | undefined => {
      const player = server.players.get(PLAYER);
      return player && server.tables.find(player)?.table;
    };
    await expect.poll(() => !!find(), SLOW).toBe(true);
    return find()!;
  });
