import { see, tap } from "../eyes/hand";
import { loseDeal, openZones } from "../seat";
import type { Journey, Stop } from "./Stop";

export const options: Journey["options"] = { hurries: true, speed: 0.25 };

/** What is offered to a player whom a lost deal has left with too little for his room. */
export const stops: Stop[] = [
  {
    name: "gold-back",
    async go(page, server) {
      await openZones(page, server, 51_000);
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
