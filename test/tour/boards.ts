import type { Stop } from "./Stop";

const states = [
  ...["day", "week", "month", "custom"],
  ...["ranking", "teams", "points"],
  ...["records", "noRecords", "built"],
];

/** Who has won how much, in one match and in all of a day, a week or a month. */
export const stops: Stop[] = states.map((name, index) => ({
  name,
  async go(page) {
    if (index === 0) await page.goto("test/pages/boards.html");
    await page.waitForFunction(() => "boards" in window);
    await page.evaluate((name) => window.boards(name), name);
  },
}));
