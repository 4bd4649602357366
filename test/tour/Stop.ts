import type { Page } from "playwright-core";

/** A screen to take a picture of, and the way there from the stop before. */
export interface Stop {
  name: string;
  go(page: Page): Promise<unknown>;
}
