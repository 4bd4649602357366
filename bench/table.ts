import type { Page } from "playwright-core";
import type { ServerOptions } from "../server/start";
import { withPage } from "./pages/withPage";
import type { Report } from "./report";

/** A room without an upper bound, and more gold than bad luck can take. */
const ZONE = 104;
const GOLD = 1e12;

const FIRST_DEALS = 10;
const DEALS = 200;

/** What may be more however few deals lie between. The browser compiles on for some fifty deals, then memory rests. */
const FLUCTUATION = { nodes: 0, listeners: 0, timers: 3, textures: 8, megabytes: 10 };
type Held = typeof FLUCTUATION;

/** How much longer a phone of some years ago works than this machine. */
const SLOWER = 6;

export default async function table(report: Report) {
  await play(report);
  await playOnSlowPhone(report);
}

/** What a table in play asks of the phone, and whether a page forgets the deals that are over. */
const play = (report: Report) =>
  atTable({ hurries: true }, async (page) => {
    report("from the tap to the play on the table", await page.evaluate(() => window.table.tap()), "ms", 50);
    report("steps to draw it under two dragons", await page.evaluate(() => window.table.effect()), "", 16);
    const { draws, script } = await page.evaluate(() => window.table.deal());
    report("steps to draw the table", draws, "", 16);
    report("script a frame, 95 % of a deal", script, "ms", 4);

    const before = await playOn(page, FIRST_DEALS);
    const after = await playOn(page, DEALS - FIRST_DEALS);
    for (const [what, most] of Object.entries(FLUCTUATION) as [keyof Held, number][]) {
      report(
        `${what} more after ${DEALS} deals than after ${FIRST_DEALS}`,
        after[what] - before[what],
        "",
        most,
      );
    }
  });

/** With robots who think, as players have them. */
const playOnSlowPhone = (report: Report) =>
  atTable({}, async (page) => {
    const devtools = await page.context().newCDPSession(page);
    await devtools.send("Emulation.setCPUThrottlingRate", { rate: SLOWER });
    const frames = await page.evaluate(() => window.table.longFrames());
    report("frames of a minute with more than 16 ms of script, on a slow phone", frames, "", 10);
  });

const atTable = (options: ServerOptions, work: (page: Page) => Promise<unknown>) =>
  withPage("bench/pages/table.html", { seed: 1, ...options }, async (page, server) => {
    await page.waitForFunction(() => "table" in window);
    const id = await page.evaluate(() => window.table.logIn());
    server.accounts.get(id)!.gold = GOLD;
    await page.evaluate((zone) => window.table.sitDown(zone), ZONE);
    await work(page);
  });

/** What the page holds on to after so many more deals. */
async function playOn(page: Page, deals: number): Promise<Held> {
  const held = await page.evaluate((deals) => window.table.deals(deals), deals);
  const devtools = await page.context().newCDPSession(page);
  await devtools.send("HeapProfiler.collectGarbage");
  const { usedSize } = await devtools.send("Runtime.getHeapUsage");
  return { ...held, megabytes: usedSize / 1e6 };
}
