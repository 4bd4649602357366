import { startServer } from "../server/start";
import { openBrowser, SCREEN } from "../test/browser";
import type { hall as Hall } from "./pages/hall";
import type { Report } from "./report";

/** What a phone with twice the design's pixels holds on its graphics card. */
export default async function graphics(report: Report) {
  const server = await startServer({ live: true, hurries: true });
  const browser = await openBrowser();
  try {
    const page = await browser.newPage({ viewport: SCREEN, deviceScaleFactor: 2, baseURL: server.address });
    await page.addInitScript(() => localStorage.setItem("Global.privacy_policy_agree", "true"));
    // The page stays as it is while the source is edited.
    await page.routeWebSocket(/\?token=/, () => {});
    await page.goto("bench/pages/hall.html");
    await page.waitForFunction(() => "hall" in window);
    const run = (name: keyof typeof Hall) => page.evaluate((name) => window.hall[name](), name);

    const weigh = async (place: string) => {
      report(`graphics memory ${place}`, await run("graphicsMemory"), "MB", 120);
      await run("openOffer");
      report("  while an offer is open there", await run("graphicsMemory"), "MB");
      await run("closeScreens");
      report("  after it", await run("graphicsMemory"), "MB", 120);
    };
    await run("drawCalls");
    await weigh("in the hall");
    await run("goToTable");
    await weigh("at the table");
  } finally {
    await browser.close();
    await server.close();
  }
}
