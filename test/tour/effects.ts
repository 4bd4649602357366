import { rest, seeOff } from "../eyes/hand";
import { on } from "./Stop";

/** The effect of a play, the seat that plays, and the seconds until there is most to see. */
const moments = [
  ["straight", 1, 0.7],
  ["pairs", 2, 0.7],
  ["full", 3, 0.8],
  ["plate", 1, 0.6],
  ["flush", 0, 0.7],
  ["bomb", 1, 0.8],
  ["bigBomb", 2, 0.85],
  ["rocket", 3, 2.05],
  ["tiger", 1, 0.9],
  ["phoenix", 3, 1.6],
  ["dragons", 1, 1.5],
  ["lead", 0, 0.6],
  ["win", 0, 1.2],
  ["twoUp", 0, 1.2],
] as const;

export const stops = on(
  "effects",
  moments.map(([name, ...when], index) => ({
    name,
    async go(page) {
      if (index === 0) {
        await page.waitForFunction(() => "effect" in window);
        await rest(page);
        await seeOff(page, "Toast");
      }
      await page.evaluate(([name, seat, seconds]) => window.effect(name, seat, seconds), [
        name,
        ...when,
      ] as const);
    },
  })),
);
