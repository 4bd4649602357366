import type { Page } from "playwright-core";
import { see, tap } from "../eyes/hand";
import { enterHall, type GameServer, PLAYER } from "../seat";
import type { Stop } from "./Stop";

/** Opens the game again, now with so much gold, and the zones of the classic game. */
async function comeBackWith(gold: number, page: Page, server: GameServer) {
  server.accounts.get(PLAYER)!.gold = gold;
  await page.reload();
  await tap(page, "icon_1/hall_icon");
  await see(page, "GameZoneList");
}

/** The hall, its zones, and what happens to a player whose gold is too little for one. */
export const stops: Stop[] = [
  {
    name: "hall",
    go: enterHall,
  },
  {
    name: "zones",
    async go(page) {
      await tap(page, "icon_1/hall_icon");
      await see(page, "GameZoneList");
    },
  },
  ...[2, 3, 4, 5].map((tab) => ({
    name: `zones${tab}`,
    go: (page: Page) => tap(page, `playTypeContent/tab#${tab}`),
  })),
  {
    name: "rules",
    async go(page) {
      await tap(page, "btn_rule");
      await see(page, "CommonDialogBigtext");
    },
  },
  {
    name: "settings",
    async go(page) {
      await tap(page, "CommonDialogBigtext/btn_close");
      await tap(page, "GameZoneList/btn_back");
      await tap(page, "btn_setting");
      await see(page, "Setting");
    },
  },
  {
    name: "help",
    async go(page, server) {
      await comeBackWith(10, page, server);
      await tap(page, "gamezone_icon#1");
      await see(page, "AwardResult");
    },
  },
];
