import { type Browser, chromium } from "playwright-core";
import { findBrowser } from "../scripts/install.mjs";
import type { Size } from "../src/engine";

/** As the pictures are drawn for. */
export const SCREEN = { width: 1624, height: 750 };

/** As players have them, with as many pixels. */
export const PHONE = { viewport: { width: 812, height: 375 }, deviceScaleFactor: 2 };

/** What the browser says by itself when a test cuts the network. */
const LOST_NETWORK = /^WebSocket connection to .* failed/;

export const openBrowser = () => chromium.launch({ executablePath: findBrowser() });

/** A fresh player: nothing stored yet. All that the game complains about is collected. */
export async function openPage(browser: Browser, address: string, viewport: Size = SCREEN) {
  const page = await browser.newPage({ viewport, baseURL: address });
  const complaints: string[] = [];
  page.on("pageerror", (error) => complaints.push(String(error)));
  page.on("console", (message) => {
    if (message.type() === "error" && !LOST_NETWORK.test(message.text())) complaints.push(message.text());
  });
  // A page built live stays as it is while the source is edited.
  await page.routeWebSocket(/\?token=/, () => {});
  await page.goto("");
  return { page, complaints };
}
