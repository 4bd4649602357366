import type { Browser, Page } from "playwright-core";
import { startServer } from "../../server/start";
import { openPage } from "../browser";
import { PAGE } from "../build";
import type { Journey } from "../tour/Stop";
import type { Findings } from "./Findings";
import { rest } from "./hand";
import type { Shape } from "./shapes";

const KEPT_SHAPE = "20x9";

interface Trip {
  journey: string;
  shape: Shape;
  /** Whether the pictures in the repository are written anew. */
  keeps: boolean;
}

/** By these lines of its log the game tells which screens it opens. */
const OPENED = /加载prefab (\S+) 成功/;

/** Goes through the stops of a journey, and on to the next journey when one can't be reached. */
export async function travel(browser: Browser, { journey, shape, keeps }: Trip, findings: Findings) {
  const { stops, options, shape: only }: Journey = await import(`../tour/${journey}.ts`);
  if (only && only !== shape.name) return;
  const server = await startServer({ page: PAGE, ...options });
  const { page, complaints } = await openPage(browser, server.address, shape);
  page.on("console", (message) => {
    const [, path] = OPENED.exec(message.text()) ?? [];
    if (path) findings.opened.add(path);
  });
  let place = journey;
  try {
    for (const [index, stop] of stops.entries()) {
      place = `${journey}-${index + 1}-${stop.name}`;
      await stop.go(page, server);
      await lookAround(page, place, shape.name, findings);
      if (keeps && stop.keptAs && shape.name === KEPT_SHAPE) {
        await page.screenshot({ path: stop.keptAs, type: "jpeg", quality: 85 });
      }
    }
  } catch (error) {
    findings.fail(place, shape.name, String(error));
  } finally {
    for (const complaint of complaints) findings.fail(journey, shape.name, complaint);
    await page.close();
    await server.close();
  }
}

async function lookAround(page: Page, place: string, shape: string, findings: Findings) {
  await rest(page);
  await page.screenshot({ path: `tour/${place}-${shape}.png` });
  findings.add(place, shape, await page.evaluate(() => window.eyes.judge()));
  for (const path of await page.evaluate(() => window.eyes.screens())) findings.screens.add(path);
}
