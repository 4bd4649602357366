import { counter, type Edition, type Palette, quietButton, tab, topBar } from "../core/kit";
import {
  BlockInput,
  Layout,
  label,
  node,
  owned,
  screen,
  scrollView,
  sprite,
  ToggleGroup,
  template,
  use,
} from "../engine";
import { gameZoneIcon } from "./GameZoneIcon.prefab";
import { GameZoneList } from "./GameZoneList";
import { GameZonePlayTypeIcon } from "./GameZonePlayTypeIcon";
import { quickStart } from "./QuickStartBtn.prefab";

export default ({ backdrop, palette }: Edition) =>
  screen(
    GameZoneList,
    node("gamezone_list", [
      sprite("bg", backdrop, { fill: true, fit: "cover", with: [use(BlockInput)] }),
      node("body", { box: [0, 0, 1624, 750] }, [
        node(
          "playTypeContent",
          {
            box: [44, 124, 216, 500],
            with: [use(ToggleGroup), use(Layout, { type: "column", spacingY: 11 })],
          },
          [template("playTypeItem", playTypeItem)],
        ),
        scrollView("sv_gameZone", {
          box: [296, 142, 957, 420],
          direction: "horizontal",
          layout: { spacingX: 19 },
        }),
        gameZoneIcon("gamezone_icon", { box: [1253, 142, 300, 420] }),
        quietButton("btn_rule", "玩法规则", { box: [44, 640, 216, 84], fontSize: 32, click: "clickBtnRule" }),
        quickStart({ box: [1262, 614, 320, 112] }, roomPlate(palette)),
      ]),
      topBar({ title: "", back: "onClickCloseBtn" }, [
        counter("btn_gold", "icons/coin", "", {
          box: [1010, 20, 264, 52],
          hold: "right",
          click: "onClickBtnGoldCoin",
        }),
        counter("btn_diamond", "icons/diamond", "", {
          box: [1326, 20, 234, 52],
          hold: "right",
          click: "onClickBtnDiamond",
        }),
      ]),
    ]),
  );

function playTypeItem() {
  return owned(
    GameZonePlayTypeIcon,
    node("playTypeItem", { box: [0, 0, 216, 90] }, [
      tab("tab", "", { box: [0, 0, 216, 90], click: "clickIcon" }),
      sprite("icon_flag", undefined, { box: [158, -8, 67, 35], fit: "contain" }),
    ]),
  );
}

function roomPlate({ cream }: Palette) {
  const letters = { fontSize: 26, color: cream } as const;
  return sprite("room", "panels/counter", { box: [-300, 30, 280, 54], active: false }, [
    label("txt", "推荐：", { box: [20, 5, 84, 42], ...letters }),
    label("room_name", "", { box: [100, 5, 160, 42], ...letters }),
  ]);
}
