/*
 * Builds one tile of the shelf: title, picture, stock and a price strip, the whole tile being a
 * button. The strip exists twice in nearly the same place, `plain` and `discount`, and
 * `ExchangeItem` shows one of them. Both name their children `currency` and `price`, so that one
 * loop can fill them.
 */
import { edition, outlined } from "../../core/kit";
import { button, label, owned, sprite } from "../../engine";
import { ExchangeItem } from "./ExchangeItem";

export function exchangeItem() {
  const { ink, faint } = edition().palette;
  return owned(
    ExchangeItem,
    button("exchange_item", "panels/tile", { box: [0, 0, 302, 258], click: "clickBtnExchange" }, [
      label("title", "", { box: [16, 12, 270, 40], fontSize: 25, color: ink }),
      sprite("icon", undefined, { box: [97, 54, 108, 104], fit: "contain" }),
      label("stock", "", { box: [16, 160, 270, 32], fontSize: 21, color: faint }),
      sprite("plain", "panels/inset", { box: [22, 194, 258, 50] }, [
        sprite("currency", undefined, { box: [80, 6, 38, 38], fit: "contain" }),
        label("price", "", { box: [124, 4, 126, 42], fontSize: 30, color: ink, align: "left" }),
      ]),
      sprite("discount", "panels/badge", { box: [20, 192, 262, 54] }, [
        sprite("currency", undefined, { box: [16, 8, 38, 38], fit: "contain" }),
        label("price", "", {
          box: [60, 6, 86, 42],
          fontSize: 30,
          color: "#FDFDFD",
          align: "left",
          ...outlined("red"),
        }),
        label("before", "", { at: [200, 27], fontSize: 20, color: "#FFE0D2", ...outlined("red", 3) }),
        sprite("line", "panels/plain", { box: [150, 26, 100, 2], color: "#FFE0D2" }),
      ]),
      sprite("flag_discount", "panels/corner-off", { box: [230, -12, 84, 44], fit: "contain" }),
    ]),
  );
}
