import type { CDPSession } from "playwright-core";
import { startServer } from "../server/start";
import { openBrowser, PHONE } from "../test/browser";
import type { Report } from "./report";

const ROUNDS = 10;
/** How much longer a phone of some years ago works than this machine. */
const SLOWER = 4;

/** A list of 300 players with their heads on a slow phone. */
export default async function lists(report: Report) {
  const server = await startServer({ live: true });
  const browser = await openBrowser();
  try {
    const page = await browser.newPage({ viewport: PHONE.viewport, baseURL: server.address });
    // The page stays as it is while the source is edited.
    await page.routeWebSocket(/\?token=/, () => {});
    await page.goto("test/pages/lists.html");
    await page.waitForFunction(() => "openList" in window);
    const devtools = await page.context().newCDPSession(page);
    await devtools.send("Performance.enable", { timeDomain: "threadTicks" });
    const times: number[] = [];
    for (let round = 0; round < ROUNDS; round++) {
      const before = await worked(devtools);
      await page.evaluate(() => window.openList());
      times.push((await worked(devtools)) - before);
    }
    report("a list of 300 players opens on a slow phone", SLOWER * Math.min(...times), "ms", 100);
  } finally {
    await browser.close();
    await server.close();
  }
}

/** How long the page has worked so far, in milliseconds; whatever else runs on the machine does not count. */
async function worked(devtools: CDPSession) {
  const { metrics } = await devtools.send("Performance.getMetrics");
  return 1000 * metrics.find(({ name }) => name === "TaskDuration")!.value;
}
