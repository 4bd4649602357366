import { pagedList } from "../../common/lists/PagedList.prefab";
import { bank, topBar } from "../../core/kit";
import { layoutSize } from "../../core/utils/screen";
import { BlockInput, type Children, DESIGN, type Node, node, type Place, sprite, use } from "../../engine";
import { MatchRows } from "./MatchRows";

/** The night over the town behind "body", as wide as a `layoutSize` and 646 high, and the bar above it, which shows the player's money unless given more. */
export function matchPage(
  name: string,
  title: string,
  children: Children,
  bar: Children = [bank(1020, 13, "right")],
): Node {
  const { width } = layoutSize();
  const box = [(DESIGN.width - width) / 2, 104, width, 646] as const;
  return node(name, [
    sprite("bg", "match/arena", { fill: true, fit: "cover", with: [use(BlockInput)] }),
    node("body", { box, anchor: [0.5, 1], hold: "top" }, children),
    topBar({ title, back: "onClickCloseBtn" }, bar),
  ]);
}

interface MatchRowsOptions extends Place {
  box: readonly [left: number, top: number, width: number, height: number];
  columns?: number;
  spacing?: number;
}

/** Room for what hangs over the edge of a row. */
const PADDING = 10;

/** A list whose rows are `MatchCell`s. */
export function matchRows(name: string, options: MatchRowsOptions, row: () => Node): Node {
  const look = { hold: "stretch", spacing: 10, padding: PADDING, onPicture: true } as const;
  const list = pagedList(name, { ...look, empty: "暂无比赛，敬请期待", ...options }, row);
  list.add(MatchRows);
  return list;
}
