import type { Page } from "playwright-core";
import { rest, seeOff } from "../eyes/hand";
import { on } from "./Stop";

/** A deal that goes on, its hard moments, and what the table shows around it. */
const names = [
  "playing",
  "menu",
  "offers",
  "double",
  "timesCard",
  "gold",
  "settings",
  ...["opponent", "otherOpponent", "partner", "oneself", "robot", "phrases"],
  ...["arranged", "higherRoom", "bombs", "wild", "mustPass", "fourPlays", "chains", "trust"],
  ...["recorder", "recorderLocked", "recorderPlayed", "recorderFlushes", "recorderRemark"],
  ...["tributeGiven", "tributeReceived", "tributeReturned", "tributeResisted", "turnedCard"],
  ...["watching", "match", "lost", "won"],
  "next",
  "nextSpared",
  "matching",
];

/** What the game says at the beginning has gone. */
export async function sitDown(page: Page) {
  await page.waitForFunction(() => "step" in window);
  await rest(page);
  await seeOff(page, "Toast");
  await seeOff(page, "GameTaxTip");
}

export const stops = on(
  "table",
  names.map((name, index) => ({
    name,
    keptAs: name === "playing" ? "docs/table.jpg" : undefined,
    async go(page) {
      if (index === 0) await sitDown(page);
      await page.evaluate((name) => window.step(name as Parameters<typeof window.step>[0]), name);
    },
  })),
);
