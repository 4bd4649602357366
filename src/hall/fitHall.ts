import { kl } from "../core/kl";
import { getAdaptScale, getAspectRatio, getMinScale, upperBar } from "../core/utils/screen";
import { Layout, type Node, ScrollView, visibleSize } from "../engine";
import { LEFT_ENTRY } from "./leftEntries";

/** Up to this ratio the parts are arranged anew; wider screens show the hall as it was drawn, if smaller. */
const NARROW = 1.78;

/** What stands in the upper bar needs so much. */
const TOP_WIDTH = 1298;

/** Where the parts stand in the drawn hall, from its middle. */
const DRAWN = { hall_middle: [162, 0], ani: [-481, 0] } as const;
const LEFT_MENU_Y = 245;

/** How far the left icons stay away from the edge: the widest screens are round there, the narrow ones have no room. */
function leftMargin() {
  const ratio = getAspectRatio();
  if (ratio <= 1.84) return (20 * ratio) / 1.8;
  return ratio >= 2.36 ? (92 * ratio) / 1.8 : 44;
}

export function fitHall(content: Node) {
  const isNarrow = getAspectRatio() <= NARROW && !kl.CONFIG.isNoctar;
  const { width, height } = visibleSize();
  const scale = isNarrow ? 1 : getMinScale();
  content.scale = scale;
  content.setSize(width / scale, height / scale);
  if (isNarrow) arrange(content);
  else {
    for (const [name, [x, y]] of Object.entries(DRAWN)) put(content.child(name), 1, x, y);
    put(content.child("hall_left_menu"), 1, leftMargin() - content.width / 2, LEFT_MENU_Y);
  }
  fitLeftMenu(content.find("hall_left_menu/column")!, isNarrow ? [2, 2] : [1, 4]);
  const { adaptScale } = getAdaptScale();
  span(
    content.child("hall_top_menu"),
    Math.min(isNarrow ? adaptScale : 1, upperBar().end / scale / TOP_WIDTH),
  );
  span(content.child("hall_bottom_menu"), isNarrow ? 0.95 * adaptScale : 1);
}

/** Room for so many entries; the others are scrolled to. */
function fitLeftMenu(column: Node, [columns, rows]: [columns: number, rows: number]) {
  const { width, height, gapX, gapY, rim } = LEFT_ENTRY;
  column.setSize(columns * (width + gapX) - gapX + 2 * rim, rows * (height + gapY) - gapY + 2 * rim);
  column.get(ScrollView)!.content.get(Layout)!.columns = columns;
}

/** From the anchor of the middle block to its left and lower edges, and to the right end of the screen. */
const BLOCK = { left: 482, foot: 233, end: 650 };
/** How wide the cat is, and how far its feet are below its middle. */
const CAT = { width: 340, feet: 241 };
/** Two columns of left icons. */
const ICONS_WIDTH = 2 * LEFT_ENTRY.width + LEFT_ENTRY.gapX;
const GAP = 4;

/** The middle block grows at the cost of the cat, which stands beside it. */
function arrange(content: Node) {
  const ratio = getAspectRatio();
  const { width, height } = content;
  const part = ratio / 2;
  const block = 1.1 * part;
  const y = 375 * Math.min(1, ratio / 1.33) - height / 2;
  put(content.child("hall_middle"), block, width / 2 - BLOCK.end * block, y);
  const room = width - (BLOCK.left + BLOCK.end) * block;
  const icons = Math.min(part, (room - leftMargin() - GAP) / ICONS_WIDTH);
  put(content.child("hall_left_menu"), icons, leftMargin() - width / 2, y + 280 * part);
  const cat = room / CAT.width;
  put(content.child("ani"), cat, (room - width) / 2, y - BLOCK.foot * block + CAT.feet * cat);
}

function put(node: Node | undefined, scale: number, x: number, y: number) {
  if (!node) return;
  node.scale = scale;
  node.setPosition(x, y);
}

/** Lets a bar reach from edge to edge whatever its scale. */
export function span(bar: Node | undefined, scale: number) {
  if (!bar?.parent) return;
  bar.scale = scale;
  bar.width = bar.parent.width / scale;
}
