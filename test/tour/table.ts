import type { Stop } from "./Stop";

const names = ["playing", "menu", "offers", "double", "settings", "next", "matching"] as const;

/** A deal that goes on, and what the table shows around it. */
export const stops: Stop[] = names.map((name, index) => ({
  name,
  async go(page) {
    if (index === 0) await page.goto("test/pages/table.html");
    await page.waitForFunction(() => "step" in window);
    await page.evaluate((name) => window.step(name), name);
  },
}));
