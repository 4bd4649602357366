import { type Browser, type BrowserContextOptions, chromium } from "playwright-core";
import { findBrowser } from "../scripts/install.mjs";
import type { Size } from "../src/engine";

/** As the pictures are drawn for. */
export const SCREEN = { width: 1624, height: 750 };

/** As players have them, with as many pixels. */
export const PHONE = { viewport: { width: 812, height: 375 }, deviceScaleFactor: 2 };

/** What the browser says by itself when a test cuts the network. */
const LOST_NETWORK = /^WebSocket connection to .* failed/;

export const openBrowser = (...args: string[]) => chromium.launch({ executablePath: findBrowser(), args });

/** A browser with a fresh profile, which keeps all that a player's does: other pages here are private windows. */
export const openProfile = (options: BrowserContextOptions) =>
  chromium.launchPersistentContext("", { ...options, executablePath: findBrowser() });

/** An empty page. All that the game will complain about is collected. */
export async function newPage(browser: Browser, options: BrowserContextOptions) {
  const page = await browser.newPage(options);
  const complaints: string[] = [];
  page.on("pageerror", (error) => complaints.push(String(error)));
  page.on("console", (message) => {
    if (message.type() === "error" && !LOST_NETWORK.test(message.text())) complaints.push(message.text());
  });
  return { page, complaints };
}

/** A fresh player: nothing stored yet. */
export async function openPage(browser: Browser, address: string, viewport: Size = SCREEN) {
  const opened = await newPage(browser, { viewport, baseURL: address });
  const { page } = opened;
  // A page built live stays as it is while the source is edited.
  await page.routeWebSocket(/\?token=/, () => {});
  await page.goto("");
  return opened;
}
