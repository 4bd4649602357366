/*
 * Drives one page through the hall and reports draw calls, the frames from a tap to its screen and
 * the time back from the table. The order matters, since each step starts from the screen that the
 * one before has left.
 */
import type { hall as Hall } from "./pages/hall";
import { withPage } from "./pages/withPage";
import type { Report } from "./report";

/** What the hall asks of the phone and of the player's patience. */
export default (report: Report) =>
  withPage("bench/pages/hall.html", { hurries: true }, async (page) => {
    await page.waitForFunction(() => "hall" in window);
    const run = (name: keyof typeof Hall) => page.evaluate((name) => window.hall[name](), name);

    report("steps to draw the hall", await run("drawCalls"), "", 10);
    // This first opening goes unreported, and its screen must be closed again, or the next tap
    // would count 0 frames.
    await run("tap");
    await run("closeScreens");
    report("from a tap to its screen", await run("tap"), "frames", 1);
    await run("closeScreens");
    await run("goToTable");
    report("back from the table, the first time", await run("comeBack"), "ms");
    await run("goToTable");
    report("back from the table", await run("comeBack"), "ms", 300);
  });
