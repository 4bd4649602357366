/*
 * Lays out the bag screen across the visible width. Below the top bar lie the tabs and two boxes
 * in the same area: goods with a detail sheet, and clothes with a card preview. Both boxes start
 * inactive, so one has to be activated before its content shows. bagPlaces supplies the columns,
 * and the two helpers below work out the insides of the sheets from the box they are given.
 */
import { pagedList } from "../../common/lists/PagedList.prefab";
import { bank, type Edition, primaryButton, tabRow, tabs, topBar } from "../../core/kit";
import { FittedPanel } from "../../core/widgets/FittedPanel";
import {
  BlockInput,
  Layout,
  label,
  node,
  owned,
  type PlaceBox,
  screen,
  sprite,
  use,
  visibleSize,
} from "../../engine";
import { bagPlaces } from "./bagPlaces";
import { CardPreview } from "./CardPreview";
import { dressItem } from "./DressItem.prefab";
import { GoodsBox } from "./GoodsBox";
import { GoodsDetail } from "./GoodsDetail";
import { goodsItem } from "./GoodsItem.prefab";

/** What marks a cell sticks out of it. */
const PADDING = 14;
/**
 * 306 is the width of the cell in dressItem and has to change with it. With the padding on both
 * sides this makes 334.
 */
const CLOTHES_WIDTH = 306 + 2 * PADDING;
const CARD = 119;

export default (edition: Edition) => {
  const { width } = visibleSize();
  // The width is read when the screen is built, so the places fit the screen as it is at that
  // moment.
  const places = bagPlaces(width);
  const { list, goods, detail } = places;
  // The preview takes what one column of clothes leaves. With a list at 200 that is 1200 wide, it
  // starts at 534 and is 852 wide, so it ends one padding before the list's right edge.
  const preview = { left: list.left + CLOTHES_WIDTH, width: list.width - CLOTHES_WIDTH - PADDING };
  const fitted = [use(FittedPanel, { margin: 0 })];
  return screen(
    GoodsBox,
    node("goods_box", [
      sprite("bg", "panels/page", { fill: true, fit: "cover", with: [use(BlockInput)] }),
      node("body", { box: [0, 104, width, 646], anchor: [0, 1], hold: "top left", with: fitted }, [
        tabs("tabs", { box: [places.tabs.left, 30, places.tabs.width, 200] }),
        node("nd_gameBox", { active: false }, [
          pagedList(
            "list",
            {
              box: [list.left, 10, list.width, 636],
              rowsBox: [0, 0, goods.width, 636],
              columns: goods.columns,
              spacing: 12,
              padding: PADDING,
              empty: "背包里还没有道具",
            },
            goodsItem,
          ),
          goodsDetail(edition, [detail.left, 24, detail.width, 596]),
        ]),
        node("nd_dressBox", { active: false }, [
          tabRow("kinds", {
            box: [list.left + PADDING, 20, Math.min(700, list.width - 2 * PADDING), 76],
            fontSize: 29,
            look: "chip",
          }),
          pagedList(
            "list",
            {
              box: [list.left, 96, list.width, 550],
              anchor: [0, 0.5],
              spacing: 14,
              padding: PADDING,
              empty: "还没有这类装扮",
            },
            dressItem,
          ),
          cardPreview(edition, [preview.left, 110, preview.width, 510]),
        ]),
      ]),
      topBar({ title: "背包", back: "clickBtnClose" }, [bank(1020, 13, "right")]),
    ]),
  );
};

function goodsDetail({ palette: { ink, faint, alert } }: Edition, box: PlaceBox) {
  const width = box[2];
  // Leaves 28 on either side of the texts: a sheet 400 wide has room for 344.
  const room = width - 56;
  return owned(
    GoodsDetail,
    sprite("detail", "panels/sheet", { box, active: false }, [
      sprite("rays", "mall/rays", { box: [width / 2 - 140, 0, 280, 280] }),
      sprite("icon", undefined, { box: [width / 2 - 75, 66, 150, 150], fit: "contain" }),
      label("name", "", { box: [28, 238, room, 48], fontSize: 34, color: ink }),
      label("desc", "", { box: [28, 294, room, 116], fontSize: 25, color: faint, bold: false }),
      label("expire", "", { box: [28, 416, room, 36], fontSize: 23, color: alert }),
      sprite("flag_used", "table/seal", { box: [width - 152, 36, 120, 68], angle: 12 }, [
        label("txt", "已使用", { box: [10, 12, 100, 42], fontSize: 28, color: alert }),
      ]),
      sprite("flag_offline", "panels/badge", { box: [width - 164, 38, 140, 36] }, [
        label("txt", "线下赛专用", { box: [8, 2, 124, 30], fontSize: 21, color: "#FFFFFF" }),
      ]),
      primaryButton("btn_use", "", {
        box: [(width - 260) / 2, 468, 260, 92],
        fontSize: 36,
        click: "clickBtnUse",
      }),
    ]),
  );
}

/** Six cards in a row, or in two where the screen is narrow. */
function cardPreview({ palette: { ink } }: Edition, box: PlaceBox) {
  const [, , width, height] = box;
  const felt = { width: width - 48, height: height - 106 };
  const columns = felt.width > 700 ? 6 : 3;
  // The cards shrink to fit the felt with 16 free on either side and gaps of 8, but never grow
  // beyond 1.16. A felt 800 wide takes six columns at (800 - 32 - 40) / 714, about 1.02; one 500
  // wide takes three, where 452 / 357 is cut to 1.16.
  const size = Math.min(1.16, (felt.width - 32 - 8 * (columns - 1)) / (columns * CARD));
  // The size of the whole grid, needed to centre it on the felt. Two rows at 1.16 are about 375
  // high, which fits the 404 that a box 510 high leaves. The gaps of 8 must equal the spacing of
  // the Layout below.
  const cards = {
    width: columns * CARD * size + 8 * (columns - 1),
    height: (6 / columns) * 158 * size + 8 * (6 / columns - 1),
  };
  return sprite("preview", "panels/sheet", { box, active: false, with: [use(CardPreview, { size })] }, [
    label("title", "牌面预览", { box: [24, 16, width - 48, 50], fontSize: 32, color: ink }),
    sprite("felt", "panels/row", { box: [24, 78, felt.width, felt.height], color: "#2A8A66" }),
    node("cards", {
      box: [(width - cards.width) / 2, 78 + (felt.height - cards.height) / 2, cards.width, cards.height],
      with: [use(Layout, { type: "grid", columns, spacingX: 8, spacingY: 8 })],
    }),
  ]);
}
