import { startServer } from "../server/start";
import { openBrowser, PHONE } from "../test/browser";
import type { hall as Hall } from "./pages/hall";
import type { Report } from "./report";

/** What the hall asks of the phone and of the player's patience. */
export default async function hall(report: Report) {
  const server = await startServer({ live: true, hurries: true });
  const browser = await openBrowser();
  try {
    const page = await browser.newPage({ viewport: PHONE.viewport, baseURL: server.address });
    await page.addInitScript(() => localStorage.setItem("Global.privacy_policy_agree", "true"));
    // The page stays as it is while the source is edited.
    await page.routeWebSocket(/\?token=/, () => {});
    await page.goto("bench/pages/hall.html");
    await page.waitForFunction(() => "hall" in window);
    const run = (name: keyof typeof Hall) => page.evaluate((name) => window.hall[name](), name);

    report("steps to draw the hall", await run("drawCalls"), "", 10);
    await run("tap");
    await run("closeScreens");
    report("from a tap to its screen", await run("tap"), "frames", 1);
    await run("closeScreens");
    await run("goToTable");
    report("back from the table, the first time", await run("comeBack"), "ms");
    await run("goToTable");
    report("back from the table", await run("comeBack"), "ms", 300);
  } finally {
    await browser.close();
    await server.close();
  }
}
