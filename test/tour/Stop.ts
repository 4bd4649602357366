import type { Page } from "playwright-core";
import type { ServerOptions } from "../../server/start";
import type { ShapeName } from "../eyes/shapes";
import type { GameServer } from "../seat";

/** A screen to look at, and the way there from the stop before. The tour itself waits until it has come to rest. */
export interface Stop {
  name: string;
  /** The page to open first. A journey begins with the game's own, unless its first stop names another. */
  opens?: string;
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

/** Stops on a page of `test/pages/`. */
export const on = (file: string, stops: readonly Stop[]): Stop[] =>
  stops.map((stop, index) => (index === 0 ? { ...stop, opens: `test/pages/index.html?${file}` } : stop));

/** A page of `test/pages/` in these of its states, one after another. */
export const statesOf = (file: string, states: readonly string[]): Stop[] =>
  on(
    file,
    states.map((name) => ({
      name,
      async go(page) {
        await page.waitForFunction(() => "show" in window);
        await page.evaluate(async (name) => {
          await window.show(name);
        }, name);
      },
    })),
  );
