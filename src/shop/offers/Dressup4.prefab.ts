/*
 * Builds the node tree of the screen that Dressup4 drives: four cells in a row, a button for the
 * whole set and a tilted tip with a coin. The class finds its parts by path, such as
 * offer/body/goods/item_bg_1/sold, so a node renamed here must be renamed there as well. Labels
 * with an empty text get theirs from the class.
 */
import { chargeButton } from "../../common/offers/ChargeBtn.prefab";
import { offer } from "../../common/offers/offer.prefab";
import { playerHead } from "../../common/players/PlayerHead.prefab";
import { primaryButton } from "../../core/kit";
import { edition } from "../../core/kit/Edition";
import { label, node, screen, sprite } from "../../engine";
import { listed } from "./choices.prefab";
import { Dressup4 } from "./Dressup4";

/**
 * The data of a button is an index into the offers: "0" to "3" stand in the cells, and "4" is the
 * set, which comes last in the list.
 */
export default () =>
  screen(
    Dressup4,
    node("dress_up4", [
      listed(
        offer(
          "offer",
          { theme: "season", title: "offers/title-dress", cat: "none", close: "clickBtnClose" },
          [
            node("goods", [0, 1, 2, 3].map(pack)),
            primaryButton("btn_charge_all", "", {
              ...{ box: [472, 442, 380, 92], fontSize: 36 },
              ...{ click: "clickBtnCharge", data: "4" },
            }),
            tip(),
          ],
        ),
      ),
    ]),
  );

/**
 * Cells start at 40 and step by 308, so they stand at 40, 348, 656 and 964 with gaps of 16. Node
 * names count from 1, but the button data from 0.
 */
function pack(index: number) {
  const { alert, ink } = edition().palette;
  return sprite(`item_bg_${index + 1}`, "offers/cell", { box: [40 + 308 * index, 88, 292, 336] }, [
    sprite("rays", "offers/rays", { box: [16, -10, 260, 260] }),
    playerHead("head_icon", { box: [72, 24, 148, 148] }),
    label("name", "", { box: [16, 178, 260, 38], fontSize: 28, color: ink }),
    sprite("gold", "icons/coin", { box: [88, 214, 36, 36] }, [
      label("num", "", { box: [42, 2, 100, 32], fontSize: 22, color: ink, align: "left" }),
    ]),
    chargeButton("btn_charge", {
      ...{ box: [22, 255, 248, 72], kind: "secondary", flat: true },
      ...{ click: "clickBtnCharge", data: String(index) },
    }),
    sprite("sold", "table/seal", { box: [74, 60, 144, 82], angle: 12 }, [
      label("txt", "已拥有", { box: [10, 14, 124, 50], fontSize: 34, color: alert, tracking: 3 }),
    ]),
  ]);
}

const tip = () =>
  sprite("txt_tip", "vip/plate", { box: [890, 448, 292, 56], angle: 4 }, [
    label("txt", "", { box: [44, 8, 232, 40], fontSize: 25, color: "#8A1A12" }),
    sprite("img_tip", "icons/coin", { box: [-24, -4, 64, 64] }),
  ]);
