import { on } from "./Stop";

const moments = [
  ["heads", 0.1],
  ["levelCard", 1.7],
  ["fire", 0.5],
  ["bombTip", 0.1],
  ["goldRain", 0.6],
  ["gradeUp", 3.6],
  ["levelUp", 3.6],
  ["win", 3],
  ["loss", 3],
  ["rich", 3.5],
  ["spared", 3],
  ["video", 3],
] as const;

/** What is seen around the end of a deal, each at a moment that tells much. */
export const stops = on(
  "gameend",
  moments.map(([name, seconds]) => ({
    name,
    async go(page) {
      await page.waitForFunction(() => "play" in window);
      await page.evaluate(([name, seconds]) => window.play(name, seconds), [name, seconds] as const);
    },
  })),
);
