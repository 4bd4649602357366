import type { Stop } from "./Stop";

const names = [
  "question",
  "notice",
  "agreement",
  "about",
  "toasts",
  "loading",
  "matching",
  "progress",
  "spinner",
  "redDots",
  "icons",
  "awards",
  "nextAward",
  "service",
  "serviceOnWechat",
] as const;

/** What lies above all scenes, over a plain one. */
export const stops: Stop[] = names.map((name, index) => ({
  name,
  async go(page) {
    if (index === 0) await page.goto("test/pages/popups.html");
    await page.waitForFunction(() => "pop" in window);
    await page.evaluate((name) => window.pop(name), name);
  },
}));
