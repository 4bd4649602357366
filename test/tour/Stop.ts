import type { Page } from "playwright-core";
import type { ServerOptions } from "../../server/start";
import type { ShapeName } from "../eyes/shapes";
import type { GameServer } from "../seat";

/** A screen to look at, and the way there from the stop before. The tour itself waits until it has come to rest. */
export interface Stop {
  name: string;
  go(page: Page, server: GameServer): Promise<unknown>;
  /** The file in the repository that shows this stop; `npm run tour -- --keep` writes it anew. */
  keptAs?: string;
}

/** What each file here exports. */
export interface Journey {
  stops: Stop[];
  /** For a page that no player sees: the one shape of screen that it is made for. */
  shape?: ShapeName;
  /** How the journey's server runs. */
  options?: ServerOptions;
}

/** A page of `test/pages/` in these of its states, one after another. */
export const statesOf = (file: string, states: readonly string[]): Stop[] =>
  states.map((name, index) => ({
    name,
    async go(page) {
      if (index === 0) await page.goto(`test/pages/${file}.html`);
      await page.waitForFunction(() => "show" in window);
      await page.evaluate((name) => window.show(name), name);
    },
  }));
