import { pagedList } from "../../common/lists/PagedList.prefab";
import { edition } from "../../core/kit";
import { button, type Children, type Component, label, owned, sprite } from "../../engine";
import { matchPage } from "../lists/matchPage.prefab";
import { rowWidth } from "./rowParts.prefab";

/** By its text, and where its middle is over the widest rows. */
type Caption = readonly [text: string, x: number];

/** A page with a sheet of matches under their captions. */
export function standingsPage(
  name: string,
  title: string,
  captions: readonly Caption[],
  empty: string,
  row: () => ReturnType<typeof standingsRow>,
) {
  const { faint } = edition().palette;
  const { width, share } = rowWidth();
  return matchPage(
    name,
    title,
    [
      sprite("sheet", "panels/sheet", { box: [44, 18, width + 48, 606], hold: "stretch" }, [
        ...captions.map(([text, x]) =>
          label("caption", text, {
            box: [24 + x * share - 84, 14, 168, 38],
            hold: "top",
            fontSize: 26,
            color: faint,
          }),
        ),
        pagedList("list", { box: [24, 58, width, 528], hold: "stretch", spacing: 6, empty }, row),
      ]),
    ],
    [],
  );
}

/** A match, which leads to its ranking. */
export function standingsRow(item: new () => Component, children: Children) {
  const { width, share } = rowWidth();
  // Long ones take two lines where there is less room.
  const name = share < 1 ? ([24, 8, 270, 78] as const) : ([24, 22, 344, 50] as const);
  return owned(
    item,
    button("row", "panels/row", { box: [0, 0, width, 94], click: "onClickUserTop" }, [
      label("lb_matchname", "", { box: name, fontSize: 28, color: edition().palette.ink }),
      sprite("arrow", "icons/glyph-arrow", { box: [width - 50, 29, 34, 34], color: "#B98F56" }),
      ...children,
    ]),
  );
}
