import { pagedList } from "../common/lists/PagedList.prefab";
import { topBar } from "../core/kit";
import { BlockInput, type Children, type Node, node, sprite, use, visibleSize } from "../engine";

const { min, max, round } = Math;

const MARGIN = 44;
const GAP = 28;
const SHEET_HEIGHT = 600;

interface ReadingPage {
  title: string;
  /** What the player reads when there is nothing. */
  empty: string;
  /** What there is to choose from. Narrow screens make it narrower. */
  list: { width: number; top: number; height: number; spacing: number };
  row: (width: number) => Node;
  /** What else the bar at the top has. */
  bar?: Children;
}

/** A page with a list on the left and a sheet of paper for what is chosen there, hidden until there is something. */
export function readingPage(
  name: string,
  { title, empty, list, row, bar }: ReadingPage,
  sheet: (width: number) => Children,
  beside: (width: number) => Children = () => [],
) {
  const width = round(max(330, min(list.width, (list.width * visibleSize().width) / 1624)));
  const left = MARGIN + width + GAP;
  const sheetWidth = 1624 - MARGIN - left;
  return node(name, [
    sprite("bg", "panels/page", { fill: true, fit: "cover", with: [use(BlockInput)] }),
    pagedList(
      "menu_list",
      {
        box: [0, 104, 1624, 646],
        hold: "stretch",
        rowsBox: [MARGIN, list.top - 104, width, list.height],
        spacing: list.spacing,
        empty,
      },
      () => row(width),
    ),
    node("leftNode", { box: [MARGIN, 104, width, 646], hold: "left", active: false }, beside(width)),
    sprite(
      "sheet",
      "panels/sheet",
      { box: [left, 124, sheetWidth, SHEET_HEIGHT], hold: "stretch", active: false },
      sheet(sheetWidth),
    ),
    topBar({ title, back: "clickBtnClose" }, bar),
  ]);
}
