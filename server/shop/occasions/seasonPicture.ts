import { EMagicFid } from "../../../src/wire/items";
import type { Amount } from "../../goods/catalogue";
import { drawingOf } from "../../goods/drawingOf";
import type { Drawing } from "../../http/drawings";
import type { SeasonGift } from "./content";

/** The middles of the scene's three tiles, and between the panel and the button that buys. */
const TILES = [901, 1126, 1351];
const TERMS = { x: 1126, y: 528 };
const PICTURE_SIZE = 116;

/** Fills the screen behind an offer: all that it brings, and until when it can be had. */
export function seasonPicture({ scene, until }: SeasonGift, goods: readonly Amount[]): Drawing {
  const things = goods.map((amount, index) => ({ ...amount, x: TILES[index] ?? 0 }));
  const [month, day] = until.split("-").map(Number);
  return {
    art: `sent/${scene}`,
    over: things.map(({ magicInfo, x }) => ({
      art: artOf(magicInfo.magicID),
      box: [x - PICTURE_SIZE / 2, 246, PICTURE_SIZE, PICTURE_SIZE],
    })),
    texts: [
      ...things.flatMap(({ magicInfo, count, x }) => [
        { text: magicInfo.magicName, x, y: 394, size: 28, color: "#4A2816" },
        { text: amountText(count), x, y: 434, size: 26, color: "#C4301F" },
      ]),
      { text: `每份限购一次，${month}月${day}日结束`, ...TERMS, size: 24, color: "#FFFFFF" },
    ],
  };
}

const artOf = (item: number) => (item === EMagicFid.eFid_Gold ? "icons/goods-gold-7" : drawingOf(item).art);

const amountText = (count: number) => (count < 10_000 ? `x${count}` : `${count / 10_000}万`);
