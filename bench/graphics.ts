/*
 * Opens the hall at double pixel density and reports the megabytes of textures and canvas, first
 * in the hall and then at the table. Each place is weighed before, during and after an offer; the
 * limit holds before and after, so pictures that stay behind show up.
 */
import { SCREEN } from "../test/browser";
import type { hall as Hall } from "./pages/hall";
import { withPage } from "./pages/withPage";
import type { Report } from "./report";

/** What a phone with twice the design's pixels holds on its graphics card. */
export default (report: Report) =>
  withPage(
    "bench/pages/hall.html",
    { hurries: true },
    async (page) => {
      await page.waitForFunction(() => "hall" in window);
      const run = (name: keyof typeof Hall) => page.evaluate((name) => window.hall[name](), name);

      const weigh = async (place: string) => {
        report(`graphics memory ${place}`, await run("graphicsMemory"), "MB", 120);
        await run("openOffer");
        report("  while an offer is open there", await run("graphicsMemory"), "MB");
        await run("closeScreens");
        report("  after it", await run("graphicsMemory"), "MB", 120);
      };
      // Run for its waiting alone: it returns once the hall is complete and has settled.
      await run("drawCalls");
      await weigh("in the hall");
      await run("goToTable");
      await weigh("at the table");
    },
    { viewport: SCREEN, deviceScaleFactor: 2 },
  );
