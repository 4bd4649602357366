import type { Page } from "playwright-core";
import type { ServerOptions, startServer } from "../../server/start";

export type GameServer = Awaited<ReturnType<typeof startServer>>;

/** A screen to take a picture of, and the way there from the stop before. */
export interface Stop {
  name: string;
  go(page: Page, server: GameServer): Promise<unknown>;
}

/** What each file here exports. */
export interface Journey {
  stops: Stop[];
  /** How the journey's server runs. */
  options?: ServerOptions;
}

/** Taps a point of the screen and waits until what it opens stands still. */
export async function tap(page: Page, x: number, y: number, seconds = 1) {
  await page.mouse.click(x, y);
  await page.waitForTimeout(seconds * 1000);
}

/** Does something, and goes on a moment after the game's log has told of what comes of it. */
export async function until(page: Page, told: string, go: () => Promise<unknown>) {
  const heard = page.waitForEvent("console", (message) => message.text().includes(told));
  await Promise.all([heard, go()]);
  await page.waitForTimeout(2000);
}
