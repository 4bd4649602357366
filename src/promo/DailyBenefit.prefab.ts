/*
 * Lays out the dialog for the daily benefits: tabs, an inset panel and three pages stacked in one
 * box. The shape of the screen picks one of two sets of measures, which differ in the dialog's
 * size and the place of the tabs. The pages measure 1118 by 530 in both, so they need no second
 * layout.
 */
import { dialog, tabRow, tabs } from "../core/kit";
import { isSquare } from "../core/utils/screen";
import { node, screen, sprite } from "../engine";
import { DailyBenefit } from "./DailyBenefit";
import { share } from "./sharing/Share.prefab";
import { signin } from "./signIn/Signin.prefab";
import { luckyDraw } from "./wheel/LuckyDraw.prefab";

/** The tabs stand beside their pages with the cat, or over them. */
const WIDE = {
  size: [1432, 676],
  page: [284, 116, 1118, 530],
  // A function, so each dialog that is built gets new nodes.
  choice: () => [
    tabs("tabs", { box: [28, 122, 236, 300] }),
    sprite("cat", "offers/cat", { box: [50, 440, 160, 216], fit: "contain" }),
    sprite("prop", "icons/gift", { box: [90, 574, 60, 60], fit: "contain" }),
    sprite("paws", "offers/cat-paws", { box: [50, 440, 160, 216], fit: "contain" }),
  ],
} as const;

const SQUARE = {
  size: [1178, 738],
  page: [30, 186, 1118, 530],
  choice: () => [tabRow("tabs", { box: [30, 102, 1118, 76], fontSize: 32 })],
} as const;

export default () => {
  const { size, page, choice } = isSquare() ? SQUARE : WIDE;
  // DailyBenefit finds its tabs and pages by these names: signin, luckydraw and share must match
  // the names of its benefits.
  return screen(
    DailyBenefit,
    dialog("daily_benefit", { size, title: "每日福利" }, [
      ...choice(),
      sprite("inset", "panels/inset", { box: page }),
      node("content", { box: page }, [signin("signin"), luckyDraw("luckydraw"), share("share")]),
    ]),
  );
};
