import type { Stop } from "./Stop";

const lists = ["offers", "others", "many", "unknown"] as const;

/** What stands at the left of the hall, by what the server lists. */
export const stops: Stop[] = lists.map((list, index) => ({
  name: list,
  async go(page) {
    if (index === 0) await page.goto("test/pages/leftMenu.html");
    await page.waitForFunction(() => "leftMenu" in window);
    await page.evaluate((list) => window.leftMenu(list), list);
  },
}));
