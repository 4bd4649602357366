import type { Page } from "playwright-core";
import { type GameServer, type Stop, tap, until } from "./Stop";

/** The number of a server's first player. */
const PLAYER = 20860001;

/** The last that comes into the hall. */
const ICONS = "Hall/hallicon/";

/** Milliseconds until the cards are in the player's hand. */
const DEALING = 8000;

/** Opens the game again, now with so much gold, and the zones of the classic game. */
async function comeBackWith(gold: number, page: Page, server: GameServer) {
  server.accounts.get(PLAYER)!.gold = gold;
  await until(page, ICONS, () => page.reload());
  await tap(page, 638, 400, 2);
}

/** The hall, its zones, and what happens to a player whose gold is too little for one. */
export const stops: Stop[] = [
  {
    name: "hall",
    async go(page) {
      await page.waitForTimeout(4000);
      await until(page, ICONS, () => tap(page, 980, 590));
    },
  },
  { name: "zones", go: (page) => tap(page, 638, 400, 2) },
  {
    name: "lowerZone",
    async go(page, server) {
      await comeBackWith(60_000, page, server);
      await tap(page, 1400, 350);
    },
  },
  {
    name: "help",
    async go(page, server) {
      await comeBackWith(10, page, server);
      await tap(page, 440, 350, 2);
    },
  },
  {
    name: "table",
    async go(page) {
      await until(page, "now onGameStart", () => tap(page, 812, 610));
      await page.waitForTimeout(DEALING);
    },
  },
];
