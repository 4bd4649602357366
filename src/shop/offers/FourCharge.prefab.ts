/*
 * Lays out three packs of gold, a button below them that buys all at once, and a line about the
 * daily limit, all under the node "four_charge".
 */
import { primaryButton } from "../../core/kit";
import { edition } from "../../core/kit/Edition";
import { label, node, screen, sprite } from "../../engine";
import { choices, goldPack } from "./choices.prefab";
import { FourCharge } from "./FourCharge";

export default () => screen(FourCharge, node("four_charge", choices(packs)));

/**
 * The names item_bg_1 to item_bg_3 must match PACKS in FourCharge. The button's data "3" becomes
 * offers[3], the offer behind the three packs.
 */
const packs = () => [
  node(
    "goods",
    [330, 644, 958].map((left, index) => goldPack(`item_bg_${index + 1}`, [left, 88], index)),
  ),
  primaryButton(
    "btn_charge_all",
    "",
    { box: [577, 442, 430, 92], fontSize: 36, click: "clickBtnCharge", data: "3" },
    [
      sprite("limit", "panels/badge", { box: [340, -14, 110, 36] }, [
        label("txt", "", { box: [8, 2, 94, 30], fontSize: 21, color: "#FFFFFF" }),
      ]),
    ],
  ),
  label("tip_refresh", "", {
    ...{ box: [1018, 466, 236, 36], hold: "right" },
    ...{ fontSize: 22, color: edition().palette.faint, align: "right" },
  }),
];
