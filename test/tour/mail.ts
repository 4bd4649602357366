/*
 * Follows a new player's letters from the first look to an empty list, then fills the box from the
 * server. Taking, reading and deleting work on the letters that were there at the start, so these
 * stops need their order. The last stop needs only the open board, which it leaves and enters
 * again.
 */
import type { Page } from "playwright-core";
import { sendLetter } from "../../server/mail/mailBox";
import { EMagicFid } from "../../src/wire/enums";
import { see, seeOff, tap } from "../eyes/hand";
import { enterHall, type GameServer, PLAYER } from "../seat";
import type { Stop } from "./Stop";

const goods = [
  { item: EMagicFid.eFid_Gold, count: 1_280_000 },
  { item: EMagicFid.eFid_Diamond, count: 66 },
  { item: EMagicFid.eFid_Gd_FlowerX10, count: 5 },
  { item: EMagicFid.eFid_Gd_Ticket, count: 2 },
  { item: EMagicFid.eFid_AD_Card, count: 1 },
  { item: EMagicFid.eFid_Gd_JPQ_CNT, count: 30 },
];

/** More than the server lists at once, the last of them with much to read and to take. */
function sendMany({ players }: GameServer) {
  const player = players.get(PLAYER)!;
  const signature = "掼蛋运营团队";
  const content = "感谢您一直以来的支持，祝您好运常在。\n".repeat(30);
  // Numbers 1 to 99, and the one after the loop makes a hundred. That one is sent last and alone
  // carries the goods and the long text.
  for (let i = 1; i < 100; i++) sendLetter(player, { subject: `第${i}封信`, content: "祝您好运", signature });
  sendLetter(player, { subject: "春季掼蛋大奖赛总决赛冠军奖励", content, signature, goods });
}

const open = async (page: Page) => {
  await tap(page, "btn_mail");
  await see(page, "Email");
};

/** The mail box of a new player, what becomes of his letters, and one that is full. */
export const stops: Stop[] = [
  {
    name: "new",
    async go(page) {
      await enterHall(page);
      await open(page);
      await see(page, "btn_receive");
    },
  },
  {
    name: "award",
    async go(page) {
      await tap(page, "btn_receive");
      await see(page, "AwardResult");
    },
  },
  {
    name: "taken",
    async go(page) {
      await tap(page, "AwardResult/btn_ok");
      await seeOff(page, "AwardResult");
    },
  },
  {
    name: "read",
    go: (page) => tap(page, "email_menu_item#1"),
  },
  {
    name: "empty",
    async go(page) {
      await tap(page, "btn_delete");
      // Waits until the page shows fewer than two letters, so that the second tap on the button
      // works on the shortened list.
      await seeOff(page, "email_menu_item#2");
      await tap(page, "btn_delete");
      await see(page, "menu_list/empty");
    },
  },
  {
    name: "full",
    async go(page, server) {
      // Has to come before the board is opened again, which then shows the new letters.
      sendMany(server);
      await tap(page, "Email/btn_back");
      await open(page);
      await see(page, "btn_receive");
    },
  },
];
