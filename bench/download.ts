import { startServer } from "../server/start";
import { openBrowser, openPage } from "../test/browser";
import type { Report } from "./report";

/** What a first visit costs in code, until the game rests at its first screen. */
export default async function download(report: Report) {
  const server = await startServer();
  const browser = await openBrowser();
  const { page } = await openPage(browser, server.address);
  await page.waitForLoadState("networkidle");
  const sizes = await page.evaluate(() => {
    const entries = performance.getEntries().filter((entry) => entry instanceof PerformanceResourceTiming);
    return entries.map(({ name, encodedBodySize }) => ({ name, bytes: encodedBodySize }));
  });
  await browser.close();
  await server.close();

  const code = sizes.filter(({ name }) => !/\.(webp|png|svg|mp3)$/.test(name));
  report(
    "code of a first visit, compressed",
    code.reduce((sum, { bytes }) => sum + bytes, 0) / 1000,
    "KB",
    400,
  );
}
