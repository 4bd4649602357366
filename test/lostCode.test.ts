/*
 * Opens the game on a page for which one built file answers 404, and expects the page to recover
 * by loading itself again. The fixture `lose` prepares such a page, and the tests lose a screen's
 * file or one needed at the start.
 */
import type { Page } from "playwright-core";
import { test as app, SCREEN } from "./app";
import { newPage } from "./browser";
import { see, tap } from "./eyes/hand";

/** A player whose page can't have a file any more. A new one can. */
const test = app.extend("lose", ({ browser, server }, { onCleanup }) => async (file: string) => {
  const { page } = await newPage(browser, { viewport: SCREEN });
  onCleanup(() => page.close());
  const pattern = new RegExp(`/assets/${file}-`);
  await page.route(pattern, (route) => route.fulfill({ status: 404 }));
  await page.goto(server.address);
  // `goto` has waited for the first load, so this hears the next one. Registered earlier, it would
  // give the file back too soon.
  page.once("load", () => page.unroute(pattern));
  return page;
});

const agree = (page: Page) => tap(page, "YybPravicy/btn_right");

test("after an update a page that was open begins anew, and opens the screen that the player wanted", async ({
  lose,
}) => {
  const page = await lose("Activity.prefab");
  await agree(page);
  await tap(page, "btn_activity");
  // Nobody taps the button again: the new page has to remember the wish.
  await see(page, "Activity");
});

test("so does one that can't even start", async ({ lose }) => {
  const page = await lose("onlineServices");
  await agree(page);
  await see(page, "HallScene");
});
