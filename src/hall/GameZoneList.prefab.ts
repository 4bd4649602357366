import { bank, type Edition, type Palette, quietButton, tabs, topBar } from "../core/kit";
import { BlockInput, Layout, label, node, screen, scrollView, sprite, use } from "../engine";
import { gameZoneIcon } from "./GameZoneIcon.prefab";
import { GameZoneList } from "./GameZoneList";
import { quickStart } from "./QuickStartBtn.prefab";

export default ({ backdrop, palette }: Edition) =>
  screen(
    GameZoneList,
    node("gamezone_list", [
      sprite("bg", backdrop, { fill: true, fit: "cover", with: [use(BlockInput)] }),
      node("body", { box: [0, 114, 1624, 500] }, [
        scrollView("sv_gameZone", {
          box: [296, 28, 957, 420],
          direction: "horizontal",
          layout: { spacingX: 19 },
        }),
        gameZoneIcon("gamezone_icon", { box: [1253, 28, 300, 420], active: false }),
        tabs("playTypeContent", { box: [44, 10, 216, 500], spacing: 11 }),
      ]),
      node("bottom", { box: [0, 606, 1624, 144], anchor: [0.5, 0], hold: "bottom" }, [
        quietButton("btn_rule", "玩法规则", {
          box: [44, 34, 216, 84],
          hold: "left",
          fontSize: 32,
          click: "clickBtnRule",
        }),
        quickStart({ box: [1262, 8, 320, 112], hold: "right" }, roomPlate(palette)),
      ]),
      topBar({ title: "", back: "onClickCloseBtn" }, [bank(1020, 13, "right")]),
    ]),
  );

/** As wide as the name of the zone. */
function roomPlate({ cream }: Palette) {
  const letters = { fontSize: 26, color: cream } as const;
  const row = use(Layout, { padding: 24, resize: true });
  return sprite(
    "room",
    "panels/counter",
    { box: [-316, 30, 296, 54], anchor: [1, 0.5], active: false, with: [row] },
    [label("txt", "推荐：", letters), label("room_name", "", letters)],
  );
}
