import type { Stop } from "./Stop";

const states = [
  ...["open", "signed", "full", "far", "video", "videoLate"],
  ...["prize", "prizeSoon", "built", "builtMine", "team", "teamFull", "teamAway"],
  ...["awards", "ticket", "ticketOfTwo", "used"],
];

/** The way into each kind of match, in every state that it can be in. */
export const stops: Stop[] = states.map((name, index) => ({
  name,
  async go(page) {
    if (index === 0) await page.goto("test/pages/signup.html");
    await page.waitForFunction(() => "signup" in window);
    await page.evaluate((name) => window.signup(name), name);
  },
}));
