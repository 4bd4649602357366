import type { Page } from "playwright-core";

/** Enough for a machine that draws a frame a second. */
const PATIENCE_MS = 40_000;

/** A page that loads anew knows nothing yet. */
const ask = (page: Page, path: string) =>
  page
    .evaluate((path) => window.eyes?.pointOf(path), path)
    .then((point) => point ?? "is not there")
    .catch((error: Error) => error.message);

/** A tap that made the page load anew has met its node. */
const hasMet = (page: Page) => page.evaluate(() => window.eyes?.hasMet() ?? true).catch(() => true);

/**
 * Taps a node by its name, wherever it stands: "btn_close", "menu/btn_close" if others have that name too, "row#2" for the
 * second of several. Waits until it is there, at rest and free, and fails with the reason if it never is.
 */
export async function tap(page: Page, path: string, patienceMs = PATIENCE_MS) {
  const end = performance.now() + patienceMs;
  for (;;) {
    const point = await ask(page, path);
    if (typeof point !== "string") {
      await page.mouse.click(point.x, point.y);
      if (await hasMet(page)) return;
    }
    if (performance.now() > end)
      throw new Error(`"${path}" ${typeof point === "string" ? point : "is covered"}`);
    await page.waitForTimeout(50);
  }
}

/** Whether a node with this name shows now. */
export const isShown = (page: Page, path: string) =>
  page.evaluate((path) => window.eyes?.isShown(path) ?? false, path).catch(() => false);

/** Waits until a node with this name shows and the screen has come to rest. */
export async function see(page: Page, path: string, patienceMs = PATIENCE_MS) {
  const end = performance.now() + patienceMs;
  while (!(await isShown(page, path))) {
    if (performance.now() > end) throw new Error(`"${path}" does not show`);
    await page.waitForTimeout(50);
  }
  await rest(page);
}

/** Waits until no node with this name shows any more. */
export async function seeOff(page: Page, path: string, patienceMs = PATIENCE_MS) {
  const end = performance.now() + patienceMs;
  while (await isShown(page, path)) {
    if (performance.now() > end) throw new Error(`"${path}" stays`);
    await page.waitForTimeout(50);
  }
}

/** What a label says, if it shows. */
export const read = (page: Page, path: string) => page.evaluate((path) => window.eyes.textOf(path), path);

/** The player looks at another tab or app, or comes back. */
export const setHidden = (page: Page, isHidden: boolean) =>
  page.evaluate((isHidden) => {
    Object.defineProperty(document, "hidden", { value: isHidden, configurable: true });
    document.dispatchEvent(new Event("visibilitychange"));
  }, isHidden);

/** Lets so much of the game's time pass. */
export const pass = (page: Page, seconds: number) =>
  page.evaluate((seconds) => window.eyes.pass(seconds), seconds);

/** Waits until nothing comes, goes or moves on the screen, but not for long. */
export const rest = (page: Page) => page.evaluate(() => window.eyes.rest());
