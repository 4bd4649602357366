import { findItem } from "../goods/catalogue";
import { draw } from "../http/drawings";
import { type Page, picture } from "../http/page";
import { findGoods } from "./goods";

/** The pictures of the mall's goods: 0 is the one on the shelf, the others are for a closer look. */
export const mallPages: Page[] = [
  [
    /^\/tessel\/sys\/gd\/gamemagic\/mall-(\d+)-(\d)\.png$/,
    async ([id, index]) => {
      const goods = findGoods(Number(id))?.goods;
      const art = goods && [findItem(goods.item)?.art, ...(goods.pictures ?? [])][Number(index)];
      return art ? picture(await draw({ art })) : undefined;
    },
  ],
];
