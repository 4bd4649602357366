import { createServer } from "vite";
import { openBrowser } from "../test/browser";
import type { Subject } from "./pages/frame";
import type { Report } from "./report";

/** The browser's clock is coarse: many frames are timed as one. */
const FRAMES = 100;
const ROUNDS = 60;
/** In which the browser still compiles. */
const WARM_UP = 10;

const median = (values: number[]) => values.sort((a, b) => a - b)[Math.floor(values.length / 2)]!;

/** What the engine costs on top of PixiJS, with all cards of a deal in the air and with all at rest. */
export default async function frame(report: Report) {
  const server = await createServer({ server: { port: 0, hmr: false, watch: null }, logLevel: "error" });
  await server.listen();
  const browser = await openBrowser();
  try {
    const page = await browser.newPage();
    await page.goto(`${server.resolvedUrls?.local[0]}bench/pages/frame.html`);
    await page.waitForFunction(() => "measure" in window);

    const times: Record<Subject, number[]> = { engine: [], bare: [], rest: [] };
    const order: Subject[] = ["engine", "rest", "bare"];
    for (let round = 0; round < WARM_UP + ROUNDS; round++) {
      for (const subject of order.reverse()) {
        const time = await page.evaluate(([subject, frames]) => window.measure(subject, frames), [
          subject,
          FRAMES,
        ] as const);
        if (round >= WARM_UP) times[subject].push(time);
      }
    }

    const [engine, bare, rest] = [median(times.engine), median(times.bare), median(times.rest)];
    report("script a frame, 108 moving cards, bare PixiJS", bare, "ms");
    report("script a frame, 108 moving cards, the engine", engine, "ms");
    report("the engine's share of the bare time", engine / bare, "x", 1.25);
    report("script a frame at rest", rest, "ms", 0.02);
  } finally {
    await browser.close();
    await server.close();
  }
}
