import { see, tap } from "../eyes/hand";
import { enterHall, loseDeal, PLAYER } from "../seat";
import type { Journey, Stop } from "./Stop";

export const options: Journey["options"] = { hurries: true, speed: 0.25 };

/** What is offered to a player whom a lost deal has left with too little for his room. */
export const stops: Stop[] = [
  {
    name: "gold-back",
    async go(page, server) {
      await enterHall(page);
      server.accounts.get(PLAYER)!.gold = 51_000;
      await page.reload();
      await tap(page, "icon_1/hall_icon");
      await tap(page, "gamezone_icon#2");
      await loseDeal(server);
      await see(page, "VideoAdLose/btn_take", 60_000);
    },
  },
  {
    name: "card-bought",
    async go(page) {
      await tap(page, "VideoAdLose/card/bg_btn");
      await tap(page, "PaymentSheet/btn_pay");
      await see(page, "AwardResult/btn_play_game");
    },
  },
  {
    name: "spared",
    async go(page, server) {
      await tap(page, "AwardResult/btn_play_game");
      await loseDeal(server);
      await see(page, "VideoAdLose/btn_take", 60_000);
    },
  },
];
