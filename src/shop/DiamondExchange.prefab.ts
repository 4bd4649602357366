/*
 * Lays out the dialog in which diamonds are turned into gold: four step buttons around a number
 * field, a panel that sets the diamonds beside the gold they bring, and a button to confirm. The
 * click strings name methods of DiamondExchange, and the node names are the paths by which that
 * class finds its parts, such as body/result/lb_gold, so a change of either has to be made in both
 * places.
 */
import { dialog, type Edition, primaryButton } from "../core/kit";
import { button, digits, editBox, label, screen, sprite } from "../engine";
import { DiamondExchange } from "./DiamondExchange";
import { vipBenefits } from "./StoreVipBenefits.prefab";

/**
 * Text, method called on a click, and left edge. With buttons 106 wide, the second ends at 276 and
 * the third starts at 604, which leaves room for the field from 292 to 588.
 */
const STEPS = [
  ["-100", "clickBtnDecrease100", 52],
  ["-10", "clickBtnDecrease10", 170],
  ["+10", "clickBtnIncrease10", 604],
  ["+100", "clickBtnIncrease100", 722],
] as const;

export default ({ palette }: Edition) =>
  screen(
    DiamondExchange,
    dialog("diamond_exchange", { size: [880, 530], title: "钻石兑换金币" }, [
      ...STEPS.map(([text, click, left]) =>
        button(text, "buttons/chip", { box: [left, 122, 106, 76], click }, [
          label("txt", text, { box: [6, 12, 94, 46], fontSize: 29, color: "#7A4A1E" }),
        ]),
      ),
      editBox(
        "diamondEditBox",
        "输入钻石数量",
        {
          box: [292, 120, 296, 80],
          maxLength: 7,
          inputMode: "numeric",
          marks: true,
          fontSize: 40,
          color: palette.ink,
          align: "center",
        },
        [sprite("icon", "icons/diamond", { box: [18, 14, 52, 52] })],
      ),
      sprite("result", "panels/inset", { box: [52, 226, 776, 144] }, [
        sprite("diamond", "icons/diamond", { box: [44, 32, 76, 76] }),
        label("lb_diamond", "", { box: [128, 40, 110, 60], fontSize: 44, color: palette.ink, align: "left" }),
        sprite("arrow", "icons/glyph-arrow", { box: [244, 44, 54, 54], color: "#B98A4A" }),
        sprite("gold", "icons/coin", { box: [328, 32, 76, 76] }),
        digits("lb_gold", "", { at: [416, 70], anchor: [0, 0.5], height: 68 }),
        vipBenefits({ box: [584, 48, 180, 42] }),
      ]),
      primaryButton("btn_exchange", "确定", {
        box: [290, 402, 300, 92],
        fontSize: 38,
        click: "clickExchange",
      }),
    ]),
  );
