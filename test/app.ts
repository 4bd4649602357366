import type { Browser } from "playwright-core";
import { test as base, expect } from "vitest";
import { type ServerOptions, startServer } from "../server/start";
import { openBrowser, openPage, PHONE } from "./browser";
import { PAGE } from "./build";

const options: ServerOptions = {};

/** Without a graphics card a small screen is drawn much sooner. */
export const SCREEN = PHONE.viewport;

/**
 * Tests of the built game in a real browser. Each gets a server of its own (`app.extend("options", …)` says how it
 * runs) and the page as a new player has just opened it, and fails when the game reports an error.
 */
export const test = base
  // biome-ignore lint/correctness/noEmptyPattern: the test runner reads what a fixture needs from its pattern
  .extend("browser", { scope: "worker" }, async ({}, { onCleanup }) => {
    const browser = await openBrowser();
    onCleanup(() => browser.close());
    return browser;
  })
  .extend("options", options)
  .extend("server", async ({ options }, { onCleanup }) => {
    const server = await startServer({ page: PAGE, testMode: true, ...options });
    onCleanup(server.close);
    return server;
  })
  .extend("page", ({ browser, server }, { onCleanup }) => openGame(browser, server.address, onCleanup));

/** The page of one more player, for a fixture. */
export async function openGame(
  browser: Browser,
  address: string,
  onCleanup: (close: () => Promise<void>) => void,
) {
  const { page, complaints } = await openPage(browser, address, SCREEN);
  onCleanup(async () => {
    await page.close();
    expect(complaints).toEqual([]);
  });
  return page;
}
