/*
 * Lays out the offer for adding the game to the favourites: a caption, a heap of gold, the reward
 * and a note on when it is paid.
 */
import { offer } from "../../common/offers/offer.prefab";
import { edition } from "../../core/kit";
import { digits, label, screen, sprite } from "../../engine";
import { cheer } from "../cheer";
import { Collect } from "./Collect";

/**
 * There is no button to claim anything. labGoldTxt stays empty until Collect writes the reward
 * there.
 */
export default () => {
  const { ink, faint } = edition().palette;
  return screen(
    Collect,
    offer(
      "collect",
      { theme: "season", title: "offers/title-favourite", prop: "hall/offer-collect", propWidth: 120 },
      [
        ...cheer(),
        label("caption", "收藏游戏，即可获得", { box: [600, 78, 400, 44], fontSize: 31, color: ink }),
        sprite("heap", "icons/goods-gold-5", { box: [675, 130, 250, 210], fit: "contain" }),
        digits("labGoldTxt", "", { box: [500, 346, 600, 86], align: "center" }),
        label("note", "下次从收藏或桌面打开，奖励自动发放", {
          box: [550, 450, 500, 40],
          fontSize: 25,
          color: faint,
        }),
      ],
    ),
  );
};
