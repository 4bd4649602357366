import { expect } from "vitest";
import { test } from "./app";

test("the game opens in a browser", async ({ page }) => {
  await page.waitForSelector("canvas");
  expect(await page.title()).toBe("掼蛋");
});
