import type { Stop } from "./Stop";

const states = [
  ...["start", "dealWon", "roundLost", "nextDeal", "tables", "manyTables", "rest", "lastRound"],
  ...["champion", "second", "unrewarded", "certificate", "cupOfFriends"],
  ...["eliminated", "eliminatedEarly"],
];

/** A match from its start to its end, fed with what the server tells. */
export const stops: Stop[] = states.map((name, index) => ({
  name,
  async go(page) {
    if (index === 0) await page.goto("test/pages/contest.html");
    await page.waitForFunction(() => "contest" in window);
    await page.evaluate((name) => window.contest(name), name);
  },
}));
