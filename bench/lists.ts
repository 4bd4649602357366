import type { CDPSession } from "playwright-core";
import { withPage } from "./pages/withPage";
import type { Report } from "./report";

const ROUNDS = 10;
/** How much longer a phone of some years ago works than this machine. */
const SLOWER = 4;

/** A list of 300 players with their heads on a slow phone. */
export default (report: Report) =>
  withPage("test/pages/index.html?lists", {}, async (page) => {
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
  });

/** How long the page has worked so far, in milliseconds; whatever else runs on the machine does not count. */
async function worked(devtools: CDPSession) {
  const { metrics } = await devtools.send("Performance.getMetrics");
  return 1000 * metrics.find(({ name }) => name === "TaskDuration")!.value;
}
