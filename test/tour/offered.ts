import type { Stop } from "./Stop";

const names = [
  "degrade",
  "lose",
  "recovery",
  "timesCard",
  "oneYuan",
  "doubleCard",
  "protectCard",
  "short",
  "shortOne",
  "videoLose",
  "videoWin",
  "direct",
  "surprise",
  "fund",
] as const;

/** What is offered around a game, over an empty table. */
export const stops: Stop[] = names.map((name, index) => ({
  name,
  async go(page) {
    if (index === 0) await page.goto("test/pages/offers.html");
    await page.waitForFunction(() => "offer" in window);
    await page.evaluate((name) => window.offer(name), name);
  },
}));
