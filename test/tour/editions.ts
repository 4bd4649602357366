/*
 * Shows the game under three channels in turn, each set by `openAs`.
 */
import type { Page } from "playwright-core";
import { ESPConfig } from "../../src/wire/app";
import { see, tap } from "../eyes/hand";
import type { Stop } from "./Stop";

/**
 * The channel is stored as text, and the reload lets the game start with it. Storage belongs to an
 * origin, so the page must already stand on the game's own.
 */
export async function openAs(page: Page, channel: number) {
  await page.evaluate((sp) => localStorage.setItem("User.sp", sp), String(channel));
  await page.reload();
}

/** What other editions of the game have of their own. */
export const stops: Stop[] = [
  {
    name: "secondTitle",
    async go(page) {
      await openAs(page, ESPConfig.eYSDK);
      await tap(page, "YybPravicy/btn_left");
      await see(page, "btn_login");
    },
  },
  {
    name: "partnersTitle",
    async go(page, { sockets }) {
      // The sockets stay down until the next stop brings them up.
      sockets.drop({ stayDown: true });
      await openAs(page, ESPConfig.ePelora_01);
      await see(page, "title/logo");
    },
  },
  {
    name: "themedHall",
    async go(page, { sockets }) {
      sockets.bringUp();
      await openAs(page, ESPConfig.eNoctar_WeiXin);
      await see(page, "icon_4/hall_icon");
    },
  },
];
