/**
 * Plays through the game and writes a picture of each stop to tour/. Every file of test/tour/ is a journey of its own,
 * with a new player and a new server: `npm run tour -- hall` takes only those whose names have "hall" in them.
 */
import { mkdir, readdir } from "node:fs/promises";
import { parse } from "node:path";
import { startServer } from "../server/start";
import { openBrowser, openPage } from "../test/browser";
import type { Journey } from "../test/tour/Stop";

const wanted = process.argv[2] ?? "";
const files = await readdir("test/tour");
const journeys = files
  .map((file) => parse(file).name)
  .filter((name) => name !== "Stop" && name.includes(wanted));

await mkdir("tour", { recursive: true });
const browser = await openBrowser();
for (const journey of journeys.sort()) {
  await travel(journey).catch((error) => {
    console.error(error);
    process.exitCode = 1;
  });
}
await browser.close();

async function travel(journey: string) {
  const { stops, options }: Journey = await import(`../test/tour/${journey}.ts`);
  const server = await startServer({ live: true, ...options });
  const { page, complaints } = await openPage(browser, server.address);
  try {
    for (const [index, stop] of stops.entries()) {
      await stop.go(page, server);
      const file = `tour/${journey}-${index + 1}-${stop.name}.png`;
      await page.screenshot({ path: file });
      console.log(file);
    }
  } finally {
    for (const complaint of complaints) console.error(`${journey}: ${complaint}`);
    await page.close();
    await server.close();
  }
}
