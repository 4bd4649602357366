import { pagedList } from "../common/lists/PagedList.prefab";
import { topBar } from "../core/kit";
import { BlockInput, type Children, DESIGN, type Node, node, sprite, use, visibleSize } from "../engine";

const MARGIN = 44;
const GAP = 28;
/** Below the bar. */
const TOP = 104;
const LEAST_LIST = 330;

interface ReadingPage {
  title: string;
  /** What the player reads when there is nothing. */
  empty: string;
  /** What there is to choose from. On narrow screens it is narrower. */
  list: { width: number; top: number; height: number; spacing: number };
  row(width: number): Node;
  /** On the sheet of paper for what is chosen, which is hidden until something is. */
  sheet(width: number): Children;
  /** Further nodes of the page, above and below the list. */
  aroundList?(width: number): Children;
  /** At the right end of the bar. */
  bar?: Children;
}

/** A page with a list on the left, and a sheet of paper beside it for what the player reads. */
export function readingPage(name: string, options: ReadingPage): Node {
  const { title, empty, list, row, sheet, aroundList, bar } = options;
  const share = Math.min(1, visibleSize().width / DESIGN.width);
  const width = Math.max(LEAST_LIST, Math.round(list.width * share));
  const left = MARGIN + width + GAP;
  const sheetWidth = DESIGN.width - MARGIN - left;
  const rowsBox = [MARGIN, list.top - TOP, width, list.height] as const;
  const { spacing } = list;
  return node(name, [
    sprite("bg", "panels/page", { fill: true, fit: "cover", with: [use(BlockInput)] }),
    pagedList(
      "menu_list",
      { box: [0, TOP, DESIGN.width, DESIGN.height - TOP], hold: "stretch", rowsBox, spacing, empty },
      () => row(width),
    ),
    aroundList &&
      node(
        "leftNode",
        { box: [MARGIN, TOP, width, DESIGN.height - TOP], hold: "left", active: false },
        aroundList(width),
      ),
    sprite(
      "sheet",
      "panels/sheet",
      { box: [left, TOP + 20, sheetWidth, 600], hold: "stretch", active: false },
      sheet(sheetWidth),
    ),
    topBar({ title, back: "clickBtnClose" }, bar),
  ]);
}
