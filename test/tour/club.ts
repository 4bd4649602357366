/*
 * Opens the game in its themed channel and binds a phone in three steps: the form, the number with
 * the request for a code, and the code itself. No message has to arrive anywhere, since the last
 * step reads the code from the player's account on the server.
 */
import { phoneOf } from "../../server/players/phone";
import { ESPConfig } from "../../src/wire/app";
import { see, tap } from "../eyes/hand";
import { PLAYER } from "../seat";
import { openAs } from "./editions";
import type { Stop } from "./Stop";

const PHONE = "13812345678";

/** The partner club of the themed edition: a player binds his phone, and becomes a member. */
export const stops: Stop[] = [
  {
    name: "bind",
    async go(page) {
      await openAs(page, ESPConfig.eNoctar_WeiXin);
      await tap(page, "icon_3/hall_icon");
      await see(page, "KovVipZone/btn_submit");
    },
  },
  {
    name: "code",
    async go(page) {
      await tap(page, "KovVipZone/phone/edit");
      await page.keyboard.type(PHONE);
      await tap(page, "KovVipZone/btn_send");
      await see(page, "Toast");
    },
  },
  {
    name: "member",
    async go(page, { accounts }) {
      await tap(page, "KovVipZone/code/edit");
      // There is a code to read because the stop before has asked for one.
      await page.keyboard.type(phoneOf(accounts.get(PLAYER)!).sent.code);
      await tap(page, "KovVipZone/btn_submit");
      await see(page, "KovVipZone/member");
    },
  },
];
