/*
 * Lays out the tile of one item, 186 by 182, and puts GoodsItem on it. That component finds icon,
 * name, count and chosen by these names, and a press calls its onClickChecked.
 */
import { edition } from "../../core/kit";
import { button, label, node, owned, sprite } from "../../engine";
import { GoodsItem } from "./GoodsItem";

export function goodsItem() {
  const { ink, alert } = edition().palette;
  return owned(
    GoodsItem,
    button("goods_item", "panels/tile", { box: [0, 0, 186, 182], click: "onClickChecked" }, [
      sprite("icon", undefined, { box: [49, 14, 88, 88], fit: "contain" }),
      label("name", "", { box: [12, 104, 162, 36], fontSize: 23, color: ink }),
      label("count", "", { box: [12, 136, 162, 32], fontSize: 23, color: alert }),
      node("chosen", { active: false }, [
        sprite("glow", "activities/glow", { box: [-12, -12, 210, 200] }),
        sprite("check", "buttons/check-on", { box: [142, -10, 52, 52] }),
      ]),
    ]),
  );
}
