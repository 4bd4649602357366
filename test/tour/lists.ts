import type { Stop } from "./Stop";

const states = ["whole", "end", "empty", "failed", "waiting", "moreFailed", "end"] as const;

/** A list of players in each state that a list can be in. */
export const stops: Stop[] = states.map((state, index) => ({
  name: state,
  async go(page) {
    if (index === 0) await page.goto("test/pages/lists.html");
    await page.waitForFunction(() => "list" in window);
    await page.evaluate((state) => window.list(state), state);
    // The spinner comes after a moment.
    if (state === "waiting") await page.waitForTimeout(1000);
  },
}));
