/*
 * Builds the screen on which a zone is chosen, in one of two layouts that isSquare picks. Both
 * have the same nodes under the same names, because GameZoneList finds its parts by path and knows
 * nothing of the layout's measures.
 */
import { bank, type Edition, type Palette, quietButton, tabRow, tabs, topBar } from "../core/kit";
import { isSquare } from "../core/utils/screen";
import { BlockInput, Layout, label, node, screen, scrollView, sprite, use } from "../engine";
import { gameZoneIcon } from "./GameZoneIcon.prefab";
import { GameZoneList } from "./GameZoneList";
import { quickStart } from "./QuickStartBtn.prefab";

/** The play types stand beside their zones, or over them. */
const WIDE = {
  body: [0, 114, 1624, 500],
  zones: [296, 28],
  // A function, so that only the tabs of the chosen layout are built, and anew for each screen.
  playTypes: () => tabs("playTypeContent", { box: [44, 10, 216, 500], spacing: 11 }),
} as const;

/**
 * The tabs lie in a row 90 high, so the zones start lower, at 120, but further left, at 44.
 */
const SQUARE = {
  body: [140, 104, 1344, 540],
  zones: [44, 120],
  playTypes: () => tabRow("playTypeContent", { box: [44, 0, 1256, 90], fontSize: 32 }),
} as const;

export default ({ backdrop, palette }: Edition) => {
  const {
    body,
    zones: [left, top],
    playTypes,
  } = isSquare() ? SQUARE : WIDE;
  // The row's 957 are three cards of 300, each with its gap of 19. The single card can therefore
  // start right at left + 957 and still stand 19 away from the third.
  return screen(
    GameZoneList,
    node("gamezone_list", [
      sprite("bg", backdrop, { fill: true, fit: "cover", with: [use(BlockInput)] }),
      node("body", { box: body }, [
        scrollView("sv_gameZone", {
          box: [left, top, 957, 420],
          direction: "horizontal",
          layout: { spacingX: 19 },
        }),
        gameZoneIcon("gamezone_icon", { box: [left + 957, top, 300, 420], active: false }),
        playTypes(),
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
};

/** As wide as the name of the zone. */
function roomPlate({ cream }: Palette) {
  const letters = { fontSize: 26, color: cream } as const;
  // The plate grows with its text. Its anchor is the right edge, 20 before the button, so a longer
  // name reaches to the left.
  const row = use(Layout, { padding: 24, resize: true });
  return sprite(
    "room",
    "panels/counter",
    { box: [-316, 30, 296, 54], anchor: [1, 0.5], active: false, with: [row] },
    [label("txt", "推荐：", letters), label("room_name", "", letters)],
  );
}
