import { chargeButton } from "../../common/offers/ChargeBtn.prefab";
import { dim } from "../../core/kit";
import { FittedPanel } from "../../core/widgets/FittedPanel";
import { button, type Node, node, screen, sprite, use } from "../../engine";
import { listed } from "./choices.prefab";
import { SpringGift } from "./SpringGift";

const flipped = (node: Node) => {
  node.scaleX = -1;
};

/**
 * The picture covers screens that differ little from it. On higher ones it hangs from above, and the colour of its foot goes
 * on to the bottom; on longer ones the ground has the colour of its left edge.
 */
export default () =>
  screen(
    SpringGift,
    node("spring_gift", [
      listed(
        node("offer", [
          dim(220),
          sprite("backdrop", undefined, { fill: true, fit: "cover" }),
          node(
            "body",
            {
              ...{ box: [0, 0, 1624, 750], anchor: [0.5, 1], hold: "top", opacity: 0 },
              with: [use(FittedPanel, { margin: 0, overlap: 0.05 })],
            },
            [
              sprite("sprChargeInfo", undefined, { fill: true, fit: "cover" }),
              sprite("below", undefined, { box: [0, 745, 1624, 750] }),
              button("ndArrowLeft", "offers/arrow", {
                ...{ box: [44, 330, 84, 84], click: "clickBtnArrowLeft", with: [flipped] },
              }),
              button("ndArrowRight", "offers/arrow", {
                box: [1496, 330, 84, 84],
                click: "clickBtnArrowRight",
              }),
              chargeButton("btn_charge", { box: [926, 566, 400, 100], click: "clickBuy" }),
              button("btn_close", "buttons/close", { box: [1500, 112, 80, 80], click: "clickBtnClose" }),
            ],
          ),
        ]),
      ),
    ]),
  );
