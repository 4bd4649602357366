import type { Page } from "playwright-core";
import { startServer } from "../server/start";
import { openBrowser, SCREEN } from "../test/browser";
import type { Report } from "./report";

const PICTURE = /\.(webp|png|svg)$/;
const SOUND = /\.mp3$/;
/** Without a line between page and server it takes a fraction of that. */
const FETCHING_MS = 3000;

/** What a first visit costs until the game asks for the player's consent, on a phone that takes the fine pictures. */
export default async function download(report: Report) {
  const server = await startServer();
  const browser = await openBrowser();
  const page = await browser.newPage({ viewport: SCREEN, deviceScaleFactor: 2 });
  const consent = page.waitForEvent("console", (message) => message.text().includes("YybPravicy onLoad"));
  await page.goto(server.address);
  await consent;
  const files = await filesOf(page);
  const scripts = await scriptsToTable(page);
  await browser.close();
  await server.close();

  const kilobytes = (wanted: typeof files) => wanted.reduce((sum, { bytes }) => sum + bytes, 0) / 1000;
  const code = files.filter(({ name }) => !PICTURE.test(name) && !SOUND.test(name));
  report("code of a first visit, compressed", kilobytes(code), "KB", 400);
  report("code and pictures before the consent", kilobytes(files), "KB", 600);
  report("files of code until the table is ready", scripts, "", 30);
}

/** In the hall the game fetches what the table will need. On a long way to the server each file costs time. */
async function scriptsToTable(page: Page): Promise<number> {
  await page.evaluate(() => localStorage.setItem("Global.privacy_policy_agree", "true"));
  const hall = page.waitForEvent("console", (message) => message.text().includes("HallContent onLoad"));
  await page.reload();
  await hall;
  await page.waitForTimeout(FETCHING_MS);
  return page.evaluate(() => {
    const names = performance.getEntriesByType("resource").map(({ name }) => name);
    return names.filter((name) => name.endsWith(".js")).length;
  });
}

/** The page itself is one of them. What is fetched while the player reads the consent is not. */
const filesOf = (page: Page) =>
  page.evaluate(() => {
    const entries = performance.getEntries().filter((entry) => entry instanceof PerformanceResourceTiming);
    const consent = entries.find(({ name }) => name.includes("YybPravicy"))!;
    const needed = entries.filter(({ startTime }) => startTime <= consent.responseEnd);
    return needed.map(({ name, encodedBodySize }) => ({ name, bytes: encodedBodySize }));
  });
