import { drawingOf } from "../goods/drawingOf";
import { show } from "../http/drawings";
import type { Page } from "../http/page";
import { findGoods } from "./goods";

/** The pictures of the mall's goods: 0 is the one on the shelf, the others are for a closer look. */
export const mallPages: Page[] = [
  [
    /^\/tessel\/sys\/gd\/gamemagic\/mall-(\d+)-(\d)\.png$/,
    ([id, index]) => {
      const goods = findGoods(Number(id))?.goods;
      if (!goods) return undefined;
      const closer = (goods.pictures ?? []).map((art) => ({ art }));
      return show([drawingOf(goods.item), ...closer][Number(index)]);
    },
  ],
];
