/*
 * Lays out the upper edge of the table under GameTopUI: the info button and panel of the multiple,
 * the trophy button and the menu. The node names are the paths that GameTopUI looks up, and the
 * `click` strings name its methods, so a rename has to be made on both sides. Everything but the
 * menu starts inactive and waits for GameTopUI to show it.
 */
import { topMenu } from "../../common/game/TopMenu.prefab";
import { roundButton } from "../../common/game/tableButtons";
import type { Palette } from "../../core/kit";
import { button, label, node, owned, sprite } from "../../engine";
import { GameTopUI } from "./GameTopUI";

/** Fills the table; its parts hold on to the upper corners. */
export function topBar(name: string, palette: Palette) {
  const { cream, money } = palette;
  const line = { fontSize: 22, color: cream, align: "left" } as const;
  // Text and number share the row's 280 as 190 and 90. The "1" matches the default in
  // `initMultiple`.
  const row = (id: string, text: string, top: number) =>
    node(id, { box: [20, top, 280, 32] }, [
      label("txt", text, { box: [0, 0, 190, 32], ...line }),
      label("lb_num", "1", { box: [190, 0, 90, 32], ...line, color: money, align: "right" }),
    ]);
  return owned(
    GameTopUI,
    node(name, [
      button(
        "btn_tips_multiple",
        undefined,
        {
          box: [446, 53, 40, 40],
          hold: "top left",
          click: "onClickMultipleDetail",
          active: false,
        },
        [sprite("icon", "icons/glyph-info", { box: [6, 6, 28, 28], color: "#BFE6D2" })],
      ),
      sprite(
        "txt_tip_multiple",
        "panels/toast",
        { box: [320, 104, 320, 196], hold: "top left", active: false },
        [
          row("title_double", "加倍倍数:", 14),
          row("title_bomb", "当前炸弹倍数:", 46),
          label("rules", "6炸及以上:翻2倍\n王炸:翻4倍\n头游后，头游方倍数不锁定", {
            box: [20, 84, 280, 96],
            ...line,
            fontSize: 21,
            lineHeight: 31,
          }),
        ],
      ),
      roundButton("btn_topInfo", "icons/trophy", {
        box: [0, 0, 76, 76],
        click: "onClickUserTopInfo",
        active: false,
      }),
      topMenu("topMenu", palette, { box: [40, 18, 76, 76], hold: "top left" }),
    ]),
  );
}
