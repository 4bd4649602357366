import { see, tap } from "../eyes/hand";
import { enterHall, PLAYER } from "../seat";
import type { Stop } from "./Stop";

/** One of each kind of file that moves. */
const MOVING = [1002, 2002, 3002, 4002];

export const options = { hurries: true, seed: 9 };

/** What a player wears at the table, from his cards to what he says. */
export const stops: Stop[] = [
  {
    name: "worn",
    async go(page, server) {
      await enterHall(page);
      const { items } = server.accounts.get(PLAYER)!;
      items.push(...MOVING.map((item, i) => ({ id: 1000 + i, item, count: 1, isWorn: true })));
      await tap(page, "btn_quickstart");
      await see(page, "btn_tip_card");
    },
  },
  {
    name: "said",
    async go(page) {
      await tap(page, "game_chat");
      await tap(page, "GameChat/item#1");
      await see(page, "chat0/GameChatDialog");
    },
  },
];
