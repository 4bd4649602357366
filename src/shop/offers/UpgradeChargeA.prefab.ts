/*
 * Lays out two gold packs and the month card in a row, once for each moment that choices knows.
 * The packs take their index as button data, and the buttons of the card name click methods of
 * UpgradeChargeA, so both must agree with that class.
 */
import { rateTag } from "../../common/offers/offer.prefab";
import { primaryButton } from "../../core/kit";
import { edition } from "../../core/kit/Edition";
import { button, digits, Layout, label, node, screen, sprite, use } from "../../engine";
import { choices, extra, goldPack } from "./choices.prefab";
import { MonthCardCell } from "./MonthCardCell";
import { UpgradeChargeA } from "./UpgradeChargeA";

export default () => screen(UpgradeChargeA, node("upgrade_charge_a", choices(packs)));

/**
 * A function, because choices calls it for each moment and every offer needs nodes of its own.
 * Cells are 296 wide with 18 between them: 296 + 18 = 314, and twice that is 628.
 */
const packs = () => [
  node(
    "goods",
    { box: [792, 120, 0, 340], anchor: [0.5, 0.5], with: [use(Layout, { spacingX: 18, resize: true })] },
    [goldPack("item_bg_1", [0, 0], 0), goldPack("item_bg_2", [314, 0], 1), monthCard()],
  ),
];

/**
 * The texts are empty here; UpgradeChargeA.show hands the card's data to the MonthCardCell on this
 * node. The palette is read on the call, not when the module loads.
 */
function monthCard() {
  const { alert } = edition().palette;
  return sprite("month_card", "offers/cell", { box: [628, 0, 296, 340], with: [use(MonthCardCell)] }, [
    sprite("icon", "icons/month-card", { box: [98, 8, 100, 100] }),
    digits("lb_cash", "", { box: [16, 107, 264, 50], align: "center" }),
    sprite("extras", "panels/inset", { box: [18, 162, 260, 86] }),
    extra("vip", [28, 167], "goods/vip-points"),
    extra("first", [152, 167]),
    extra("second", [28, 207]),
    button("btn_more", undefined, { box: [150, 186, 128, 66], click: "clickBtnMonthCardMore" }, [
      label("txt", "更多", { box: [24, 24, 50, 32], fontSize: 22, color: alert }),
      sprite("arrow", "icons/glyph-arrow", { box: [78, 29, 22, 22], color: alert }),
    ]),
    primaryButton("btn", "", { box: [18, 255, 260, 74], fontSize: 29, click: "clickBtnBuyMonthCard" }),
    rateTag("rate", -8, -10),
  ]);
}
