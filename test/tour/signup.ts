import type { Stop } from "./Stop";

const states = [
  ...["open", "signed", "full", "far", "video", "videoSpared", "videoLate"],
  ...["prize", "prizeSoon", "pool", "built", "builtMine", "builtClosed"],
  ...["team", "teamShared", "teamFull", "teamAway", "teamClosed"],
  ...["awards", "ticket", "ticketOfTwo", "used"],
  ...["create", "date", "time", "rounds", "rest"],
];

/** The way into each kind of match in every state that it can be in, and how players build their own. */
export const stops: Stop[] = states.map((name, index) => ({
  name,
  async go(page) {
    if (index === 0) await page.goto("test/pages/signup.html");
    await page.waitForFunction(() => "signup" in window);
    await page.evaluate((name) => window.signup(name), name);
  },
}));
