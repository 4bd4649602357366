/*
 * Dresses a card twice in the same outfit on a test page and expects the second dressing to show
 * its figure at once.
 */
import { expect } from "vitest";
import { test } from "./app";

/** Its figure moves. */
const NIGHT = 3002;

test("a card wears at once what others have worn before it", async ({ page }) => {
  await page.goto("test/pages/index.html?clothes");
  await page.waitForFunction(() => "dress" in window);
  const dress = () => page.evaluate((id) => window.dress(id), NIGHT);
  expect((await dress()).worn).toBe("figure");
  expect((await dress()).atOnce).toBe("figure");
});
