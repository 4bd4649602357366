/*
 * With the option `live` on, opens a page and waits until it has a global `show`.
 */
import { test as app } from "./app";

const test = app.extend("options", { live: true });

test("pages that take some of the server's content open while developing, too", async ({ page }) => {
  await page.goto("test/pages/index.html?offers");
  await page.waitForFunction(() => "show" in window);
});
