import type { BrowserContextOptions, Page } from "playwright-core";
import { type ServerOptions, startServer } from "../../server/start";
import { openBrowser, PHONE } from "../../test/browser";
import type { GameServer } from "../../test/seat";

/** Works with a page built live, in a browser of its own. Its player has agreed to the terms. */
export async function withPage(
  path: string,
  options: ServerOptions,
  work: (page: Page, server: GameServer) => Promise<unknown>,
  device: BrowserContextOptions = { viewport: PHONE.viewport },
) {
  const server = await startServer({ live: true, ...options });
  const browser = await openBrowser();
  try {
    const page = await browser.newPage({ ...device, baseURL: server.address });
    await page.addInitScript(() => localStorage.setItem("Global.privacy_policy_agree", "true"));
    // The page stays as it is while the source is edited.
    await page.routeWebSocket(/\?token=/, () => {});
    await page.goto(path);
    await work(page, server);
  } finally {
    await browser.close();
    await server.close();
  }
}
