/*
 * Builds the node tree that `PlayerInfoNode` fills: a backdrop over the whole screen that closes
 * the panel, and a sheet with the player's data, two rows for props and the template of a tile.
 * The class finds these nodes by path, such as `body/about/record/lb_play`, and the buttons name
 * their methods in `click`, so a name must change on both sides together.
 */
import { playerHead } from "../../common/players/PlayerHead.prefab";
import { vipInfoUser } from "../../common/players/VipInfoUser.prefab";
import { dangerButton, edition, gradeIcon, scrollLabel } from "../../core/kit";
import { button, Layout, label, node, owned, screen, sprite, template, use } from "../../engine";
import { InteractMagicItem } from "../talk/InteractMagicItem";
import { PANEL, PlayerInfoNode } from "./PlayerInfoNode";

/**
 * Five tiles fill a row exactly: 5 times 100 and four gaps of 7 make 528, the panel's 576 less 48.
 */
const PROP = { width: 100, height: 108 };

export default () =>
  screen(
    PlayerInfoNode,
    node("player_info", [
      button("backdrop", undefined, { fill: true, click: "clickBlank" }),
      sprite("body", "panels/sheet", { box: [524, 125, PANEL.width, PANEL.withProps] }, [
        about(),
        propRow("singles", 256),
        propRow("tens", 370),
        template("prop", prop),
      ]),
    ]),
  );

function about() {
  const { faint, ink } = edition().palette;
  const caption = (text: string, x: number, y: number) =>
    label("caption", text, { box: [x, y, 110, 34], align: "left", fontSize: 24, color: faint });
  const value = (name: string, x: number, y: number) =>
    label(name, "", { box: [x, y, 130, 34], align: "left", fontSize: 25, color: ink });
  // The value starts 2 past the caption, whose box is 110 wide.
  const figure = (name: string, title: string, x: number, y: number) => [
    caption(title, x, y),
    value(name, x + 112, y),
  ];
  // As high as the panel without props. Held at the top, it keeps its place when `initStMagicList`
  // shortens the sheet from 500 to 262.
  return node("about", { box: [0, 0, PANEL.width, PANEL.bare], hold: "top" }, [
    playerHead("head", { box: [24, 22, 112, 112] }),
    gradeIcon("grade_icon", { box: [14, 92, 50, 50] }),
    caption("账号：", 160, 35),
    value("lb_id", 236, 35),
    caption("昵称：", 160, 83),
    scrollLabel("lb_name", { at: [248, 100] }),
    vipInfoUser("vipinfo_user", { box: [0, 84, 68, 32] }),
    dangerButton("btn_kick", "踢出", { box: [440, 8, 112, 72], fontSize: 26, click: "clickBtnKick" }),
    sprite("record", "panels/inset", { box: [24, 150, 528, 92] }, [
      ...figure("lb_rank1", "头 游：", 24, 9),
      ...figure("lb_winrate", "胜 率：", 286, 9),
      ...figure("lb_play", "总局数：", 24, 49),
      ...figure("lb_brokenRate", "逃跑率：", 286, 49),
    ]),
  ]);
}

const propRow = (name: string, top: number) =>
  node(name, {
    box: [24, top, PANEL.width - 48, PROP.height],
    hold: "top",
    with: [use(Layout, { type: "grid", spacingX: 7 })],
  });

/**
 * The number owned and the price share the strip at 70, so a tile has room for one of them at a
 * time.
 */
function prop() {
  const { alert, ink } = edition().palette;
  return owned(
    InteractMagicItem,
    button("prop", "panels/tile", { box: [0, 0, PROP.width, PROP.height], click: "clickMagic" }, [
      sprite("ndImg", undefined, { box: [18, 8, 64, 64], fit: "contain" }),
      label("ndOwnedTxt", "", { box: [6, 70, 88, 30], fontSize: 21, color: alert }),
      node("price", { box: [8, 70, 84, 30], with: [use(Layout, { spacingX: 3, resize: true })] }, [
        sprite("icon", "icons/coin", { box: [0, 3, 24, 24] }),
        label("txt", "", { at: [54, 15], fontSize: 20, color: ink }),
      ]),
    ]),
  );
}
