/*
 * Builds the menu button of a table with its hint and its drop-down sheet, and hands the tree to
 * TopMenu. The component finds nodes by the names given here, such as `menuNode/btn_dissroom`, and
 * the clicks name its methods, so both must be changed together. Hint and sheet start hidden.
 */
import type { Palette } from "../../core/kit";
import { button, Layout, label, node, owned, type PictureName, type Place, sprite, use } from "../../engine";
import { TopMenu } from "./TopMenu";
import { roundButton } from "./tableButtons";

/**
 * An item's 216 and the column's padding of 8 on either side.
 */
const MENU_WIDTH = 232;

/** The button, 76 x 76, with all that opens below it, from its left edge or from its right one. */
export function topMenu(
  name: string,
  { paper, cream }: Palette,
  place: Place,
  edge: "left" | "right" = "left",
) {
  const isLeft = edge === "left";
  // Only glyph icons are tinted; the others keep their own colours.
  const item = (id: string, icon: PictureName, text: string, click: string) =>
    button(id, undefined, { box: [0, 0, 216, 76], click }, [
      sprite("line", "panels/plain", { box: [16, 75, 184, 2], color: paper.shade }),
      sprite("icon", icon, { box: [18, 14, 48, 48], ...(icon.includes("glyph") && { color: paper.line }) }),
      label("txt", text, { box: [76, 17, 130, 42], fontSize: 28, align: "left" }),
    ]);
  // Spaces the items in a column and lets the sheet's size follow those that are shown, as TopMenu
  // hides some. The anchor at the top keeps the sheet below the button.
  const column = use(Layout, { type: "column", padding: 8, resize: true });
  return owned(
    TopMenu,
    node(name, { box: [0, 0, 76, 76], ...place }, [
      sprite(
        "txt_tip_zhiyin",
        "panels/dark",
        {
          box: isLeft ? [250, 80, 236, 38] : [-160, 104, 236, 38],
          active: false,
        },
        [label("txt", "在设置中可以更换桌面~", { box: [6, 3, 224, 32], fontSize: 20, color: cream })],
      ),
      roundButton("btnMenu", "icons/glyph-menu", { box: [0, 0, 76, 76], click: "onClickMenu" }),
      sprite(
        "menuNode",
        "panels/sheet",
        {
          box: [isLeft ? 0 : 76 - MENU_WIDTH, 88, MENU_WIDTH, 320],
          anchor: [0.5, 1],
          active: false,
          with: [column],
        },
        [
          item("btn_set", "icons/settings", "设置", "onClickSet"),
          item("btn_goods", "icons/bag", "背包", "clickBtnGoods"),
          item("btn_dissroom", "icons/friends", "解散房间", "onClickBtnDismissRoom"),
          item("btn_exit", "icons/glyph-exit", "退出", "onClickExit"),
        ],
      ),
    ]),
  );
}
