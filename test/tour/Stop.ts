import type { Page } from "playwright-core";
import type { ServerOptions, startServer } from "../../server/start";

export type GameServer = Awaited<ReturnType<typeof startServer>>;

/** The number of a server's first player. */
export const PLAYER = 20_860_001;

/** A screen to look at, and the way there from the stop before. The tour itself waits until it has come to rest. */
export interface Stop {
  name: string;
  go(page: Page, server: GameServer): Promise<unknown>;
}

/** What each file here exports. */
export interface Journey {
  stops: Stop[];
  /** How the journey's server runs. */
  options?: ServerOptions;
}
